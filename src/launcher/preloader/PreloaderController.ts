import { appControl } from '#platform/appControl'
import { device } from '#platform/device'
import { ApkAutoupdate, type Packages, putOffVersions, type UpdateStep } from '#shared/ApkAutoupdate'
import { isNewerVersion } from '#shared/isNewerVersion'
import { log } from '#shared/log'
import { settings } from '#shared/settings'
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
  /** Whoever has signed in before is signed in again. */
  | { kind: 'startUp'; appStatusProgress: number; isSigningIn: boolean }

export type PreloaderPorts = {
  changeToMainScreen: (target: { screenName: string }) => void
  /** Whoever has signed in before goes straight to the tables: they come meanwhile. */
  fetchGame: () => void
  /** Everybody else comes to the sign-in: it is drawn meanwhile. */
  prepareSignIn: () => void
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
  private updater: ApkAutoupdate
  constructor(
    private ports: PreloaderPorts,
    private road = agentRoad,
    packages?: Packages,
  ) {
    this.updater = new ApkAutoupdate(this.callBackUpdate, packages)
  }

  /** Asks the operator for his settings; the error views run it again. */
  load = async () => {
    const shown = this.view.current
    if ('isRetrying' in shown) {
      if (shown.isRetrying) return
      this.view.show({ ...shown, isRetrying: true })
    }
    await this.attempt(async () => {
      void storedLogin().then((login) => (login ? this.ports.fetchGame() : this.ports.prepareSignIn()))
      const news = await this.road.takeNews()
      appControl.hideSplash()
      if (typeof news === 'string') return this.view.show({ kind: news, isRetrying: false })
      if (!news || !this.offerUpdate(news)) await this.startUp()
    })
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
  onUpdateApp = (now: boolean) => {
    const shown = this.view.current
    if (shown.kind !== 'update') return undefined
    const { currentVersion, updateVersion } = shown.updateInfo
    return now ? this.proceed(currentVersion) : this.putOff(updateVersion)
  }

  private offerUpdate({ version: updateVersion, releaseNotes, isForced, apkUrl }: Offer) {
    const currentVersion = device.appVersion ?? environment.launcherVersion
    // The offered version is the package's: a page whose own is older even now would never let the player in.
    if (device.isRenewed || !isNewerVersion(updateVersion, currentVersion)) return false
    const updateInfo = { currentVersion, updateVersion, releaseNotes }
    this.downloadUrl = apkUrl
    this.view.show({ kind: 'update', updateInfo, forceUpdate: isForced, progress: 0, resetAppUpdate: false })
    return true
  }

  private startUp = () =>
    this.attempt(async () => {
      const startUp = { kind: 'startUp', isSigningIn: (await storedLogin()) !== null } as const
      this.view.show({ ...startUp, appStatusProgress: PRELOADER_PROGRESS.INIT })
      this.firstScreen = await this.road.autoLogin()
      this.view.show({ ...startUp, appStatusProgress: PRELOADER_PROGRESS.AUTO_LOGIN })
      this.showGameScreen()
    })

  /** A step that throws must not leave the player before a bar that stands still. */
  private async attempt(step: () => Promise<void>) {
    try {
      await step()
    } catch (error) {
      log('START', 'A step of the start has failed:', error)
      this.view.show({ kind: 'clientConfigError', isRetrying: false })
    }
  }

  /** Goes on once bar, logo and auto-login are through, in whatever order. A pending update comes before all three. */
  private showGameScreen() {
    const screenName = this.firstScreen
    if (!this.progressCompleted || !this.preLoaderCompleted || !screenName) return
    this.firstScreen = undefined // the bar reports once more on its way out
    this.ports.changeToMainScreen({ screenName })
  }

  private putOff(version: string) {
    putOffVersions.add(version)
    return this.startUp()
  }

  /** An agent's settings have named the package; the platform's version file names its own. */
  private proceed(currentVersion: string) {
    if (settings.isAgent) return this.updater.update(this.downloadUrl)
    this.updater.initUpdate(settings.versionFileUrl, currentVersion)
  }

  private callBackUpdate = (update: UpdateStep) => {
    switch (update.step) {
      case 'onInstalledNonSystemApp':
        return void this.updater.checkServerVersion()
      case 'needUpdate':
        return update.answer(true)
      case 'notNeedUpdateApp':
        return void this.startUp()
      case 'downloadApkStart':
        return this.showDownload({ resetAppUpdate: false })
      case 'downloadApkProgress':
        return this.showDownload({ progress: update.percent })
      case 'downloadApkEnd':
        return this.showDownload({ resetAppUpdate: true })
      case 'onError':
        this.showDownload({ progress: 0, resetAppUpdate: true })
        this.ports.showTooltip('Download failed. Please try again.')
    }
  }

  private showDownload(change: { progress?: number; resetAppUpdate?: boolean }) {
    const shown = this.view.current
    if (shown.kind === 'update') this.view.show({ ...shown, ...change })
  }
}
