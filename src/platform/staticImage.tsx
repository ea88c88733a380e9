import { Image, StyleSheet } from 'react-native'
import type { StaticImageProps } from './staticImage.types'

/** An image that fills its parent. */
export const StaticImage = ({ source, resizeMode, style }: StaticImageProps) => (
  <Image source={source} resizeMode={resizeMode} style={[styles.fill, style]} />
)

const styles = StyleSheet.create({
  fill: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' },
})
