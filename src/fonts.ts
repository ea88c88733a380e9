import light from '@expo-google-fonts/roboto/300Light/Roboto_300Light.ttf'
import regular from '@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf'
import medium from '@expo-google-fonts/roboto/500Medium/Roboto_500Medium.ttf'
import * as Font from 'expo-font'

/** Resolves when the first texts can be drawn; the light weight, which few texts use, comes after. */
export async function loadFonts() {
  await Font.loadAsync({ 'Roboto-Regular': regular, 'Roboto-Medium': medium })
  void Font.loadAsync({ 'Roboto-Light': light })
}
