import { processValues } from '#shared/processValues'
import { changeScreen } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import { buildValidateSecurityCodeParams } from '../services/agentRequests'
import { validateSecurityCodeForm } from '../services/validators'
import { updateSessionToken } from '../session/loginState'
import { SignInController } from './SignInController'

/** The security code that follows the password. */
export class VerificationController extends SignInController {
  submit = async (code: string) => {
    const fault = validateSecurityCodeForm(code)
    if (fault) return this.refuse(fault)
    const reply = await this.ask('validateSecurityCodeAction', buildValidateSecurityCodeParams(code))
    if (!reply) return
    const token = reply.data?.authToken
    if (typeof token === 'string' && token) updateSessionToken(token)
    if (processValues.loginData?.passwordUpdate) return changeScreen(SCREEN_NAMES.LAUNCHER)
    processValues.agentChangePassMode = 'forced'
    this.ports.showPage(SCREEN_NAMES.CHANGEPASSWORD, 'open')
  }

  backToLogin = () => this.ports.showPage(SCREEN_NAMES.LOGINSCREEN, 'close')
}
