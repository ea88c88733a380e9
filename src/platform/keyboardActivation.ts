/** Nothing to do on a phone, where the system handles the keys. */
export {}
