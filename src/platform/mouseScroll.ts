import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'

/** Nothing to do on a phone, where lists scroll by touch. */
export const useMouseScroll = (_row: RefObject<ScrollView | null>) => {}
