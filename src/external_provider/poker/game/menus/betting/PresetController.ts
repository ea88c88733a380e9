import { withPlainDigits } from '#shared/text'
import { ViewState } from '#shared/ViewState'
import { type PresetKind, settled, typed, withoutUnit } from './presetText'

type PresetView = { text: string; isOpen: boolean }

/** One bet preset: picked from the server's options or typed. What it shows after that is what was saved. */
export class PresetController {
  readonly view: ViewState<PresetView>

  constructor(
    private kind: PresetKind,
    private accepted: string,
    private options: string[],
    /** Gives the preset that stands after the server's answer. */
    private onChange: (option: string) => Promise<string>,
  ) {
    this.view = new ViewState<PresetView>({ text: accepted, isOpen: false })
  }

  toggleList = () => this.view.show({ ...this.view.current, isOpen: !this.view.current.isOpen })
  closeList = () => this.view.current.isOpen && this.toggleList()

  pick = (option: string) => {
    this.accepted = option
    this.show(option)
    void this.onChange(option).then((stands) => {
      if (stands === option || this.accepted !== option) return
      this.accepted = stands
      if (this.view.current.text === option) this.show(stands)
    })
  }

  startTyping = () => this.show(withoutUnit(this.kind, this.view.current.text))
  type = (text: string) => this.show(typed(this.field, withPlainDigits(text)))
  endTyping = () => {
    const preset = settled(this.field)
    if (preset !== undefined) this.pick(preset)
    else this.show(this.accepted)
  }

  private get field() {
    const { kind, options, accepted } = this
    return { kind, options, accepted, shown: this.view.current.text }
  }
  private show = (text: string) => this.view.show({ text, isOpen: false })
}
