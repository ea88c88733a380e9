/** The page itself names its letters, and they come beside the program. */
export const loadFonts = async () => {}
