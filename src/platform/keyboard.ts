/** The phone itself moves the page away from its keyboard. */
export const useKeyboardShift = () => 0
