import { appControl } from '#platform/appControl'
import { device } from '#platform/device'
import { ApkAutoupdate, type PackageInstaller, postponedVersions, type UpdateStep } from '#shared/ApkAutoupdate'
import { isNewerVersion } from '#shared/isNewerVersion'
import { logWarning } from '#shared/log'
import { settings } from '#shared/settings'
import { ViewState } from '#shared/ViewState'
import { environment } from '../core/environment'
import { SCREEN_NAMES } from '../core/screenNames'
import type { UpdateOffer } from '../services/startupStatus'
import { type FirstScreen, loadStoredLogin } from '../session/autoLogin'
import { agentFlow } from '../session/signInFlow'

/** Progress of the start-up steps, in percent. */
export const PRELOADER_PROGRESS = { INIT: 20, AUTO_LOGIN: 100 } as const

export type UpdateInfo = { currentVersion: string; updateVersion: string; releaseNotes: string[] }

export type PreloaderView =
  /** The operator's status is loading. On a phone, the splash screen covers this view for up to 3 seconds. */
  | { kind: 'loading' }
  | { kind: 'configError' | 'clientConfigError' | 'maintenance'; isRetrying: boolean }
  /**
   * `progress` is the progress of the download in percent. `resetAppUpdate` shows the buttons again after a failed
   * update.
   */
  | { kind: 'update'; updateInfo: UpdateInfo; forceUpdate: boolean; progress: number; resetAppUpdate: boolean }
  /** `isSigningIn` means that the player is being signed in with a stored login. */
  | { kind: 'startUp'; appStatusProgress: number; isSigningIn: boolean }

export type PreloaderCallbacks = {
  changeToMainScreen: (target: { screenName: string }) => void
  /** Shows the game, which has been launching behind the logo. */
  hideLogo: () => void
  /** Preloads the tables, for a player with a stored login. */
  fetchGame: () => void
  /** Pre-renders the sign-in, for a player without a stored login. */
  prepareSignIn: () => void
  /** Shows a message in the banner at the top. */
  showTooltip: (text: string) => void
}

/** Runs the start-up and decides whether the sign-in or the game opens. */
export class PreloaderController {
  readonly view = new ViewState<PreloaderView>({ kind: 'loading' })
  private progressCompleted = false
  private preLoaderCompleted = false
  private firstScreen: FirstScreen | undefined
  private downloadUrl = ''
  private updater: ApkAutoupdate
  constructor(
    private callbacks: PreloaderCallbacks,
    private flow = agentFlow,
    packages?: PackageInstaller,
  ) {
    this.updater = new ApkAutoupdate(this.callBackUpdate, packages)
  }

  /** Loads the operator's status and continues the start-up. The error screens call this to retry. */
  load = async () => {
    const shown = this.view.current
    if ('isRetrying' in shown) {
      if (shown.isRetrying) return
      this.view.show({ ...shown, isRetrying: true })
    }
    await this.runStep(async () => {
      void loadStoredLogin().then((login) => (login ? this.callbacks.fetchGame() : this.callbacks.prepareSignIn()))
      const status = await this.flow.loadStatus()
      appControl.hideSplash()
      if (typeof status === 'string') return this.view.show({ kind: status, isRetrying: false })
      if (!this.offerUpdateIfNewer(status)) await this.continueStartUp()
    })
  }

  /** Called when the progress bar has reached its target. */
  onProgressCompleted = () => {
    this.progressCompleted = true
    this.showGameScreen()
  }

  /** Called when the logo has been shown long enough. */
  onPreLoaderCompleted = () => {
    this.preLoaderCompleted = true
    this.showGameScreen()
  }

  /** Handles the player's choice to update now or later. */
  onUpdateApp = (isAccepted: boolean) => {
    const shown = this.view.current
    if (shown.kind !== 'update') return undefined
    const { currentVersion, updateVersion } = shown.updateInfo
    return isAccepted ? this.startUpdate(currentVersion) : this.postponeUpdate(updateVersion)
  }

  private offerUpdateIfNewer({ version: updateVersion, releaseNotes, isForced, apkUrl }: UpdateOffer) {
    const currentVersion = device.appVersion ?? environment.launcherVersion
    // In a browser, updating only reloads the page, so a page that was just reloaded is already the newest version.
    // Offering the update again would lock the player out.
    if (device.isReloaded || !isNewerVersion(updateVersion, currentVersion)) return false
    const updateInfo = { currentVersion, updateVersion, releaseNotes }
    this.downloadUrl = apkUrl
    this.view.show({ kind: 'update', updateInfo, forceUpdate: isForced, progress: 0, resetAppUpdate: false })
    return true
  }

  private continueStartUp = () =>
    this.runStep(async () => {
      const startUp = { kind: 'startUp', isSigningIn: (await loadStoredLogin()) !== null } as const
      this.view.show({ ...startUp, appStatusProgress: PRELOADER_PROGRESS.INIT })
      this.firstScreen = await this.flow.autoLogin()
      this.view.show({ ...startUp, appStatusProgress: PRELOADER_PROGRESS.AUTO_LOGIN })
      // Don't wait for the logo: a signed-in player's game launches behind it.
      if (this.firstScreen === SCREEN_NAMES.LAUNCHER)
        this.callbacks.changeToMainScreen({ screenName: this.firstScreen })
      this.showGameScreen()
    })

  /** Runs a step of the start-up; if it throws, shows an error instead of a stuck progress bar. */
  private async runStep(step: () => Promise<void>) {
    try {
      await step()
    } catch (error) {
      logWarning('START', 'A step of the start-up has failed:', error)
      this.view.show({ kind: 'clientConfigError', isRetrying: false })
    }
  }

  /** Shows the first screen once the progress bar, the logo and the auto-login have finished, in any order. */
  private showGameScreen() {
    const screenName = this.firstScreen
    if (!this.progressCompleted || !this.preLoaderCompleted || !screenName) return
    this.firstScreen = undefined // show it only once: the progress bar may report again when it reaches 100 %
    if (screenName === SCREEN_NAMES.LAUNCHER) this.callbacks.hideLogo()
    else this.callbacks.changeToMainScreen({ screenName })
  }

  private postponeUpdate(version: string) {
    postponedVersions.add(version)
    return this.continueStartUp()
  }

  /**
   * Starts the update. The URL of the package is in the operator's configuration if players belong to agents, and in
   * the version file otherwise.
   */
  private startUpdate(currentVersion: string) {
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
        return void this.continueStartUp()
      case 'downloadApkStart':
        return this.updateDownloadView({ resetAppUpdate: false })
      case 'downloadApkProgress':
        return this.updateDownloadView({ progress: update.percent })
      case 'downloadApkEnd':
        return this.updateDownloadView({ resetAppUpdate: true })
      case 'onError':
        this.updateDownloadView({ progress: 0, resetAppUpdate: true })
        this.callbacks.showTooltip('Download failed. Please try again.')
    }
  }

  private updateDownloadView(change: { progress?: number; resetAppUpdate?: boolean }) {
    const shown = this.view.current
    if (shown.kind === 'update') this.view.show({ ...shown, ...change })
  }
}
