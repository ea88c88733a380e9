import { passwordStorage } from '#platform/passwordStorage'
import { processValues } from '#shared/processValues'
import { changeScreen } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import { StaticKey } from '../core/StaticKey'
import type { AgentReply, HttpFailure } from '../services/agentApi'
import { buildChangePassParams } from '../services/agentRequests'
import { refusalText } from '../services/serverErrors'
import { validateAgentChangePasswordForm } from '../services/validators'
import { signOut } from '../session/signOut'
import { SignInController, type SignInPorts } from './SignInController'

/** A new password: forced ones lead on into the game, a fresh account signs in again with it. */
export class ChangePasswordController extends SignInController {
  readonly isForced: boolean
  /** The in-app page is always a forced one. */
  constructor(ports: SignInPorts, isForced = processValues.agentChangePassMode === 'forced') {
    super(ports)
    this.isForced = isForced
  }

  /** Whether the password has changed. */
  submit = async (currentPassword: string, newPassword: string, confirmPassword: string) => {
    const fault = validateAgentChangePasswordForm({ currentPassword, newPassword, confirmPassword })
    if (fault) {
      this.refuse(fault)
      return false
    }
    const params = buildChangePassParams(currentPassword, newPassword, confirmPassword)
    if (!(await this.ask('changePassAction', params))) return false
    // The form would fill in the old one.
    void passwordStorage.remove()
    this.ports.showTooltip(StaticKey.LOCALE_DATA.AUTHENTICATION_TEXTS.passwordSuccessTxt)
    if (this.isForced) {
      processValues.agentChangePassMode = undefined
      changeScreen(SCREEN_NAMES.LAUNCHER)
    } else {
      signOut({ keepName: false })
      this.ports.showPage(SCREEN_NAMES.LOGINSCREEN, 'open')
    }
    return true
  }

  /** Here a request that has reached nobody says so. */
  protected override refusalOf = (reply: AgentReply | null, failure: HttpFailure | null) =>
    refusalText(reply ?? failure)
}
