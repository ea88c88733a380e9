import { passwordStorage } from '#platform/passwordStorage'
import { processValues } from '#shared/processValues'
import { changeScreen } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import { StaticKey } from '../core/StaticKey'
import type { AgentResponse, HttpResult } from '../services/agentApi'
import { buildChangePassParams } from '../services/agentRequests'
import { isRefused } from '../services/refusals'
import { getRefusalMessage } from '../services/serverErrors'
import { validateAgentChangePasswordForm } from '../services/validators'
import { signOut } from '../session/signOut'
import { SignInController, type SignInCallbacks } from './SignInController'

/** Changes the password. After a forced change the game opens; the player of a new account has to sign in again. */
export class ChangePasswordController extends SignInController {
  readonly isForced: boolean
  /** The in-app page always sets `isForced`, so that the player stays signed in. */
  constructor(callbacks: SignInCallbacks, isForced = processValues.agentChangePassMode === 'forced') {
    super(callbacks)
    this.isForced = isForced
  }

  /** Sends the new password. Returns whether the server has accepted it. */
  submit = async (currentPassword: string, newPassword: string, confirmPassword: string) => {
    const error = validateAgentChangePasswordForm({ currentPassword, newPassword, confirmPassword })
    if (error) {
      this.showFormError(error)
      return false
    }
    const params = buildChangePassParams(currentPassword, newPassword, confirmPassword)
    if (!(await this.submitRequest('changePassAction', params))) return false
    // Remove the stored password, because the sign-in form would otherwise fill in the old one.
    void passwordStorage.remove()
    this.callbacks.showTooltip(StaticKey.LOCALE_DATA.AUTHENTICATION_TEXTS.passwordSuccessTxt)
    if (this.isForced) {
      processValues.agentChangePassMode = undefined
      changeScreen(SCREEN_NAMES.LAUNCHER)
    } else {
      signOut({ keepName: false })
      this.callbacks.showPage(SCREEN_NAMES.LOGINSCREEN, 'open')
    }
    return true
  }

  /** If the reply was lost, the server may have changed the password. */
  protected override getErrorMessage = (reply: AgentResponse | null, result: HttpResult) =>
    isRefused(result) ? getRefusalMessage(reply) : StaticKey.LOCALE_DATA.AUTHENTICATION_TEXTS.passwordUnconfirmedTxt
}
