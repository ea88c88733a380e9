import { readVersionFile, type VersionFile } from '#shared/ApkAutoupdate'
import { isNewerVersion } from '#shared/isNewerVersion'
import { settings } from '#shared/settings'
import { isSet, text, textsIn } from '#shared/text'
import { getClientBaseUrl } from '../core/clientBaseUrl'
import { StaticKey } from '../core/StaticKey'
import { commonPostRequest } from '../services/agentApi'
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
  for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
    const { success, error } = await commonPostRequest<MaintenanceNews[]>({
      url: 'maintenanceMode',
      paramsData: { user_agent: '', ucid: 'stringucid', channel: 1, ipAddress: '' },
      baseURL: getClientBaseUrl(),
      timeLimit: ANSWER_TIME,
    })
    if (!error) return { news: success?.data?.[0] }
    if (attempt < ATTEMPTS) await new Promise((later) => setTimeout(later, PAUSE))
  }
  return undefined
}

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
  const answer = await askHouse()
  if (!answer) return 'configError'
  const { news } = answer
  if (news?.message !== StaticKey.LOCALE_DATA.MAINTENANCE.liveMode) return 'maintenance'
  setGeoRules(news)
  return higherOffer(news, await versionFile)
}
