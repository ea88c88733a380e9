import { device } from '#platform/device'
import { environment } from '#poker/core/environment'
import {
  ApkAutoupdate,
  type PackageInstaller,
  postponedVersions,
  fetchVersionFile,
  type UpdateStep,
  type VersionFile,
} from '#shared/ApkAutoupdate'
import { isNewerVersion } from '#shared/isNewerVersion'
import { settings } from '#shared/settings'
import { showMessageBeforeLobby } from './showMessageBeforeLobby'
import { type Store, StoreInappUpdate, UPDATE_COMPLETED } from './StoreInappUpdate'

const getInstalledVersion = () => device.appVersion ?? environment.packVersion

/**
 * Offers a newer app version before the lobby opens. A skipped version isn't offered again until the app restarts,
 * unless it has become mandatory.
 */
export class APKUpdate {
  private offeredVersion: VersionFile = {}
  private updater: ApkAutoupdate
  constructor(
    private onComplete: () => void,
    packages?: PackageInstaller,
    private store?: Store,
  ) {
    this.updater = new ApkAutoupdate(this.callBackUpdate, packages)
  }

  start = () => (environment.isPlayStoreUpdate ? this.updateFromAppStore() : this.offerNewerVersion())

  private async offerNewerVersion() {
    // If the version file can't be read, no update is offered.
    this.offeredVersion = await fetchVersionFile(settings.versionFileUrl).catch(() => ({}))
    const { versionName = '', forceUpdate } = this.offeredVersion
    const wasSkipped = !forceUpdate && postponedVersions.has(versionName)
    // Offer no update after a reload, because the reloaded page is already the newest version.
    if (device.isReloaded || wasSkipped || !isNewerVersion(versionName, getInstalledVersion())) this.onComplete()
    else this.showOffer()
  }

  private async updateFromAppStore() {
    const update = new StoreInappUpdate(this.store)
    const answer = await update.isCheckUpdate(getInstalledVersion())
    if (answer.status !== 1) return this.onComplete()
    update.once(UPDATE_COMPLETED, this.onComplete)
    await update.updateLatestPack(answer.resultObject)
  }

  private showOffer = () =>
    showMessageBeforeLobby({
      status: true,
      heading: 'APK Update',
      message: this.offeredVersion.whatsNew || `Version ${this.offeredVersion.versionName} is here.`,
      okayText: 'UPDATE',
      onOkay: () => this.updater.initUpdate(settings.versionFileUrl, getInstalledVersion()),
      ...(!this.offeredVersion.forceUpdate && { laterText: 'SKIP', onLater: this.postponeVersion }),
    })

  private postponeVersion = () => {
    postponedVersions.add(this.offeredVersion.versionName ?? '')
    this.onComplete()
  }

  private showProgress = (percent: number) =>
    showMessageBeforeLobby({
      status: true,
      heading: 'APK Update',
      message: `Download In Progress ${percent}%`,
      isWaiting: true,
    })

  private callBackUpdate = (update: UpdateStep) => {
    switch (update.step) {
      case 'onInstalledNonSystemApp':
        this.showProgress(0)
        return void this.updater.checkServerVersion()
      case 'needUpdate':
        return update.answer(true)
      case 'downloadApkProgress':
        return this.showProgress(update.percent)
      case 'onError':
        return this.showOffer()
      case 'notNeedUpdateApp':
        return this.closeMessageAndContinue()
      case 'downloadApkEnd':
        // Let the player continue after dismissing the installer, unless the update is mandatory.
        return this.offeredVersion.forceUpdate ? this.showOffer() : this.closeMessageAndContinue()
    }
  }

  private closeMessageAndContinue() {
    showMessageBeforeLobby({ status: false, message: '' })
    this.onComplete()
  }
}
