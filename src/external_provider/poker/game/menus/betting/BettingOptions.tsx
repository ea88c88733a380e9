import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { styleOf } from '#poker/core/styleOf'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { tell } from '#poker/services/tell'
import { PopupSheet } from '../../popups/PopupSheet'
import { BettingOptionsStyles } from './BettingOptionsStyles'
import { BettingsBlind } from './BettingsBlind'
import { CustomDropdown } from './CustomDropdown'
import { type PresetKind, withUnit } from './presetText'
import { chooseBlind, choosePreset } from './savePresets'

type BettingOptionsProps = {
  themeEngineObject: ThemeEngineObject
  updateThemeEngine: (theme: ThemeEngineObject) => void
}

/** The amounts behind the bet buttons. Each change is saved at once. */
export function BettingOptions({ themeEngineObject, updateThemeEngine }: BettingOptionsProps) {
  // The server's answer brings a new record; the fields go on with the one they were opened for.
  const [theme] = useState(themeEngineObject)
  const { customBet, customBetOptionsPreFlop, customBetOptionsPostFlop } = theme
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
            onChange={(change) => {
              choosePreset(theme, change)
              updateThemeEngine(theme)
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
          onBlindChangeUpdate={(blind) => {
            chooseBlind(theme, blind)
            updateThemeEngine(theme)
          }}
        />
      </View>
    </PopupSheet>
  )
}
