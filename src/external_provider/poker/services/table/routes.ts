import type {
  LocalAction,
  LocalMessage,
  MessageOf,
  TableAction,
  ViewUpdateName,
} from '#poker/services/protocol/tableMessages'
import type { TableSession } from './session'

/**
 * Determines how the views are notified after a message has been handled:
 * - If the handler returns nothing, the update has the message's name and contains its player and seat.
 * - An object replaces the name (`as`) or the contents (`extra`) of the update.
 * - With `false`, there is no update: nothing has changed, or the handler has already notified the views.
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
