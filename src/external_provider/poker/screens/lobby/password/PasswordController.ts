import { md5 } from 'js-md5'
import { showBackdrop } from '#poker/core/backdrop'
import { shownTexts } from '#poker/core/texts/shownTexts'
import { lobbyClient } from '#poker/services/lobby/DataService'
import { openPrivateTable, type PrivateTable } from '#poker/services/lobby/openTableData'
import { ViewState } from '#shared/ViewState'
import { SheetController } from '../sheet/SheetController'

const LONGEST = 20
const REFUSED = /[^A-Za-z0-9\s~!@#$%^&*()_+\-=|{}[\]:;"'?<>.,]/u

export type PasswordView = { password: string; secureTextEntry: boolean; error: string; isAsking: boolean }
const empty: PasswordView = { password: '', secureTextEntry: true, error: '', isAsking: false }

/** Why a text cannot be a password; nothing when it can. */
export function faultOf(text: string) {
  if (text.replace(new RegExp(REFUSED, 'gu'), '').length > LONGEST) return 'Maximum length of 20 characters exceeded.'
  return REFUSED.test(text) ? shownTexts().input_field.error_msg.error_txt : ''
}

/** Asks for the password of a private table and opens it. */
export class PasswordController {
  readonly view = new ViewState(empty)
  /** The typed password does not outlive the popup. */
  readonly sheet = new SheetController(() => this.view.show(empty), showBackdrop)
  private table: PrivateTable | undefined
  /** Counts the openings: an answer that comes after the player has turned away says nothing to the next one. */
  private opening = 0

  onRequest = ({ status, tableData }: { status: boolean; tableData?: PrivateTable }) => {
    if (!status) return this.close()
    this.opening += 1
    this.view.show(this.sheet.view.current === 'open' ? { ...this.view.current, isAsking: false } : empty)
    this.table = tableData
    this.sheet.open()
  }

  close = () => {
    this.opening += 1
    this.sheet.close()
  }

  private change = (change: Partial<PasswordView>) => this.view.show({ ...this.view.current, ...change })

  /** A change is taken whole or refused whole. */
  onChangeLoginInfo = (text: string) => {
    const error = faultOf(text)
    this.change(error ? { error } : { error, password: text })
  }
  onFocus = () => this.change({ error: '' })
  onEyePress = () => this.change({ secureTextEntry: !this.view.current.secureTextEntry })

  onOkButtonPress = async () => {
    const { table, opening } = this
    const { password, isAsking } = this.view.current
    if (isAsking || !table || this.sheet.view.current !== 'open') return
    if (!password) return this.change({ error: 'Please enter a password' })
    this.change({ isAsking: true, error: '' })
    const reply = await lobbyClient()?.privateTableRequest(md5(password), table.roomId)
    if (opening !== this.opening) return
    this.change({ isAsking: false })
    if (!reply?.answer) return this.change({ error: 'Please Try again!' })
    if (!reply.answer.status) return this.change({ error: 'Invalid password!' })
    this.close()
    openPrivateTable(table)
  }
}
