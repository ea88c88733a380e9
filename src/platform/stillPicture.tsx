import { Image, StyleSheet } from 'react-native'
import type { StillPictureProps } from './stillPicture.types'

/** A picture of the app; it fills its parent. */
export const StillPicture = ({ source, resizeMode, style }: StillPictureProps) => (
  <Image source={source} resizeMode={resizeMode} style={[styles.fill, style]} />
)

const styles = StyleSheet.create({
  fill: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' },
})
