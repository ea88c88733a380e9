import type {
  LocalAction,
  LocalMessage,
  MessageOf,
  TableAction,
  ViewUpdateName,
} from '#poker/services/protocol/tableMessages'
import type { TableSession } from './session'

/**
 * Controls how the views are notified after a handler has changed the board:
 * - nothing: under the message's name, with the player and seat of the message
 * - `false`: not at all, because nothing has changed or the handler has already notified them
 * - an object: under another name (`as`) or with other details (`extra`)
 */
export type HandlerResult = void | false | { as?: ViewUpdateName; extra?: object }

export type RoutedAction = TableAction | LocalAction
export type RoutedMessage<Action extends RoutedAction> = Action extends TableAction
  ? MessageOf<Action>
  : Extract<LocalMessage, { action: Action }>

/** Handlers by message name. The name determines the type of the message. */
export type TableRoutes = {
  [Action in RoutedAction]?: (table: TableSession, message: RoutedMessage<Action>) => HandlerResult
}
