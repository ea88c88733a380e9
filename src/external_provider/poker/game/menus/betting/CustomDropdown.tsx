import { useState } from 'react'
import { ScrollView, Text, TextInput, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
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
  /** The number of the bet button, from 1. */
  dropDownIndex: number
  dropDownType: PresetKind
  /** Tries to save `option`, and returns the preset that applies afterwards. */
  onChange: (option: string) => Promise<string>
}

const MAX_TEXT_LENGTH = 4

/** A text field with a list of options, for the amount of a preset bet button. */
export function CustomDropdown({ value, options, dropDownIndex, dropDownType, onChange }: CustomDropdownProps) {
  const [preset] = useState(() => new PresetController(dropDownType, value, options, onChange))
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.CLOSE_CUSTOM_BETTING, preset.closeList)
  const { text, isOpen } = useViewState(preset.view)
  const [caret, setCaret] = useState<{ start: number; end: number }>()
  const moveCaretTo = (index: number) => setTimeout(() => setCaret({ start: index, end: index }))

  const name = `Button ${dropDownIndex}`
  return (
    <View style={getLayoutStyle(BettingOptionsStyles, 'field')}>
      <Text style={getLayoutStyle(BettingOptionsStyles, 'label')}>{name}</Text>
      <View style={getLayoutStyle(BettingOptionsStyles, 'box')}>
        <TextInput
          aria-label={`${name} ${dropDownType}`}
          value={text}
          maxLength={MAX_TEXT_LENGTH}
          inputMode={dropDownType === 'preFlop' ? 'decimal' : 'numeric'}
          selection={caret}
          onFocus={() => {
            preset.startTyping()
            moveCaretTo(preset.view.current.text.length)
          }}
          onChangeText={preset.handleTextChange}
          // Keeps the cursor at the end of the text.
          onSelectionChange={({ nativeEvent: { selection } }) => {
            const { length } = preset.view.current.text
            if (selection.start !== length || selection.end !== length) moveCaretTo(length)
          }}
          onBlur={preset.endTyping}
          style={getLayoutStyle(BettingOptionsStyles, 'input')}
        />
        <Pressable
          role="button"
          aria-label={`Options for ${name} ${dropDownType}`}
          aria-expanded={isOpen}
          hitSlop={10}
          onPress={preset.toggleList}
          style={getLayoutStyle(BettingOptionsStyles, 'arrow')}
        >
          <CustomImageRender
            defaultImage={GAME_SETTINGS_LOBBY.polygon}
            style={getLayoutStyle(BettingOptionsStyles, 'arrowImage')}
          />
        </Pressable>
      </View>
      {isOpen && (
        <ScrollView showsVerticalScrollIndicator={false} style={getLayoutStyle(BettingOptionsStyles, 'list')}>
          {options.map((option, index) => (
            <Pressable
              key={option}
              role="option"
              onPress={() => preset.pickOption(option)}
              style={[
                getLayoutStyle(BettingOptionsStyles, 'option'),
                index < options.length - 1 && getLayoutStyle(BettingOptionsStyles, 'line'),
              ]}
            >
              <Text style={getLayoutStyle(BettingOptionsStyles, 'value')}>{option}</Text>
            </Pressable>
          ))}
        </ScrollView>
      )}
    </View>
  )
}
