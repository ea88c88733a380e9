import { parseFlag } from '#shared/text'
import { createBearerHeader, HTTPConnectionDatasService } from './HTTPConnectionDatasService'

type MaintenanceData = {
  status?: unknown
  description?: string
  message?: string
  contentVersion?: string
  appVersion?: string
}
type Reply = { success?: boolean; code?: number[]; firstCode?: number; data?: MaintenanceData }

/** The platform's response. In a maintenance check, status 1 means that the tables are closed. */
export type MaintenanceResult = MaintenanceData & { success: boolean; code?: number; firstCode?: number }

function toMaintenanceResult(reply: unknown): MaintenanceResult {
  const { success, code, firstCode, data = {} } = (reply || {}) as Reply
  if (!parseFlag(success)) return { success: false, code: code?.[0], status: data.status }
  const { status, description, message, contentVersion, appVersion } = data
  return { success: true, code: code?.[0], status, firstCode, description, message, contentVersion, appVersion }
}

export class MaintenanceService extends HTTPConnectionDatasService {
  checkMaintenance = async () => toMaintenanceResult(await this.sendHttpRequest('maintenanceMode'))
  autoLogin = async (token: string) =>
    toMaintenanceResult(await this.sendHttpRequest('refreshToken', {}, createBearerHeader(token)))
}
