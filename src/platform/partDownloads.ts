/** Nothing to do on a phone, where all parts of the app are installed. */
export {}
