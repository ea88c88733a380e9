/** Nothing to do on a phone, which already shows all changes of one message in the same frame. */
export const renderInOneFrame = (update: () => void) => update()
