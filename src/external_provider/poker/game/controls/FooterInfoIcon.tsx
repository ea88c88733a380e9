import type { TableViewProps } from '../TableViewProps'

/** Hand history, stickers and chat. */
export const FooterInfoIcon = (_props: TableViewProps) => null
