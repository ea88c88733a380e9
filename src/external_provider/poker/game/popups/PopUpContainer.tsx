import type { TableViewProps } from '../TableViewProps'

/** The popups of one table: buy-in, fold, statistics, top-up, rebuy, alerts. */
export const PopUpContainer = (_props: TableViewProps) => null
