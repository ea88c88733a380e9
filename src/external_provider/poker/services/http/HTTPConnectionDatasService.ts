import { deviceServices } from '#poker/services/table/deviceServices'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { Ajax, type RequestFields, REQUEST_TYPE } from './Ajax'

const MOBILE_CHANNEL = '2'

export const createBearerHeader = (token = '') => ({ Authorization: `Bearer ${token}` })

/** Sends requests to the platform's poker API, and adds the device id to each request. */
export class HTTPConnectionDatasService {
  constructor(protected ajax = new Ajax()) {}

  sendHttpRequest = (action: string, params: RequestFields = {}, header?: Record<string, string>) =>
    this.postRequest(
      action,
      { user_agent: '', ucid: deviceServices.uniqueId(), channel: MOBILE_CHANNEL, ipAddress: '', ...params },
      header,
    )

  userBuychipRequest = (fields: RequestFields) => this.sendPaymentRequest('userBuyChips', fields)
  paymentprocessRequest = (fields: RequestFields) => this.sendPaymentRequest('processPayment', fields)

  private async sendPaymentRequest(action: string, fields: RequestFields) {
    const token = processValues.loginData?.userData.authToken
    if (!token) throw new Error('No player is signed in')
    return this.postRequest(
      action,
      { ...fields, ucid: deviceServices.uniqueId(), channel: 1 },
      createBearerHeader(token),
    )
  }

  private postRequest = (action: string, params: RequestFields, header?: Record<string, string>) =>
    this.ajax.sendHTTPRequest(`${settings.pokerApiUrl}/v1/${action}`, params, header, REQUEST_TYPE.POST)
}
