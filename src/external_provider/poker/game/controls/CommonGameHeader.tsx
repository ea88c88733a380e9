import type { TableViewProps } from '../TableViewProps'

/** Menu, open tables, settings and information. */
export const CommonGameHeader = (_props: TableViewProps) => null
