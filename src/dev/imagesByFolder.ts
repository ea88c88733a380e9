/// <reference types="expo/types/metro-require" />

const imageFolders = [
  require.context('../customer_build_config/assets/images', true, /\.(png|jpg)$/),
  require.context('../external_provider/poker/customer_build_config/assets/images', true, /\.(png|jpg)$/),
]

/** All images of the app, by folder. */
export const imagesByFolder = new Map<string, number[]>()
for (const folder of imageFolders) {
  for (const file of folder.keys()) {
    const title = file.slice(2, file.lastIndexOf('/'))
    imagesByFolder.set(title, [...(imagesByFolder.get(title) ?? []), folder<number>(file)])
  }
}
