/** A phone shows all changes that one message causes in the same frame anyway. */
export const renderInOneFrame = (update: () => void) => update()
