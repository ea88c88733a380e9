import { toAsciiDigits } from '#shared/text'
import { ViewState } from '#shared/ViewState'
import { type PresetKind, parseTypedPreset, filterTypedText, removeUnit } from './presetText'

type PresetView = { text: string; isOpen: boolean }

/**
 * The value of a preset bet button, picked from the server's options or typed. After a change, the field shows the
 * value that `onChange` returns, which is the previous one if the server has refused the change.
 */
export class PresetController {
  readonly view: ViewState<PresetView>

  constructor(
    private kind: PresetKind,
    private accepted: string,
    private options: string[],
    /** Tries to save `option`, and returns the preset that applies afterwards. */
    private onChange: (option: string) => Promise<string>,
  ) {
    this.view = new ViewState<PresetView>({ text: accepted, isOpen: false })
  }

  toggleList = () => this.view.show({ ...this.view.current, isOpen: !this.view.current.isOpen })
  closeList = () => this.view.current.isOpen && this.toggleList()

  pickOption = (option: string) => {
    this.accepted = option
    this.showText(option)
    void this.onChange(option).then((saved) => {
      if (saved === option || this.accepted !== option) return
      this.accepted = saved
      if (this.view.current.text === option) this.showText(saved)
    })
  }

  startTyping = () => this.showText(removeUnit(this.kind, this.view.current.text))
  handleTextChange = (text: string) => this.showText(filterTypedText(this.field, toAsciiDigits(text)))
  endTyping = () => {
    const preset = parseTypedPreset(this.field)
    if (preset !== undefined) this.pickOption(preset)
    else this.showText(this.accepted)
  }

  private get field() {
    const { kind, options, accepted } = this
    return { kind, options, accepted, currentText: this.view.current.text }
  }
  private showText = (text: string) => this.view.show({ text, isOpen: false })
}
