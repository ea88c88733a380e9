import { SECOND_TAP_MS } from '#shared/secondTap'
import { ViewState } from '#shared/ViewState'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { type AgentReply, commonPostRequest, type HttpFailure } from '../services/agentApi'
import { agentAuthHeader } from '../services/agentRequests'
import { refusalText } from '../services/serverErrors'
import type { ScreenHandler } from '../session/loginState'
import { sameSession } from '../session/sameSession'

export type SignInPorts = {
  /** Slides another sign-in page in. */
  showPage: ScreenHandler
  /** Says something in the tooltip at the top. */
  showTooltip: (text: string) => void
}

export type FormView = {
  /** A request is under way; the button shows its spinner. */
  isBusy: boolean
  /** What is wrong with the entries, in the form itself. */
  message: string
}

/** What the pages of the sign-in have in common: one request at a time, and a refusal that always has words. */
export class SignInController {
  readonly view = new ViewState<FormView>({ isBusy: false, message: '' })
  constructor(protected ports: SignInPorts) {}

  /** Typing takes the message away. */
  edited = () => {
    if (this.view.current.message) this.view.show({ ...this.view.current, message: '' })
  }

  protected refuse = (message: string) => {
    if (!this.view.current.isBusy) this.view.show({ isBusy: false, message })
  }

  /**
   * Does one thing at a time. The return key passes by the button, so the form itself lets no second request through
   * until a quick thumb has come to rest.
   */
  protected async once<Result>(act: () => Promise<Result>): Promise<Result | undefined> {
    if (this.view.current.isBusy) return undefined
    this.view.show({ isBusy: true, message: '' })
    try {
      return await act()
    } finally {
      setTimeout(() => this.view.show({ ...this.view.current, isBusy: false }), SECOND_TAP_MS)
    }
  }

  protected ask = (url: string, paramsData: object, header = agentAuthHeader()) =>
    this.once(() => this.post(url, paramsData, header))

  /** The accepted reply. Nothing when the server refuses, or when the session has ended meanwhile. */
  protected async post(url: string, paramsData: object, header = {}): Promise<AgentReply | undefined> {
    const isCurrent = sameSession()
    const { success, error } = await commonPostRequest({ url, paramsData, header, baseURL: getClientBaseUrl() })
    if (!isCurrent()) return undefined
    if (success && this.isAccepted(success)) return success
    // Many a server refuses with an error status, and says why just the same.
    const refusal = success ?? ((error?.response?.data || null) as AgentReply | null)
    this.ports.showTooltip(this.refusalOf(refusal, error))
    return undefined
  }

  protected isAccepted = ({ success }: AgentReply) => success === true
  protected refusalOf = (reply: AgentReply | null, _failure: HttpFailure | null) => refusalText(reply)
}
