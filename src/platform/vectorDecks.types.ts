import type { ImageURISource } from 'react-native'

/** The images of a deck, by card name. */
export type VectorDeck = Record<string, ImageURISource>
