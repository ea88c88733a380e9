/** The program travels before its letters: they come while it starts. Until then texts appear in the system's own. */
for (const family of ['Roboto-Regular', 'Roboto-Medium']) document.fonts.load(`16px ${family}`).catch(() => {})

export const loadFonts = async () => {}
