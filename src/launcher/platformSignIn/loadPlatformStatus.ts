/*
 * Determines at start-up whether the platform is open and which app version to offer. The version
 * file is requested before the status attempts begin, so both load at the same time and the file
 * is awaited last. If the platform isn't live, the result is returned without waiting for the
 * file.
 */
import { fetchVersionFile, type VersionFile } from '#shared/ApkAutoupdate'
import { isNewerVersion } from '#shared/isNewerVersion'
import { settings } from '#shared/settings'
import { parseFlag, toText, toTextList } from '#shared/text'
import { StaticKey } from '../core/StaticKey'
import { getFirstResponse } from '../services/getFirstResponse'
import type { UpdateOffer, StartupStatus } from '../services/startupStatus'
import { type PlatformStatus, requestPlatformStatus } from './platformStatus'

const ATTEMPTS = 6
const RESPONSE_TIMEOUT_MS = 3000
const RETRY_PAUSE_MS = 1000

/**
 * Only the last attempt accepts a problem that the server reports, so a brief error is tried
 * again, while a lasting one counts as maintenance.
 */
const attempts = Array.from({ length: ATTEMPTS }, (_, index) => {
  const isLast = index + 1 === ATTEMPTS
  return { send: () => requestPlatformStatus(isLast), pauseMs: isLast ? 0 : RETRY_PAUSE_MS }
})

/**
 * Takes the version from the newer source. The server's release notes are also used if a newer
 * file has none. Either source can force the update, whichever version is offered.
 */
function getNewestVersion({ appVersionUpdate }: PlatformStatus, file: VersionFile): UpdateOffer {
  const { version, releaseNote, forceUpgrade } = appVersionUpdate?.apk ?? {}
  const { versionName = '', whatsNew, forceUpdate = false, apkUrl = '' } = file
  const isFileNewer = isNewerVersion(versionName, toText(version))
  return {
    version: isFileNewer ? versionName : toText(version),
    releaseNotes: isFileNewer && whatsNew ? [whatsNew] : toTextList(releaseNote),
    isForced: parseFlag(forceUpgrade) || forceUpdate,
    apkUrl,
  }
}

/** Loads the maintenance status, the newest version of the app, and the rules for players' locations. */
export async function loadPlatformStatus(): Promise<StartupStatus> {
  // The version file is optional. If it doesn't arrive in time, the start-up continues without it.
  const versionFile = fetchVersionFile(settings.versionFileUrl, RESPONSE_TIMEOUT_MS).catch(() => ({}))
  const response = await getFirstResponse(attempts, RESPONSE_TIMEOUT_MS)
  if (!response) return 'configError'
  const { status } = response
  // A response without a status also ends here, because its message is undefined.
  if (status?.message !== StaticKey.LOCALE_DATA.MAINTENANCE.liveMode) return 'maintenance'
  return getNewestVersion(status, await versionFile)
}
