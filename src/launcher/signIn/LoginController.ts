import { DataStorage } from '../core/DataStorage'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import type { AgentResponse } from '../services/agentApi'
import { buildLoginParams } from '../services/agentRequests'
import { validateLoginForm } from '../services/validators'
import { loadLastUserName, parseLogin, navigateAfterAgentLogin, normalizeLoginResponse } from '../session/loginState'
import { invalidateSessionChecks } from '../session/sessionCheck'
import { SignInController } from './SignInController'

/** Signs in players who belong to agents. */
export class LoginController extends SignInController {
  loadInitialValues = async () => ({ userName: await loadLastUserName(), password: '' })

  submit = async (userName: string, password: string) => {
    const error = validateLoginForm(userName, password)
    if (error) return this.showFormError(error)
    const reply = await this.runExclusive(() => {
      invalidateSessionChecks() // invalidates a pending security code check of the previous sign-in
      return this.sendRequest('loginAction', buildLoginParams(userName, password))
    })
    const login = reply && parseLogin(reply)
    if (!login) return
    // Mark the sign-in as incomplete. If the app restarts before the player has entered the security code, they have to
    // sign in again.
    await DataStorage.getInstance().setData(LauncherStorageKeys.SIGN_IN_PENDING, true)
    normalizeLoginResponse(login, { userName })
    navigateAfterAgentLogin(login, this.callbacks.showPage)
  }

  protected override isAccepted = (reply: AgentResponse) => !!parseLogin(reply)
}
