/** Nothing to do on a phone: a removed field leaves no caret behind. */
export {}
