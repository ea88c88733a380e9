/** A phone has the poker layer in the app. */
export const fetchAhead = () => {}
