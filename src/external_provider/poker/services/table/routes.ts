import type {
  LocalAction,
  LocalMessage,
  MessageOf,
  TableAction,
  ToldAction,
} from '#poker/services/protocol/tableMessages'
import type { TableSession } from './session'

/**
 * What a handler says of its message:
 * - nothing: the board has changed; the views are told, with the message's player and seat;
 * - `false`: nothing to tell them, be it that the message changed nothing or that the handler has told them itself;
 * - a push: they are told under another name (`as`) or with other details (`extra`).
 */
export type Outcome = void | false | { as?: ToldAction; extra?: object }

export type RoutedAction = TableAction | LocalAction
export type RoutedMessage<Action extends RoutedAction> = Action extends TableAction
  ? MessageOf<Action>
  : Extract<LocalMessage, { action: Action }>

/** One row a message. The key names it, and the compiler then knows its fields. */
export type TableRoutes = {
  [Action in RoutedAction]?: (table: TableSession, message: RoutedMessage<Action>) => Outcome
}
