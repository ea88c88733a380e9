import { useState } from 'react'
import { Text, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import type { CustomBet, ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import type { PreferenceUpdater } from '#poker/services/table/savePreferences'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { Pressable } from '#shared/views/Pressable'
import { PopupSheet } from '../../popups/PopupSheet'
import { BettingOptionsStyles } from './BettingOptionsStyles'
import { BettingsBlind } from './BettingsBlind'
import { CustomDropdown } from './CustomDropdown'
import { type PresetKind, addUnit } from './presetText'

type BettingOptionsProps = {
  themeEngineObject: ThemeEngineObject
  /** Saves a change of the preferences. When the promise resolves, `StaticKey.THEME_ENGINE_OBJECT` is up to date. */
  updateThemeEngine: (getChange: PreferenceUpdater) => Promise<unknown>
}

/** Settings for the amounts of the preset bet buttons. Each change is saved immediately. */
export function BettingOptions({ themeEngineObject, updateThemeEngine }: BettingOptionsProps) {
  // Use only the initial preferences, because each field stores its own value afterwards.
  const [theme] = useState(themeEngineObject)
  const { customBet, customBetOptionsPreFlop, customBetOptionsPostFlop } = theme
  const save = async (getChange: (current: CustomBet) => Partial<CustomBet>) => {
    await updateThemeEngine(({ customBet: current }) => ({ customBet: { ...current, ...getChange(current) } }))
    return StaticKey.THEME_ENGINE_OBJECT.customBet
  }
  const renderPresets = (kind: PresetKind, title: string, options: string[]) => (
    <View style={getLayoutStyle(BettingOptionsStyles, kind)}>
      <Text style={getLayoutStyle(BettingOptionsStyles, 'title')}>{title}</Text>
      <View style={getLayoutStyle(BettingOptionsStyles, 'fields')}>
        {Object.values(customBet[kind]).map((value, index) => (
          <CustomDropdown
            key={index}
            value={String(value)}
            options={options}
            dropDownIndex={index + 1}
            dropDownType={kind}
            onChange={async (option) => {
              const saved = await save((current) => ({ [kind]: { ...current[kind], [index + 1]: option } }))
              return String(saved[kind][index + 1])
            }}
          />
        ))}
      </View>
    </View>
  )
  return (
    <PopupSheet title="Betting Options">
      <Text style={getLayoutStyle(BettingOptionsStyles, 'subtitle')}>Set betting slders and amounts</Text>
      <View style={getLayoutStyle(BettingOptionsStyles, 'body')}>
        <Pressable
          aria-label="Close options"
          onPress={() => emitPokerEvent('CLOSE_CUSTOM_BETTING')}
          style={getLayoutStyle(BettingOptionsStyles, 'outside')}
        />
        <View style={getLayoutStyle(BettingOptionsStyles, 'panel')}>
          {renderPresets('preFlop', 'Preflop Betting (Blinds)', Object.values(customBetOptionsPreFlop).map(String))}
          {renderPresets(
            'postFlop',
            'Postflop Betting (Percentage of Pot)',
            Object.values(customBetOptionsPostFlop).map((option) => addUnit('postFlop', String(option))),
          )}
        </View>
        <BettingsBlind
          blind={customBet.blind}
          onBlindChangeUpdate={async (blind) => (await save(() => ({ blind }))).blind}
        />
      </View>
    </PopupSheet>
  )
}
