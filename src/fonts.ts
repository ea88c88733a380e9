import light from '@expo-google-fonts/roboto/300Light/Roboto_300Light.ttf'
import regular from '@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf'
import medium from '@expo-google-fonts/roboto/500Medium/Roboto_500Medium.ttf'
import * as Font from 'expo-font'

/** Resolves once the regular and medium weights are loaded; the rarely used light weight follows later. */
export async function loadFonts() {
  await Font.loadAsync({ 'Roboto-Regular': regular, 'Roboto-Medium': medium })
  void Font.loadAsync({ 'Roboto-Light': light })
}
