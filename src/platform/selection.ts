/** Returns the property that tells a screen reader whether a button is selected. */
export const getSelectionProps = (isSelected: boolean) => ({ 'aria-selected': isSelected })
