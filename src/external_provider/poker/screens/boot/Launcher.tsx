import { Asset } from 'expo-asset'
import { useEffect, useState } from 'react'
import { Image } from 'react-native'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PRELOADER } from '#poker/customer_build_config/images/PRELOADER'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { settings } from '#shared/settings'
import { APKUpdate } from './APKUpdate'
import { BaseBG } from './BaseBG'
import { checkForMaintenance } from './checkForMaintenance'
import { DownloadStatus, IMAGE_LIST_URL, PreLoader } from './PreLoader'

const { MAINTENANCE, APKUPDATE, PRELOADER: PREFETCH } = SCREEN_NAMES

/**
 * The first screen, which prefetches images and then opens the screen that connects to the lobby. For operators with
 * their own platform, it first checks for maintenance and updates again, because the launcher's check at app start may
 * be weeks old.
 */
export function Launcher() {
  const [step, setStep] = useState<string>(settings.isAgent ? PREFETCH : MAINTENANCE)
  useEffect(() => {
    let isCurrentStep = true
    const createStepHandler = (next: string) => () => isCurrentStep && setStep(next)
    if (step === MAINTENANCE) void checkForMaintenance(createStepHandler(APKUPDATE))
    else if (step === APKUPDATE) void new APKUpdate(createStepHandler(PREFETCH)).start()
    else return prefetchImagesAndContinue()
    return () => void (isCurrentStep = false)
  }, [step])
  return <BaseBG />
}

/**
 * Prefetches images, then opens the next screen. Returns a function that prevents the change of screen, but doesn't
 * stop the downloads.
 */
function prefetchImagesAndContinue() {
  void prefetchLoaderLogo()
  const preLoader = new PreLoader({
    assetJsonURL: IMAGE_LIST_URL,
    loadImage: (url) => Image.prefetch(url),
    cBFun: (status) => {
      if (status === DownloadStatus.COMPLETED)
        emitPokerEvent('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.PRELOADER })
    },
  })
  return preLoader.stopReporting
}

/**
 * Prefetches the logo of the "Reconnecting..." loader, because the logo can't be fetched once the connection is lost.
 */
async function prefetchLoaderLogo() {
  try {
    await Asset.loadAsync(PRELOADER.logo_title as number)
  } catch {
    // Ignore the error, because the loader also works without the logo.
  }
}
