import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import type { PresetKind } from './presetText'

/** The stored preferences change at once; the server's answer replaces them. */

export type PresetChange = { dropDownType: PresetKind; dropDownIndex: number; option: string }

export function choosePreset({ customBet }: ThemeEngineObject, { dropDownType, dropDownIndex, option }: PresetChange) {
  customBet[dropDownType][dropDownIndex] = option
}

export function chooseBlind({ customBet }: ThemeEngineObject, blind: number) {
  customBet.blind = blind
}
