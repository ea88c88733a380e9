/** The phone's fields take their caret with them. */
export {}
