import { readVersionFile, type VersionFile } from '#shared/ApkAutoupdate'
import { isNewerVersion } from '#shared/isNewerVersion'
import { settings } from '#shared/settings'
import { isSet, text, textsIn } from '#shared/text'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { StaticKey } from '../core/StaticKey'
import { commonPostRequest } from '../services/agentApi'
import { firstAnswer } from '../services/firstAnswer'
import type { Offer, StartNews } from '../services/startNews'
import { type GeoRules, setGeoRules } from './GeoLocationService'

type MaintenanceNews = GeoRules & {
  message?: string
  appVersionUpdate?: { apk?: { forceUpgrade?: unknown; releaseNote?: unknown; version?: unknown } | null } | null
}

const ATTEMPTS = 6
const ANSWER_TIME = 3000
const PAUSE = 1000

/** The house's answer, whatever it says; nothing when it cannot be reached. */
async function askHouse() {
  const { success, error } = await commonPostRequest<MaintenanceNews[]>({
    url: 'maintenanceMode',
    paramsData: { user_agent: '', ucid: 'stringucid', channel: 1, ipAddress: '' },
    baseURL: getClientBaseUrl(),
  })
  return error ? undefined : { news: success?.data?.[0] }
}
const attempts = Array.from({ length: ATTEMPTS }, (_, before) => ({
  ask: askHouse,
  pause: before + 1 < ATTEMPTS ? PAUSE : 0,
}))

function higherOffer({ appVersionUpdate }: MaintenanceNews, file: VersionFile): Offer {
  const { version, releaseNote, forceUpgrade } = appVersionUpdate?.apk ?? {}
  const { versionName = '', whatsNew, forceUpdate = false, apkUrl = '' } = file
  const isInFile = isNewerVersion(versionName, text(version))
  return {
    version: isInFile ? versionName : text(version),
    releaseNotes: isInFile && whatsNew ? [whatsNew] : textsIn(releaseNote),
    isForced: isSet(forceUpgrade) || forceUpdate,
    apkUrl,
  }
}

/** Whether the house is open, and what is new there. */
export async function takeNews(): Promise<StartNews> {
  // Without it nothing is offered; a start never waits for it for long.
  const versionFile = readVersionFile(settings.versionFileUrl, ANSWER_TIME).catch(() => ({}))
  const answer = await firstAnswer(attempts, ANSWER_TIME)
  if (!answer) return 'configError'
  const { news } = answer
  if (news?.message !== StaticKey.LOCALE_DATA.MAINTENANCE.liveMode) return 'maintenance'
  setGeoRules(news)
  return higherOffer(news, await versionFile)
}
