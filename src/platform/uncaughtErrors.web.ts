/** A browser keeps running after an uncaught error. */
export const logUncaughtErrors = () => {}
