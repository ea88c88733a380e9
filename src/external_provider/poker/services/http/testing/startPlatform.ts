import { startServer } from '#server/index'
import { tableNews, versionFile } from '#server/platformRoad/PlatformService'
import { settings } from '#shared/settings'

/** The operator's own platform, whose news a test may change. */
export async function startPlatform() {
  const server = await startServer({ tables: [], tournaments: [], changesPerSecond: 0 })
  settings.pokerApiUrl = `${server.url}/platform/poker`
  settings.versionFileUrl = `${server.url}/platform/version.json`
  const asUsual = [{ ...tableNews }, { ...versionFile }] as const
  return {
    tableNews,
    versionFile,
    reset() {
      Object.assign(tableNews, asUsual[0])
      Object.assign(versionFile, asUsual[1])
    },
    close: () => server.close(),
  }
}
