/**
 * Downloads the fonts after the app's code, so that they don't delay the start. Until then, text uses the system font.
 */
for (const family of ['Roboto-Regular', 'Roboto-Medium']) document.fonts.load(`16px ${family}`).catch(() => {})

export const loadFonts = async () => {}
