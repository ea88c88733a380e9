import type { PlayerModel, PlayerNotes } from '#poker/services/table/boardModel'
import type { NoteToSave } from '#poker/services/table/requests/talk'
import { ViewState } from '#shared/ViewState'

type Written = Pick<PlayerNotes['info'], 'message' | 'color'>
type SendNote = (note: Omit<NoteToSave, 'roomId'>) => void

const MAX_NOTE = 100
const NOT_ALLOWED = /[^A-Za-z0-9\s_@,./#&+-]/g

/** What the player writes about another one. The seat knows it before the server has answered. */
export class NotesController {
  readonly view: ViewState<Written>
  private readonly saved: string

  constructor(
    private player: PlayerModel,
    private send: SendNote,
  ) {
    const { message, color } = player.playerNotes.info
    this.saved = message
    this.view = new ViewState<Written>({ message, color })
  }

  /** A line break sends what stands there; true when the note has gone. */
  type = (typed: string) => {
    const isReturn = /[\r\n]/.test(typed)
    if (!isReturn) this.write({ message: typed.replace(NOT_ALLOWED, '').slice(0, MAX_NOTE) })
    else if (this.view.current.message) this.save()
    return isReturn && this.view.current.message !== ''
  }

  cancel = () => this.write({ message: this.saved })

  save = () => this.send({ ...this.view.current, userName: this.player.userName })

  /** Takes the text along as it stands. */
  tag = (color: string) => {
    this.write({ color })
    this.save()
  }

  private write(change: Partial<Written>) {
    this.view.show({ ...this.view.current, ...change })
    Object.assign(this.player.playerNotes.info, this.view.current)
  }
}
