import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'

/** A phone has fingers, and its lists know them. */
export const useMouseScroll = (_row: RefObject<ScrollView | null>) => {}
