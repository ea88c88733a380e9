import { processValues } from '#shared/processValues'
import { changeScreen } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import { buildValidateSecurityCodeParams } from '../services/agentRequests'
import { validateSecurityCodeForm } from '../services/validators'
import { updateSessionToken } from '../session/loginState'
import { SignInController } from './SignInController'

/** Verifies the security code that the player enters after the password. */
export class VerificationController extends SignInController {
  submit = async (code: string) => {
    const error = validateSecurityCodeForm(code)
    if (error) return this.showFormError(error)
    const reply = await this.submitRequest('validateSecurityCodeAction', buildValidateSecurityCodeParams(code))
    if (!reply) return
    const token = reply.data?.authToken
    if (typeof token === 'string' && token) updateSessionToken(token)
    if (processValues.loginData?.passwordUpdate) return changeScreen(SCREEN_NAMES.LAUNCHER)
    processValues.agentChangePassMode = 'forced'
    this.callbacks.showPage(SCREEN_NAMES.CHANGEPASSWORD, 'open')
  }
}
