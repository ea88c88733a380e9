import { startServer } from '#server/index'
import { pokerStatus, versionFile } from '#server/platformSignIn/PlatformService'
import { settings } from '#shared/settings'

/** Starts a test server for the operator's platform. Tests can change its maintenance status and version file. */
export async function startPlatform() {
  const server = await startServer({ tables: [], tournaments: [], changesPerSecond: 0 })
  settings.pokerApiUrl = `${server.url}/platform/poker`
  settings.versionFileUrl = `${server.url}/platform/version.json`
  const defaults = [{ ...pokerStatus }, { ...versionFile }] as const
  return {
    maintenanceStatus: pokerStatus,
    versionFile,
    reset() {
      Object.assign(pokerStatus, defaults[0])
      Object.assign(versionFile, defaults[1])
    },
    close: () => server.close(),
  }
}
