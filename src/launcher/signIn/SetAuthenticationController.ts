import { processValues } from '#shared/processValues'
import { SCREEN_NAMES } from '../core/screenNames'
import { buildSecurityUpdateParams } from '../services/agentRequests'
import { validateSecurityCodeForm } from '../services/validators'
import { signOut } from '../session/signOut'
import { SignInController } from './SignInController'

/** Sets the first security code of an account that requires one. */
export class SetAuthenticationController extends SignInController {
  submit = async (code: string, confirmation: string) => {
    if (validateSecurityCodeForm(code)) return this.callbacks.showTooltip('Security code must be 6 digits.')
    if (code !== confirmation) return this.callbacks.showTooltip('Security codes do not match.')
    if (!(await this.submitRequest('securityUpdateAction', buildSecurityUpdateParams(code, confirmation)))) return
    if (processValues.loginData?.passwordUpdate) {
      signOut({ keepName: false })
      this.callbacks.showPage(SCREEN_NAMES.LOGINSCREEN, 'open')
    } else {
      processValues.agentChangePassMode = 'fresh'
      this.callbacks.showPage(SCREEN_NAMES.CHANGEPASSWORD, 'open')
    }
  }
}
