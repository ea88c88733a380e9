/** What the bundler returns for an imported image, sound or font. */
declare module '*.png' {
  import type { ImageRequireSource } from 'react-native'
  const image: ImageRequireSource
  export default image
}
declare module '*.jpg' {
  import type { ImageRequireSource } from 'react-native'
  const image: ImageRequireSource
  export default image
}
declare module '*.webp' {
  import type { ImageRequireSource } from 'react-native'
  const image: ImageRequireSource
  export default image
}
declare module '*.mp3' {
  const sound: number
  export default sound
}
declare module '*.ttf' {
  const font: number
  export default font
}
declare module 'lottie-web/build/player/lottie_light' {
  import lottie from 'lottie-web'
  export default lottie
}
declare module 'react-dom' {
  export const flushSync: (callback: () => void) => void
}
