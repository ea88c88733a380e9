import { isSet } from '#shared/text'
import { bearer, HTTPConnectionDatasService } from './HTTPConnectionDatasService'

type News = { status?: unknown; description?: string; message?: string; contentVersion?: string; appVersion?: string }
type Reply = { success?: boolean; code?: number[]; firstCode?: number; data?: News }

/** A status of 1 is a closed house. A refusal says nothing more. */
export type MaintenanceResult = News & { success: boolean; code?: number; firstCode?: number }

function resultOf(reply: unknown): MaintenanceResult {
  const { success, code, firstCode, data = {} } = (reply || {}) as Reply
  if (!isSet(success)) return { success: false, code: code?.[0], status: data.status }
  const { status, description, message, contentVersion, appVersion } = data
  return { success: true, code: code?.[0], status, firstCode, description, message, contentVersion, appVersion }
}

/** Whether the tables are open. */
export class MaintenanceService extends HTTPConnectionDatasService {
  checkMaintenance = async () => resultOf(await this.sendHttpRequest('maintenanceMode'))
  autoLogin = async (token: string) => resultOf(await this.sendHttpRequest('refreshToken', {}, bearer(token)))
}
