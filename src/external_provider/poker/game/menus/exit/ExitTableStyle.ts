import { StyleSheet } from 'react-native'

export const ExitTableStyle = StyleSheet.create({
  body: { flex: 1, width: '83%', alignSelf: 'center', alignItems: 'center', justifyContent: 'space-evenly' },
  buttons: { width: '100%', flexDirection: 'row', justifyContent: 'space-evenly' },
})
