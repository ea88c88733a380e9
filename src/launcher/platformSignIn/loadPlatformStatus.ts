import { fetchVersionFile, type VersionFile } from '#shared/ApkAutoupdate'
import { isNewerVersion } from '#shared/isNewerVersion'
import { settings } from '#shared/settings'
import { parseFlag, toText, toTextList } from '#shared/text'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { StaticKey } from '../core/StaticKey'
import { commonPostRequest } from '../services/agentApi'
import { getFirstAnswer } from '../services/getFirstAnswer'
import type { UpdateOffer, StartupStatus } from '../services/startupStatus'
import { type GeoRules, setGeoRules } from './GeoLocationService'

type MaintenanceResponse = GeoRules & {
  message?: string
  appVersionUpdate?: { apk?: { forceUpgrade?: unknown; releaseNote?: unknown; version?: unknown } | null } | null
}

const ATTEMPTS = 6
const RESPONSE_TIMEOUT_MS = 3000
const RETRY_PAUSE_MS = 1000

/** Returns undefined if the request fails. `news` is undefined if the response contains no status. */
async function requestMaintenanceStatus() {
  const { success, error } = await commonPostRequest<MaintenanceResponse[]>({
    url: 'maintenanceMode',
    paramsData: { user_agent: '', ucid: 'stringucid', channel: 1, ipAddress: '' },
    baseURL: getClientBaseUrl(),
  })
  return error ? undefined : { news: success?.data?.[0] }
}
const attempts = Array.from({ length: ATTEMPTS }, (_, before) => ({
  ask: requestMaintenanceStatus,
  pause: before + 1 < ATTEMPTS ? RETRY_PAUSE_MS : 0,
}))

function getNewestVersion({ appVersionUpdate }: MaintenanceResponse, file: VersionFile): UpdateOffer {
  const { version, releaseNote, forceUpgrade } = appVersionUpdate?.apk ?? {}
  const { versionName = '', whatsNew, forceUpdate = false, apkUrl = '' } = file
  const isInFile = isNewerVersion(versionName, toText(version))
  return {
    version: isInFile ? versionName : toText(version),
    releaseNotes: isInFile && whatsNew ? [whatsNew] : toTextList(releaseNote),
    isForced: parseFlag(forceUpgrade) || forceUpdate,
    apkUrl,
  }
}

/** Loads the maintenance status and the newest version of the app. */
export async function loadPlatformStatus(): Promise<StartupStatus> {
  // The version file is optional. If it doesn't arrive in time, the start-up continues without it.
  const versionFile = fetchVersionFile(settings.versionFileUrl, RESPONSE_TIMEOUT_MS).catch(() => ({}))
  const answer = await getFirstAnswer(attempts, RESPONSE_TIMEOUT_MS)
  if (!answer) return 'configError'
  const { news } = answer
  if (news?.message !== StaticKey.LOCALE_DATA.MAINTENANCE.liveMode) return 'maintenance'
  setGeoRules(news)
  return getNewestVersion(news, await versionFile)
}
