/** On the phone the system presses for whoever uses keys. */
export {}
