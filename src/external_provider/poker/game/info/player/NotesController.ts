import type { PlayerModel, PlayerNotes } from '#poker/services/table/board/playerModel'
import type { NoteToSave } from '#poker/services/table/requests/talk'
import { ViewState } from '#shared/ViewState'

type Written = Pick<PlayerNotes['info'], 'message' | 'color'>
/** Tells whether the server has taken the note. */
type SendNote = (note: Omit<NoteToSave, 'roomId'>) => Promise<boolean>

const MAX_NOTE = 100
const NOT_ALLOWED = /[^A-Za-z0-9\s_@,./#&+-]/g

/** What the player writes about another one. Until he has confirmed it, it is a draft and lives here alone. */
export class NotesController {
  readonly view: ViewState<Written>
  private saving?: Promise<boolean>

  constructor(
    private player: PlayerModel,
    private send: SendNote,
    /** His colour at the seat has changed. */
    private onTagged: () => void,
  ) {
    const { message, color } = player.playerNotes.info
    this.view = new ViewState<Written>({ message, color })
  }

  private get confirmed() {
    return this.player.playerNotes.info
  }

  /** True when it was the return key and there is a note to save: that key adds one line break and nothing else. */
  type = (typed: string) => {
    const { message } = this.view.current
    if (typed.length === message.length + 1 && typed.replace('\n', '') === message) return message !== ''
    this.show({
      message: typed
        .replace(/[\r\n]+/g, ' ')
        .replace(NOT_ALLOWED, '')
        .slice(0, MAX_NOTE),
    })
    return false
  }

  cancel = () => this.show({ message: this.confirmed.message })

  save = () =>
    (this.saving ??= this.change({ message: this.view.current.message }).finally(() => (this.saving = undefined)))

  /** A colour leaves the draft a draft. */
  tag = async (color: string) => color === this.confirmed.color || this.change({ color })

  /** The seat shows it at once; what the server has not taken goes back. */
  private async change(change: Partial<Written>) {
    const before = this.confirmed
    const written = { ...before, ...change }
    this.write(written)
    const { message, color } = written
    const isTaken = await this.send({ message, color, userName: this.player.userName })
    if (!isTaken && this.confirmed === written) this.write(before)
    return isTaken
  }

  private write(info: PlayerNotes['info']) {
    this.player.playerNotes.info = info
    this.show({ color: info.color })
    this.onTagged()
  }

  private show = (change: Partial<Written>) => this.view.show({ ...this.view.current, ...change })
}
