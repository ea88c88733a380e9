import { useState } from 'react'
import { Keyboard, TextInput, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { platformName } from '#poker/core/environment'
import { useViewState } from '#poker/core/useViewState'
import { PopupButton } from '../../popups/PopupButton'
import { MAX_NOTE, type NotesController } from './NotesController'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

/** A phone's keyboard would cover the field; a browser brings it into view by itself. */
const LIFT = platformName === 'web' ? 0 : -300

/** What the player writes about another one. */
export function PlayerNotes({ notes, closePopup }: { notes: NotesController; closePopup: () => void }) {
  const { message } = useViewState(notes.view)
  const [isWriting, setWriting] = useState(false)
  const sent = () => {
    Keyboard.dismiss()
    closePopup()
  }
  return (
    <View style={[styles.editor, isWriting && { transform: [{ translateY: LIFT }] }]}>
      <TextInput
        multiline
        numberOfLines={3}
        aria-label="Notes"
        placeholder="Type here for notes (max of 100 characters)"
        placeholderTextColor={ColorPalettesProvider.popups.text_colors.secondary_text}
        returnKeyType="go"
        // A pasted text loses what is not allowed before it is cut.
        maxLength={platformName === 'web' ? undefined : 2 * MAX_NOTE}
        value={message}
        onChangeText={(typed) => notes.type(typed) && sent()}
        onFocus={() => setWriting(true)}
        onBlur={() => setWriting(false)}
        style={styles.noteText}
      />
      <View style={styles.noteButtons}>
        <PopupButton
          isQuiet
          width={0.192}
          text="Cancel"
          onPress={() => {
            Keyboard.dismiss()
            notes.cancel()
          }}
        />
        <PopupButton
          width={0.192}
          text="Okay"
          onPress={() => {
            notes.save()
            sent()
          }}
        />
      </View>
    </View>
  )
}
