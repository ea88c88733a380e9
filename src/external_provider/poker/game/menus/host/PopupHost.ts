import { sessions } from '#poker/services/table/GameDataService'
import { ViewState } from '#shared/ViewState'
import { showRoom } from './backdrop'
import { noSharedPopups, type SharedPopups } from './sharedPopups'

export type OpenPopup = { [Key in keyof SharedPopups]: Key extends `open${string}` ? Key : never }[keyof SharedPopups]

/** Which shared popups are open, and the table that they are about. */
export class PopupHost {
  readonly view = new ViewState(noSharedPopups())

  /** Nothing once it has been left: asking for its session would bring it back to life. */
  get table() {
    return sessions.get(this.view.current.boardId)
  }

  change = (changes: Partial<SharedPopups>) => this.view.show({ ...this.view.current, ...changes })

  /** Popups that dimmed the table. */
  close = (popup: OpenPopup) => {
    showRoom()
    this.change({ [popup]: false })
  }

  showTooltip = (toolTipMessage: string) => this.change({ openToolTip: true, toolTipMessage })
  closeSettingsMenu = () => this.change({ openSettings: false })
}
