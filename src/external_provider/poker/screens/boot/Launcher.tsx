import { Asset } from 'expo-asset'
import { useEffect, useState } from 'react'
import { Image } from 'react-native'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PRELOADER } from '#poker/customer_build_config/images/PRELOADER'
import { tell } from '#poker/services/tell'
import { settings } from '#shared/settings'
import { APKUpdate } from './APKUpdate'
import { BaseBG } from './BaseBG'
import { checkHouse } from './checkHouse'
import { DownloadStatus, PreLoader } from './PreLoader'

const { MAINTENANCE, APKUPDATE, PRELOADER: LAST } = SCREEN_NAMES

/**
 * The first screen: the pictures are fetched, then the player is asked for. An operator's own platform is asked before
 * whether it is open and what is new: the launcher has done so at the start, which may be weeks ago.
 */
export function Launcher() {
  const [step, setStep] = useState<string>(settings.isAgent ? LAST : MAINTENANCE)
  useEffect(() => {
    let isHere = true
    const goTo = (next: string) => () => isHere && setStep(next)
    if (step === MAINTENANCE) void checkHouse(goTo(APKUPDATE))
    else if (step === APKUPDATE) void new APKUpdate(goTo(LAST)).start()
    else return fetchPictures()
    return () => void (isHere = false)
  }, [step])
  return <BaseBG />
}

/** Gives the function that ends it. */
function fetchPictures() {
  void fetchLogo()
  const preLoader = new PreLoader({
    assetJsonURL: 'assetConfig.json',
    loadImage: (url) => Image.prefetch(url),
    cBFun: (status) => {
      if (status === DownloadStatus.COMPLETED) tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.PRELOADER })
    },
  })
  return preLoader.stop
}

/** "Reconnecting..." stands under this logo, and then it could not be fetched any more. */
async function fetchLogo() {
  try {
    await Asset.loadAsync(PRELOADER.logo_title as number)
  } catch {
    // The words are there without it.
  }
}
