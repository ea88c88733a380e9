/** Nothing to prefetch on a phone: the app contains the poker layer. */
export const prefetchPokerLayer = () => {}
