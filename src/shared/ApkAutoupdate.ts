import { files } from '#platform/files'
import { ownPackage } from '#platform/ownPackage'
import { ask } from './ask'
import { isAllowedAddress } from './isAllowedAddress'
import { isNewerVersion } from './isNewerVersion'
import { log } from './log'
import { withTimeLimit } from './withTimeLimit'
import { isSet, text, textsIn } from './text'

/** The newest version, as the operator's file names it. */
export type VersionFile = { versionName?: string; forceUpdate?: boolean; whatsNew?: string; apkUrl?: string }

export type Packages = Pick<typeof files, 'hasPackages' | 'download' | 'install'>

/** What an update tells of itself, one step after another. */
export type UpdateStep =
  | { step: 'getApps'; apps: object[] }
  /** The same list as text. */
  | { step: 'onInstalledNonSystemApp'; apps: string }
  /** The answer lets the download begin. */
  | { step: 'needUpdate'; answer: (isWanted: boolean) => void }
  | { step: 'forceUpdateApp' | 'notNeedUpdateApp' | 'downloadApkStart' }
  | { step: 'downloadApkProgress'; percent: number }
  /** The system's installer has been opened, and the player is back. */
  | { step: 'downloadApkEnd' }
  | { step: 'onError'; id: number }

const ANSWER_TIME = 5000
export const APP_UPDATE_FAIL_TO_LOAD_VERSION = 5000

/** Those that the player has put off since the start; nobody asks him twice. */
export const putOffVersions = new Set<string>()

/** What the version file says now, past every cache. Fails when it is silent for five seconds or says no version. */
export async function readVersionFile(address: string, timeLimit = ANSWER_TIME): Promise<VersionFile> {
  const { data } = await withTimeLimit(ask(`${address}?V=${Date.now()}`, {}), timeLimit)
  if (typeof data !== 'object' || data === null) throw new Error('No version file')
  const { versionName, forceUpdate, whatsNew, apkUrl } = data as Record<string, unknown>
  return {
    versionName: text(versionName),
    forceUpdate: isSet(forceUpdate),
    whatsNew: textsIn(whatsNew).join('\n'),
    apkUrl: text(apkUrl),
  }
}

/** Brings a newer version of the app onto the phone. Whoever watches decides what the player sees of it. */
export class ApkAutoupdate {
  private isUpdating = false
  /** The package, once it has arrived: who sent the installer away needs no second one. */
  private place: string | null = null
  private apkVersionUrl = ''
  private installedVersion = ''

  constructor(
    private tell: (step: UpdateStep) => void,
    private packages: Packages = files,
  ) {}

  /** Begins an update by the operator's version file. Whoever has heard of the apps asks for the check. */
  initUpdate(apkVersionUrl: string, installedVersion: string) {
    this.apkVersionUrl = apkVersionUrl
    this.installedVersion = installedVersion
    if (this.packages.hasPackages) this.syncInitUpdate()
    else void this.update('') // a page begins anew, whatever a file says
  }

  /** Tells of the installed apps. Android shows a poker client none but itself. */
  syncInitUpdate() {
    const apps = [{ packageName: ownPackage.name, versionName: ownPackage.versionName }]
    this.tell({ step: 'getApps', apps })
    this.tell({ step: 'onInstalledNonSystemApp', apps: JSON.stringify(apps) })
  }

  /** Reads the version file, and brings what it names when the installed version is older. */
  async checkServerVersion() {
    let file: VersionFile
    try {
      file = await readVersionFile(this.apkVersionUrl)
    } catch {
      return this.fail()
    }
    const { versionName, forceUpdate, apkUrl = '' } = file
    if (!isNewerVersion(versionName, this.installedVersion)) return this.tell({ step: 'notNeedUpdateApp' })
    if (!forceUpdate)
      return this.tell({ step: 'needUpdate', answer: (isWanted) => void (isWanted && this.update(apkUrl)) })
    this.tell({ step: 'forceUpdateApp' })
    return this.update(apkUrl)
  }

  /** Downloads the package and hands it to the system's installer. */
  async update(apkUrl: string) {
    if (this.isUpdating) return
    this.isUpdating = true
    this.tell({ step: 'downloadApkStart' })
    this.place ??= !this.packages.hasPackages || isAllowedAddress(apkUrl) ? await this.download(apkUrl) : null
    const isHandedOver = this.place !== null && (await this.packages.install(this.place))
    this.isUpdating = false
    if (isHandedOver) return this.tell({ step: 'downloadApkEnd' })
    this.place = null
    this.fail()
  }

  getInstalledPackageName = () => ownPackage.name
  getInstalledVersionCode = () => ownPackage.versionCode
  getInstalledVersionName = () => ownPackage.versionName
  getInstalledFirstInstallTime = ownPackage.firstInstallTime
  getInstalledLastUpdateTime = ownPackage.lastUpdateTime
  /** These two would need native code of our own. */
  getInstalledPackageInstaller = () => ''
  getInstalledSigningInfo = () => ''

  private download(apkUrl: string) {
    log('UPDATE', 'downloading APK from:', apkUrl)
    return this.packages.download(apkUrl, 'NewApp.apk', (share) =>
      this.tell({ step: 'downloadApkProgress', percent: Math.floor(share * 100) }),
    )
  }

  private fail = () => this.tell({ step: 'onError', id: APP_UPDATE_FAIL_TO_LOAD_VERSION })
}
