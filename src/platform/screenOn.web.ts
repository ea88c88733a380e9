/** Does nothing in a browser, where the operating system decides when to sleep. */
export const useKeepScreenOn = () => {}
