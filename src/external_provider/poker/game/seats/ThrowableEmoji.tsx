import type { TableViewProps } from '../TableViewProps'

/** Objects that players throw at each other. */
export const ThrowableEmoji = (_props: Pick<TableViewProps, 'table'>) => null
