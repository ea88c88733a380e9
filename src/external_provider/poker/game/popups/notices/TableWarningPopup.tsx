import { StyleSheet, View } from 'react-native'
import { PopupButton } from '../PopupButton'
import { PopupSheet } from '../PopupSheet'
import { PopupText } from '../PopupText'

type TableWarningPopupProps = {
  headingText?: string
  errorText: string
  buttonName: string
  onOkButtonPressed: () => void
}

/** A warning with a single button. */
export const TableWarningPopup = ({
  headingText,
  errorText,
  buttonName,
  onOkButtonPressed,
}: TableWarningPopupProps) => (
  <PopupSheet title={headingText || 'Info'}>
    <View style={styles.body}>
      <PopupText size={{ p: 11.310342993, l: 14.55171109 }}>{errorText}</PopupText>
      <PopupButton text={buttonName} onPress={onOkButtonPressed} />
    </View>
  </PopupSheet>
)

const styles = StyleSheet.create({
  body: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly', paddingHorizontal: 16 },
})
