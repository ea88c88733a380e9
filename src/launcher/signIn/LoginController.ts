import { DataStorage } from '../core/DataStorage'
import { LauncherStorageKeys } from '../core/LauncherStorageKeys'
import type { AgentReply } from '../services/agentApi'
import { buildLoginParams } from '../services/agentRequests'
import { validateLoginForm } from '../services/validators'
import { lastUserName, loginOf, navigateAfterAgentLogin, normalizeLoginResponse } from '../session/loginState'
import { beginSession } from '../session/sameSession'
import { SignInController } from './SignInController'

/** User name and password. */
export class LoginController extends SignInController {
  lastEntries = async () => ({ userName: await lastUserName(), password: '' })

  submit = async (userName: string, password: string) => {
    const fault = validateLoginForm(userName, password)
    if (fault) return this.refuse(fault)
    const reply = await this.once(() => {
      beginSession() // a security code that is still under way was for the sign-in before
      return this.post('loginAction', buildLoginParams(userName, password))
    })
    const login = reply && loginOf(reply)
    if (!login) return
    // The password alone does not open the account: a restart before the security code leads back here.
    await DataStorage.getInstance().setData(LauncherStorageKeys.SIGN_IN_PENDING, true)
    normalizeLoginResponse(login, { userName })
    navigateAfterAgentLogin(login, this.ports.showPage)
  }

  protected override isAccepted = (reply: AgentReply) => !!loginOf(reply)
}
