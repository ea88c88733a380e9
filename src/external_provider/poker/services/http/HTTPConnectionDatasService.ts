import { ports } from '#poker/services/table/ports'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { Ajax, type Fields, REQUEST_TYPE } from './Ajax'

const MOBILE_CHANNEL = '2'

export const bearer = (token = '') => ({ Authorization: `Bearer ${token}` })

/** Asks the platform's API of the tables; it names the device in every request. */
export class HTTPConnectionDatasService {
  constructor(protected ajax = new Ajax()) {}

  sendHttpRequest = (action: string, params: Fields = {}, header?: Record<string, string>) =>
    this.post(
      action,
      { user_agent: '', ucid: ports.uniqueId(), channel: MOBILE_CHANNEL, ipAddress: '', ...params },
      header,
    )

  userBuychipRequest = (fields: Fields) => this.pay('userBuyChips', fields)
  paymentprocessRequest = (fields: Fields) => this.pay('processPayment', fields)

  private async pay(action: string, fields: Fields) {
    const token = processValues.loginData?.userData.authToken
    if (!token) throw new Error('Nobody is signed in')
    return this.post(action, { ...fields, ucid: ports.uniqueId(), channel: 1 }, bearer(token))
  }

  private post = (action: string, params: Fields, header?: Record<string, string>) =>
    this.ajax.sendHTTPRequest(`${settings.pokerApiUrl}/v1/${action}`, params, header, REQUEST_TYPE.POST)
}
