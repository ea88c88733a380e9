import { device } from '#platform/device'
import { environment } from '#poker/core/environment'
import {
  ApkAutoupdate,
  type Packages,
  putOffVersions,
  readVersionFile,
  type UpdateStep,
  type VersionFile,
} from '#shared/ApkAutoupdate'
import { isNewerVersion } from '#shared/isNewerVersion'
import { settings } from '#shared/settings'
import { tellAtDoor } from './tellAtDoor'
import { type Store, StoreInappUpdate, UPDATE_COMPLETED } from './StoreInappUpdate'

const installedVersion = () => device.appVersion ?? environment.packVersion

/** Offers a newer version at the door of the tables. Whoever has put it off since the start is not asked again. */
export class APKUpdate {
  private offer: VersionFile = {}
  private updater: ApkAutoupdate
  constructor(
    private onComplete: () => void,
    packages?: Packages,
    private store?: Store,
  ) {
    this.updater = new ApkAutoupdate(this.callBackUpdate, packages)
  }

  start = () => (environment.isPlayStoreUpdate ? this.askStore() : this.askVersionFile())

  private async askVersionFile() {
    // Without the file nothing is offered.
    this.offer = await readVersionFile(settings.versionFileUrl).catch(() => ({}))
    const { versionName = '', forceUpdate } = this.offer
    const isKnown = device.isRenewed || (!forceUpdate && putOffVersions.has(versionName))
    if (isKnown || !isNewerVersion(versionName, installedVersion())) this.onComplete()
    else this.showOffer()
  }

  private async askStore() {
    const update = new StoreInappUpdate(this.store)
    const answer = await update.isCheckUpdate(installedVersion())
    if (answer.status !== 1) return this.onComplete()
    update.once(UPDATE_COMPLETED, this.onComplete)
    await update.updateLatestPack(answer.resultObject)
  }

  private showOffer = () =>
    tellAtDoor({
      status: true,
      heading: 'APK Update',
      message: this.offer.whatsNew || `Version ${this.offer.versionName} is here.`,
      okayText: 'UPDATE',
      onOkay: () => this.updater.initUpdate(settings.versionFileUrl, installedVersion()),
      ...(!this.offer.forceUpdate && { laterText: 'SKIP', onLater: this.putOff }),
    })

  private putOff = () => {
    putOffVersions.add(this.offer.versionName ?? '')
    this.onComplete()
  }

  private showProgress = (percent: number) =>
    tellAtDoor({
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
        return this.close()
      case 'downloadApkEnd':
        // Whoever has sent the installer away may go on, unless he needs the new version.
        return this.offer.forceUpdate ? this.showOffer() : this.close()
    }
  }

  private close() {
    tellAtDoor({ status: false, message: '' })
    this.onComplete()
  }
}
