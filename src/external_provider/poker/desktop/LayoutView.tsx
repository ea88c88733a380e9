/** The menu that arranges table windows in desktop builds. */
export const LayoutView = (_: { boardId: string }) => null
