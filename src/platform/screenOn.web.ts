/** A browser leaves the screen to its computer. */
export const useScreenOn = () => {}
