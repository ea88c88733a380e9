import { files } from '#platform/files'
import { installedApp } from '#platform/installedApp'
import { fetchJson } from './fetchJson'
import { isAllowedUrl } from './isAllowedUrl'
import { isNewerVersion } from './isNewerVersion'
import { log } from './log'
import { withTimeout } from './withTimeout'
import { parseFlag, toText, toTextList } from './text'

/** The operator's version file, which describes the newest version. */
export type VersionFile = { versionName?: string; forceUpdate?: boolean; whatsNew?: string; apkUrl?: string }

export type PackageInstaller = Pick<typeof files, 'hasPackages' | 'download' | 'install'>

/** Steps that an update reports to its caller. */
export type UpdateStep =
  | { step: 'getApps'; apps: object[] }
  /** The list from `getApps` as JSON. */
  | { step: 'onInstalledNonSystemApp'; apps: string }
  /** A newer version is available. `answer(true)` starts the download. */
  | { step: 'needUpdate'; answer: (isWanted: boolean) => void }
  | { step: 'forceUpdateApp' | 'notNeedUpdateApp' | 'downloadApkStart' }
  | { step: 'downloadApkProgress'; percent: number }
  /** The player has dismissed the system's installer and is back in the app. */
  | { step: 'downloadApkEnd' }
  | { step: 'onError'; id: number }

const VERSION_FILE_TIMEOUT_MS = 5000
export const APP_UPDATE_FAIL_TO_LOAD_VERSION = 5000

/** Versions that the player has postponed since the app started. The poker layer doesn't offer them again. */
export const postponedVersions = new Set<string>()

/** Downloads the version file, bypassing all caches. Throws if there is no valid file within `timeoutMs`. */
export async function fetchVersionFile(url: string, timeoutMs = VERSION_FILE_TIMEOUT_MS): Promise<VersionFile> {
  const { data } = await withTimeout(fetchJson(`${url}?V=${Date.now()}`, {}), timeoutMs)
  if (typeof data !== 'object' || data === null) throw new Error('No version file')
  const { versionName, forceUpdate, whatsNew, apkUrl } = data as Record<string, unknown>
  return {
    versionName: toText(versionName),
    forceUpdate: parseFlag(forceUpdate),
    whatsNew: toTextList(whatsNew).join('\n'),
    apkUrl: toText(apkUrl),
  }
}

/** Updates the app to a newer version. Reports each step, so that the caller can show it to the player. */
export class ApkAutoupdate {
  private isUpdating = false
  /** URI of the downloaded package. It is kept in case the player dismisses the installer and tries again. */
  private packageUri: string | null = null
  private apkVersionUrl = ''
  private installedVersion = ''

  constructor(
    private reportStep: (step: UpdateStep) => void,
    private packages: PackageInstaller = files,
  ) {}

  /**
   * Starts an update. On a phone, this reports the installed apps, after which the caller has to call
   * `checkServerVersion`. A browser just reloads the page, whatever the version file says.
   */
  initUpdate(apkVersionUrl: string, installedVersion: string) {
    this.apkVersionUrl = apkVersionUrl
    this.installedVersion = installedVersion
    if (this.packages.hasPackages) this.syncInitUpdate()
    else void this.update('')
  }

  /** Passes the list of installed apps to `reportStep`. It contains only this app, because Android hides the others. */
  syncInitUpdate() {
    const apps = [{ packageName: installedApp.name, versionName: installedApp.versionName }]
    this.reportStep({ step: 'getApps', apps })
    this.reportStep({ step: 'onInstalledNonSystemApp', apps: JSON.stringify(apps) })
  }

  /** Reads the version file. Offers a newer version to the player, or starts the update if it is forced. */
  async checkServerVersion() {
    let file: VersionFile
    try {
      file = await fetchVersionFile(this.apkVersionUrl)
    } catch {
      return this.reportError()
    }
    const { versionName, forceUpdate, apkUrl = '' } = file
    if (!isNewerVersion(versionName, this.installedVersion)) return this.reportStep({ step: 'notNeedUpdateApp' })
    if (!forceUpdate)
      return this.reportStep({ step: 'needUpdate', answer: (isWanted) => void (isWanted && this.update(apkUrl)) })
    this.reportStep({ step: 'forceUpdateApp' })
    return this.update(apkUrl)
  }

  /** Downloads the package and opens it with the system's installer. A browser reloads the page instead. */
  async update(apkUrl: string) {
    if (this.isUpdating) return
    this.isUpdating = true
    this.reportStep({ step: 'downloadApkStart' })
    const keptUri = this.packageUri
    const canDownload = !this.packages.hasPackages || isAllowedUrl(apkUrl)
    const uri = keptUri ?? (canDownload ? await this.download(apkUrl) : null)
    const isInstallerOpened = uri !== null && (await this.packages.install(uri))
    // Keep the file for one more try only, because a proxy may have sent a web page in place of the package.
    this.packageUri = isInstallerOpened && !keptUri ? uri : null
    this.isUpdating = false
    if (isInstallerOpened) this.reportStep({ step: 'downloadApkEnd' })
    else this.reportError()
  }

  getInstalledPackageName = () => installedApp.name
  getInstalledVersionCode = () => installedApp.versionCode
  getInstalledVersionName = () => installedApp.versionName
  getInstalledFirstInstallTime = installedApp.firstInstallTime
  getInstalledLastUpdateTime = installedApp.lastUpdateTime
  /** Always empty, like the signing information, because reading them would need native code. */
  getInstalledPackageInstaller = () => ''
  getInstalledSigningInfo = () => ''

  private download(apkUrl: string) {
    log('UPDATE', 'downloading APK from:', apkUrl)
    return this.packages.download(apkUrl, 'NewApp.apk', (progress) =>
      this.reportStep({ step: 'downloadApkProgress', percent: Math.floor(progress * 100) }),
    )
  }

  private reportError = () => this.reportStep({ step: 'onError', id: APP_UPDATE_FAIL_TO_LOAD_VERSION })
}
