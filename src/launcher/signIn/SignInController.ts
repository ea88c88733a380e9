import { DOUBLE_TAP_MS } from '#shared/doubleTap'
import { ViewState } from '#shared/ViewState'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { type AgentResponse, commonPostRequest, type HttpResult } from '../services/agentApi'
import { agentAuthHeader } from '../services/agentRequests'
import { getRefusalMessage } from '../services/serverErrors'
import type { ScreenHandler } from '../session/loginState'
import { createSessionCheck } from '../session/sessionCheck'

export type SignInCallbacks = {
  /** Opens another sign-in page. */
  showPage: ScreenHandler
  /** Shows a message in the banner at the top. */
  showTooltip: (text: string) => void
}

export type FormView = {
  /** True while a request is running, and for a moment after that. The button then shows a spinner. */
  isBusy: boolean
  /** Error message shown in the form. */
  message: string
}

/**
 * Base class for the controllers of the sign-in pages. Sends one request at a time, and tells the player why a request
 * was refused.
 */
export class SignInController {
  readonly view = new ViewState<FormView>({ isBusy: false, message: '' })
  constructor(protected callbacks: SignInCallbacks) {}

  /** Clears the error message. Called when the player types. */
  clearMessage = () => {
    if (this.view.current.message) this.view.show({ ...this.view.current, message: '' })
  }

  protected showFormError = (message: string) => {
    if (!this.view.current.isBusy) this.view.show({ isBusy: false, message })
  }

  /**
   * Runs an action, unless another one is still running or has ended less than `DOUBLE_TAP_MS` ago. The button ignores
   * double taps itself, but the return key bypasses the button.
   */
  protected async runExclusive<Result>(action: () => Promise<Result>): Promise<Result | undefined> {
    if (this.view.current.isBusy) return undefined
    this.view.show({ isBusy: true, message: '' })
    try {
      return await action()
    } finally {
      setTimeout(() => this.view.show({ ...this.view.current, isBusy: false }), DOUBLE_TAP_MS)
    }
  }

  protected submitRequest = (url: string, paramsData: object, header = agentAuthHeader()) =>
    this.runExclusive(() => this.sendRequest(url, paramsData, header))

  /**
   * Sends a request, and returns the response if the server has accepted it. Otherwise tells the player why and returns
   * undefined. Also returns undefined if the session has since ended.
   */
  protected async sendRequest(url: string, paramsData: object, header = {}): Promise<AgentResponse | undefined> {
    const isCurrent = createSessionCheck()
    const result = await commonPostRequest({ url, paramsData, header, baseURL: getClientBaseUrl() })
    if (!isCurrent()) return undefined
    const { success, error } = result
    if (success && this.isAccepted(success)) return success
    // Many servers refuse a request with an error status, but still send the reason in the body.
    const refusal = success ?? ((error?.response?.data || null) as AgentResponse | null)
    this.callbacks.showTooltip(this.getErrorMessage(refusal, result))
    return undefined
  }

  protected isAccepted = ({ success }: AgentResponse) => success === true
  protected getErrorMessage = (reply: AgentResponse | null, _result: HttpResult) => getRefusalMessage(reply)
}
