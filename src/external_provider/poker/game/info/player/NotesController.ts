import type { PlayerModel, PlayerNotes } from '#poker/services/table/board/playerModel'
import type { NoteToSave } from '#poker/services/table/requests/talk'
import { ViewState } from '#shared/ViewState'

type NoteContent = Pick<PlayerNotes['info'], 'message' | 'color'>
/** Resolves to whether the server has accepted the note. */
type SendNote = (note: Omit<NoteToSave, 'roomId'>) => Promise<boolean>

const MAX_NOTE_LENGTH = 100
const FORBIDDEN_CHARACTERS = /[^A-Za-z0-9\s_@,./#&+-]/g

/** Holds the player's note about an opponent. Until the player confirms the text, the draft exists only here. */
export class NotesController {
  readonly view: ViewState<NoteContent>
  private pendingSave?: Promise<boolean>

  constructor(
    private player: PlayerModel,
    private send: SendNote,
    /** Called when the colour or the saved text has changed, to update the avatar's frame in the popup. */
    private onNoteChange: () => void,
  ) {
    const { message, color } = player.playerNotes.info
    this.view = new ViewState<NoteContent>({ message, color })
  }

  private get confirmedNote() {
    return this.player.playerNotes.info
  }

  /**
   * Handles a change in the text field. If the player has pressed return, returns whether there is text to save.
   * Otherwise, stores the text in the draft and returns false.
   */
  handleTyping = (typed: string) => {
    const { message } = this.view.current
    if (typed.length === message.length + 1 && typed.replace('\n', '') === message) return message !== ''
    this.updateView({
      message: typed
        .replace(/[\r\n]+/g, ' ')
        .replace(FORBIDDEN_CHARACTERS, '')
        .slice(0, MAX_NOTE_LENGTH),
    })
    return false
  }

  resetDraft = () => this.updateView({ message: this.confirmedNote.message })

  save = () =>
    (this.pendingSave ??= this.saveChange({ message: this.view.current.message }).finally(
      () => (this.pendingSave = undefined),
    ))

  /** Saves a colour, but not the draft. */
  setColour = async (color: string) => color === this.confirmedNote.color || this.saveChange({ color })

  /** Changes the opponent's record immediately, and reverts the change if the server refuses. */
  private async saveChange(change: Partial<NoteContent>) {
    const before = this.confirmedNote
    const newNote = { ...before, ...change }
    this.applyNote(newNote)
    const { message, color } = newNote
    const isAccepted = await this.send({ message, color, userName: this.player.userName })
    if (!isAccepted && this.confirmedNote === newNote) this.applyNote(before)
    return isAccepted
  }

  private applyNote(info: PlayerNotes['info']) {
    this.player.playerNotes.info = info
    this.updateView({ color: info.color })
    this.onNoteChange()
  }

  private updateView = (change: Partial<NoteContent>) => this.view.show({ ...this.view.current, ...change })
}
