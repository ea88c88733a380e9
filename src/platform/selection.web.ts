/** Returns `aria-pressed`, because browsers ignore `aria-selected` on buttons. */
export const getSelectionProps = (isSelected: boolean) => ({ 'aria-pressed': isSelected })
