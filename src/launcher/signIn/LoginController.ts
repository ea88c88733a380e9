import { ViewState } from '#shared/ViewState'
import { DataStorage } from '../core/DataStorage'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import { StaticKey } from '../core/StaticKey'
import { commonPostRequest } from '../services/agentApi'
import { buildLoginParams, getClientBaseUrl } from '../services/agentRequests'
import { refusalText } from '../services/serverErrors'
import { validateLoginForm } from '../services/validators'
import {
  type LoginAnswer,
  type LoginInfo,
  navigateAfterAgentLogin,
  normalizeLoginResponse,
} from '../session/loginState'
import type { SignInPorts } from './SignInController'

export type LoginView = {
  /** Covers the form while the server is asked. */
  showLoader: boolean
  /** Empty from the submit on; only a failure brings it back. */
  buttonText: string
  /** What is wrong with the entries. */
  message: string
}

const buttonText = StaticKey.LOCALE_DATA.AUTHENTICATION_TEXTS.login

/** User name and password. */
export class LoginController {
  readonly view = new ViewState<LoginView>({ showLoader: false, buttonText, message: '' })
  constructor(private ports: SignInPorts) {}

  /** Who played last. It arrives late: fill the field only while the player has not touched it. */
  lastUserName = async () => {
    const stored = (await DataStorage.getInstance().getData(LauncherStorageKeys.LOGIN_INFO)) as LoginInfo | null
    return stored?.userName?.trim() ?? ''
  }

  submit = async (userName: string, password: string) => {
    if (this.view.current.showLoader) return
    const message = validateLoginForm(userName, password)
    if (message) return this.view.show({ ...this.view.current, message })
    this.view.show({ showLoader: true, buttonText: '', message: '' })

    const paramsData = buildLoginParams(userName, password)
    const { success } = await commonPostRequest({ url: 'loginAction', paramsData, baseURL: getClientBaseUrl() })
    if (success?.success !== true || !success.data) {
      this.view.show({ showLoader: false, buttonText, message: '' })
      return this.ports.showTooltip(refusalText(success))
    }
    // The password alone does not open the account: a restart before the security code leads back here.
    await DataStorage.getInstance().setData(LauncherStorageKeys.SIGN_IN_PENDING, true)
    const data = success.data as LoginAnswer
    normalizeLoginResponse(data, userName)
    this.view.show({ showLoader: false, buttonText: '', message: '' })
    navigateAfterAgentLogin(data, this.ports.showPage)
  }
}
