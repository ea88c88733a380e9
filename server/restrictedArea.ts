/** Latitude south of which playing isn't allowed. */
const RESTRICTED_SOUTH_OF = -60

export const isRestrictedLatitude = (latitude: number) => latitude < RESTRICTED_SOUTH_OF
