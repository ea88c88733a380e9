import { useState } from 'react'
import { ScrollView, Text, TextInput, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import { useViewState } from '#shared/useViewState'
import { GAME_SETTINGS_LOBBY } from '#poker/customer_build_config/images/GAME_SETTINGS_LOBBY'
import { Pressable } from '#shared/views/Pressable'
import { BettingOptionsStyles } from './BettingOptionsStyles'
import { PresetController } from './PresetController'
import type { PresetKind } from './presetText'

type CustomDropdownProps = {
  value: string
  options: string[]
  /** The place of the button, from 1. */
  dropDownIndex: number
  dropDownType: PresetKind
  /** Gives the preset that stands after the server's answer. */
  onChange: (option: string) => Promise<string>
}

const LONGEST = 4

/** One preset with the options for it. */
export function CustomDropdown({ value, options, dropDownIndex, dropDownType, onChange }: CustomDropdownProps) {
  const [preset] = useState(() => new PresetController(dropDownType, value, options, onChange))
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.CLOSE_CUSTOM_BETTING, preset.closeList)
  const { text, isOpen } = useViewState(preset.view)
  const [caret, setCaret] = useState<{ start: number; end: number }>()
  const toEnd = (length: number) => setTimeout(() => setCaret({ start: length, end: length }))

  const name = `Button ${dropDownIndex}`
  return (
    <View style={styleOf(BettingOptionsStyles, 'field')}>
      <Text style={styleOf(BettingOptionsStyles, 'label')}>{name}</Text>
      <View style={styleOf(BettingOptionsStyles, 'box')}>
        <TextInput
          aria-label={`${name} ${dropDownType}`}
          value={text}
          maxLength={LONGEST}
          inputMode={dropDownType === 'preFlop' ? 'decimal' : 'numeric'}
          selection={caret}
          onFocus={() => {
            preset.startTyping()
            toEnd(preset.view.current.text.length)
          }}
          onChangeText={preset.type}
          // Characters come and go at the end only.
          onSelectionChange={({ nativeEvent: { selection } }) => {
            const { length } = preset.view.current.text
            if (selection.start !== length || selection.end !== length) toEnd(length)
          }}
          onBlur={preset.endTyping}
          style={styleOf(BettingOptionsStyles, 'input')}
        />
        <Pressable
          role="button"
          aria-label={`Options of ${name} ${dropDownType}`}
          aria-expanded={isOpen}
          hitSlop={10}
          onPress={preset.toggleList}
          style={styleOf(BettingOptionsStyles, 'arrow')}
        >
          <CustomImageRender
            defaultImage={GAME_SETTINGS_LOBBY.polygon}
            style={styleOf(BettingOptionsStyles, 'arrowImage')}
          />
        </Pressable>
      </View>
      {isOpen && (
        <ScrollView showsVerticalScrollIndicator={false} style={styleOf(BettingOptionsStyles, 'list')}>
          {options.map((option, index) => (
            <Pressable
              key={option}
              role="option"
              onPress={() => preset.pick(option)}
              style={[
                styleOf(BettingOptionsStyles, 'option'),
                index < options.length - 1 && styleOf(BettingOptionsStyles, 'line'),
              ]}
            >
              <Text style={styleOf(BettingOptionsStyles, 'value')}>{option}</Text>
            </Pressable>
          ))}
        </ScrollView>
      )}
    </View>
  )
}
