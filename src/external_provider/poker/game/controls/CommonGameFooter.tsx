import type { TableViewProps } from '../TableViewProps'

/** The buttons of the own turn, the boxes before it and the raise bar. */
export const CommonGameFooter = (_props: TableViewProps) => null
