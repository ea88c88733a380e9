import type { TableViewProps } from '../TableViewProps'

/** The felt and all that lies on it. */
export const Board = (_props: TableViewProps) => null
