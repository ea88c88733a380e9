import { appControl } from '#platform/appControl'
import { device } from '#platform/device'
import { files } from '#platform/files'
import { isAllowedAddress } from '#shared/isAllowedAddress'
import { isNewerVersion } from '#shared/isNewerVersion'
import { log } from '#shared/log'
import { ViewState } from '#shared/ViewState'
import { environment } from '../core/environment'
import type { Offer } from '../services/startNews'
import { type FirstScreen, storedLogin } from '../session/autoLogin'
import { agentRoad } from '../session/roads'

/** Where the start-up bar runs to, in percent. */
export const PRELOADER_PROGRESS = { INIT: 20, AUTO_LOGIN: 100 } as const

export type UpdateInfo = { currentVersion: string; updateVersion: string; releaseNotes: string[] }

export type PreloaderView =
  /** The system's splash screen is still up. */
  | { kind: 'loading' }
  | { kind: 'configError' | 'clientConfigError' | 'maintenance'; isRetrying: boolean }
  /** `progress` is the download in percent; `resetAppUpdate` brings Proceed back when nothing was installed. */
  | { kind: 'update'; updateInfo: UpdateInfo; forceUpdate: boolean; progress: number; resetAppUpdate: boolean }
  | { kind: 'startUp'; appStatusProgress: number }

export type PreloaderPorts = {
  changeToMainScreen: (target: { screenName: string }) => void
  /** Whoever has signed in before goes straight to the tables: they come meanwhile. */
  fetchGame: () => void
  /** Says something in the tooltip at the top. */
  showTooltip: (text: string) => void
}

/** Turns a cold start into one decision: the sign-in or the game. */
export class PreloaderController {
  readonly view = new ViewState<PreloaderView>({ kind: 'loading' })
  private progressCompleted = false
  private preLoaderCompleted = false
  private firstScreen: FirstScreen | undefined
  private downloadUrl = ''
  private isUpdating = false
  /** The new version, once it has arrived: who sent the installer away needs no second one. */
  private place: string | null = null
  constructor(
    private ports: PreloaderPorts,
    private packages: Pick<typeof files, 'download' | 'install'> = files,
    private road = agentRoad,
  ) {}

  /** Asks the operator for his settings; the error views run it again. */
  load = async () => {
    const shown = this.view.current
    if ('isRetrying' in shown) {
      if (shown.isRetrying) return
      this.view.show({ ...shown, isRetrying: true })
    }
    void storedLogin().then((login) => login && this.ports.fetchGame())
    const news = await this.road.takeNews()
    appControl.hideSplash()
    if (typeof news === 'string') return this.view.show({ kind: news, isRetrying: false })
    if (!news || !this.offerUpdate(news)) await this.startUp()
  }

  /** The bar stands where it was sent. */
  onProgressCompleted = () => {
    this.progressCompleted = true
    this.showGameScreen()
  }

  /** The logo has been seen long enough. */
  onPreLoaderCompleted = () => {
    this.preLoaderCompleted = true
    this.showGameScreen()
  }

  /** The player's answer to an update: now, or later. */
  onUpdateApp = (now: boolean) => (now ? this.downloadAgentApk() : this.startUp())

  private offerUpdate({ version: updateVersion, releaseNotes, isForced, apkUrl }: Offer) {
    const currentVersion = device.appVersion ?? environment.launcherVersion
    // The offered version is the package's: a page whose own is older even now would never let the player in.
    if (device.isRenewed || !isNewerVersion(updateVersion, currentVersion)) return false
    const updateInfo = { currentVersion, updateVersion, releaseNotes }
    this.downloadUrl = apkUrl
    this.view.show({ kind: 'update', updateInfo, forceUpdate: isForced, progress: 0, resetAppUpdate: false })
    return true
  }

  private async startUp() {
    this.view.show({ kind: 'startUp', appStatusProgress: PRELOADER_PROGRESS.INIT })
    this.firstScreen = await this.road.autoLogin()
    this.view.show({ kind: 'startUp', appStatusProgress: PRELOADER_PROGRESS.AUTO_LOGIN })
    this.showGameScreen()
  }

  /** Goes on once bar, logo and auto-login are through, in whatever order. A pending update comes before all three. */
  private showGameScreen() {
    const screenName = this.firstScreen
    if (!this.progressCompleted || !this.preLoaderCompleted || !screenName) return
    this.firstScreen = undefined // the bar reports once more on its way out
    this.ports.changeToMainScreen({ screenName })
  }

  private async downloadAgentApk() {
    if (this.isUpdating) return
    this.isUpdating = true
    this.showDownload({ resetAppUpdate: false })
    this.place ??= await this.download()
    const isHandedOver = this.place !== null && (await this.packages.install(this.place))
    this.isUpdating = false
    if (isHandedOver) return this.showDownload({ resetAppUpdate: true })
    this.place = null
    log('AgentUpdate', 'download error: no package could be installed')
    this.showDownload({ progress: 0, resetAppUpdate: true })
    this.ports.showTooltip('Download failed. Please try again.')
  }

  private async download() {
    if (!isAllowedAddress(this.downloadUrl)) return null
    log('AgentUpdate', 'downloading APK from:', this.downloadUrl)
    return this.packages.download(this.downloadUrl, 'NewApp.apk', (share) =>
      this.showDownload({ progress: Math.floor(share * 100) }),
    )
  }

  private showDownload(change: { progress?: number; resetAppUpdate?: boolean }) {
    const shown = this.view.current
    if (shown.kind === 'update') this.view.show({ ...shown, ...change })
  }
}
