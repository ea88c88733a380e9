/** Nothing to load on a phone: the app contains the images of all cards. */
export const loadVectorDeck = async (_design: number) => undefined
