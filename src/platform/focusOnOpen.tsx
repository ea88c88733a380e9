/** A phone has no keyboard focus to move. */
export const FocusOnOpen = () => null
