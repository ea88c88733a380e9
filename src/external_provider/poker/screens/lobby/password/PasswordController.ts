import { md5 } from 'js-md5'
import { showBackdrop } from '#poker/core/backdrop'
import { getCurrentTexts } from '#poker/core/texts/currentTexts'
import { getLobbyClient } from '#poker/services/lobby/DataService'
import { openPrivateTable, type PrivateTable } from '#poker/services/lobby/openTableData'
import { ViewState } from '#shared/ViewState'
import { SheetController } from '../sheet/SheetController'

const MAX_PASSWORD_LENGTH = 20
const INVALID_CHARACTER = /[^A-Za-z0-9\s~!@#$%^&*()_+\-=|{}[\]:;"'?<>.,]/u

export type PasswordView = { password: string; secureTextEntry: boolean; error: string; isSubmitting: boolean }
const emptyView: PasswordView = { password: '', secureTextEntry: true, error: '', isSubmitting: false }

/** Returns why a text isn't a valid password, or an empty string if it is valid. */
export function getPasswordError(text: string) {
  if (text.replace(new RegExp(INVALID_CHARACTER, 'gu'), '').length > MAX_PASSWORD_LENGTH)
    return 'Maximum length of 20 characters exceeded.'
  return INVALID_CHARACTER.test(text) ? getCurrentTexts().input_field.error_msg.error_txt : ''
}

/** Asks for the password of a private table, then opens the table. */
export class PasswordController {
  readonly view = new ViewState(emptyView)
  /** The popup's sheet, which clears the typed password once it has closed. */
  readonly sheet = new SheetController(() => this.view.show(emptyView), showBackdrop)
  private table: PrivateTable | undefined
  /** Incremented when the popup opens or closes, so that responses to earlier requests can be ignored. */
  private generation = 0

  openOrClose = ({ status, tableData }: { status: boolean; tableData?: PrivateTable }) => {
    if (!status) return this.close()
    this.generation += 1
    this.view.show(this.sheet.view.current === 'open' ? { ...this.view.current, isSubmitting: false } : emptyView)
    this.table = tableData
    this.sheet.open()
  }

  close = () => {
    this.generation += 1
    this.sheet.close()
  }

  private updateView = (change: Partial<PasswordView>) => this.view.show({ ...this.view.current, ...change })

  /** Ignores changes that would make the password invalid, and shows the error. */
  onChangeLoginInfo = (text: string) => {
    const error = getPasswordError(text)
    this.updateView(error ? { error } : { error, password: text })
  }
  onFocus = () => this.updateView({ error: '' })
  onEyePress = () => this.updateView({ secureTextEntry: !this.view.current.secureTextEntry })

  onOkButtonPress = async () => {
    const { table, generation } = this
    const { password, isSubmitting } = this.view.current
    if (isSubmitting || !table || this.sheet.view.current !== 'open') return
    if (!password) return this.updateView({ error: 'Please enter a password' })
    this.updateView({ isSubmitting: true, error: '' })
    const reply = await getLobbyClient()?.privateTableRequest(md5(password), table.roomId)
    if (generation !== this.generation) return
    this.updateView({ isSubmitting: false })
    if (!reply?.answer) return this.updateView({ error: 'Please Try again!' })
    if (!reply.answer.status) return this.updateView({ error: 'Invalid password!' })
    this.close()
    openPrivateTable(table)
  }
}
