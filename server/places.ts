/** South of it nobody may play for money. */
const POLAR_PLATEAU = -60

export const isOnPlateau = (latitude: number) => latitude < POLAR_PLATEAU
