import { useState } from 'react'
import { Text, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import type { CustomBet, ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import type { PreferenceChange } from '#poker/services/table/savePreferences'
import { tell } from '#poker/services/tell'
import { Pressable } from '#shared/views/Pressable'
import { PopupSheet } from '../../popups/PopupSheet'
import { BettingOptionsStyles } from './BettingOptionsStyles'
import { BettingsBlind } from './BettingsBlind'
import { CustomDropdown } from './CustomDropdown'
import { type PresetKind, withUnit } from './presetText'

type BettingOptionsProps = {
  themeEngineObject: ThemeEngineObject
  /** Done once the server has answered; what it has refused stands as before. */
  updateThemeEngine: (change: PreferenceChange) => Promise<unknown>
}

/** The amounts behind the bet buttons. Each change is saved at once. */
export function BettingOptions({ themeEngineObject, updateThemeEngine }: BettingOptionsProps) {
  // The server's answer brings a new record; the fields go on with the one they were opened for.
  const [theme] = useState(themeEngineObject)
  const { customBet, customBetOptionsPreFlop, customBetOptionsPostFlop } = theme
  const save = async (change: (now: CustomBet) => Partial<CustomBet>) => {
    await updateThemeEngine(({ customBet: now }) => ({ customBet: { ...now, ...change(now) } }))
    return StaticKey.THEME_ENGINE_OBJECT.customBet
  }
  const presets = (kind: PresetKind, title: string, options: string[]) => (
    <View style={styleOf(BettingOptionsStyles, kind)}>
      <Text style={styleOf(BettingOptionsStyles, 'title')}>{title}</Text>
      <View style={styleOf(BettingOptionsStyles, 'fields')}>
        {Object.values(customBet[kind]).map((value, index) => (
          <CustomDropdown
            key={index}
            value={String(value)}
            options={options}
            dropDownIndex={index + 1}
            dropDownType={kind}
            onChange={async (option) => {
              const stands = await save((now) => ({ [kind]: { ...now[kind], [index + 1]: option } }))
              return String(stands[kind][index + 1])
            }}
          />
        ))}
      </View>
    </View>
  )
  return (
    <PopupSheet title="Betting Options">
      <Text style={styleOf(BettingOptionsStyles, 'subtitle')}>Set betting slders and amounts</Text>
      <View style={styleOf(BettingOptionsStyles, 'body')}>
        <Pressable
          aria-label="Close options"
          onPress={() => tell('CLOSE_CUSTOM_BETTING')}
          style={styleOf(BettingOptionsStyles, 'beside')}
        />
        <View style={styleOf(BettingOptionsStyles, 'panel')}>
          {presets('preFlop', 'Preflop Betting (Blinds)', Object.values(customBetOptionsPreFlop).map(String))}
          {presets(
            'postFlop',
            'Postflop Betting (Percentage of Pot)',
            Object.values(customBetOptionsPostFlop).map((option) => withUnit('postFlop', String(option))),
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
