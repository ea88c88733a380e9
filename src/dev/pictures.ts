/// <reference types="expo/types/metro-require" />

const folders = [
  require.context('../customer_build_config/assets/images', true, /\.(png|jpg)$/),
  require.context('../external_provider/poker/customer_build_config/assets/images', true, /\.(png|jpg)$/),
]

/** Every picture of the app, by the folder in which it lies. */
export const pictures = new Map<string, number[]>()
for (const folder of folders) {
  for (const file of folder.keys()) {
    const title = file.slice(2, file.lastIndexOf('/'))
    pictures.set(title, [...(pictures.get(title) ?? []), folder<number>(file)])
  }
}
