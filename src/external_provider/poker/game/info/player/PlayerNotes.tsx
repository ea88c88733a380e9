import { Keyboard, TextInput, View } from 'react-native'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { StaticKey } from '#poker/core/StaticKey'
import { useViewState } from '#shared/useViewState'
import type { PressAction } from '#shared/views/usePress'
import { useCloseKeyboardOnTurn } from '#shared/views/useCloseKeyboardOnTurn'
import { CustomButton } from '../../popups/CustomButton'
import { PURPLE_OUTLINE } from '../../popups/popupColours'
import type { NotesController } from './NotesController'
import { StatisticsPopupStyles as styles } from './StatisticsPopupStyles'

const { popups } = ColorPalettesProvider

/** The text field for the player's note about an opponent. */
export function PlayerNotes({ notes, closePopup }: { notes: NotesController; closePopup: () => void }) {
  const { message } = useViewState(notes.view)
  const field = useCloseKeyboardOnTurn()
  const { button_Text } = StaticKey.LOCALE_DATA
  const saveAndClose = async () => {
    Keyboard.dismiss()
    const isAccepted = await notes.save()
    if (isAccepted) closePopup()
    return isAccepted
  }
  return (
    <View style={styles.editor}>
      <TextInput
        ref={field}
        multiline
        numberOfLines={3}
        aria-label="Notes"
        placeholder="Type here for notes (max of 100 characters)"
        placeholderTextColor={popups.text_colors.secondary_text}
        returnKeyType="go"
        value={message}
        onChangeText={(typed) => notes.handleTyping(typed) && void saveAndClose()}
        style={styles.noteText}
      />
      <View style={styles.noteButtons}>
        <NoteButton
          text={button_Text.cancel}
          colour={popups.disable_btn}
          onPress={() => {
            Keyboard.dismiss()
            notes.resetDraft()
          }}
        />
        <NoteButton text={button_Text.ok} colour={popups.primary_btn} outline={PURPLE_OUTLINE} onPress={saveAndClose} />
      </View>
    </View>
  )
}

type NoteButtonProps = { text: string; colour: string; outline?: string; onPress: PressAction }

const NoteButton = ({ text, colour, outline, onPress }: NoteButtonProps) => (
  <CustomButton
    data={{
      buttonText: text,
      callbackMethod: onPress,
      backgroundColor: colour,
      borderColor: outline,
      borderWidth: outline ? 1 : 0,
      textStyle: { color: popups.text_colors.primary_text },
      potraitButtonWidth: 0.192,
      potraitButtonHeight: 0.047,
      landscapeButtonWidth: 0.08,
      landscapeButtonHeight: StaticKey.IS_DESKTOP_BROWSER ? 0.05 : 0.09,
      potraitFontSize: 8.6,
      landscapeFontSize: 12,
    }}
  />
)
