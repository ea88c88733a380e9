import type { FC } from 'react'

/** The menu that arranges table windows in desktop builds. */
export const LayoutView: FC<{ boardId: string }> = () => null
