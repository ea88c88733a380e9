import { Asset } from 'expo-asset'
import { useEffect } from 'react'
import { Image } from 'react-native'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { PRELOADER } from '#poker/customer_build_config/images/PRELOADER'
import { tell } from '#poker/services/tell'
import { BaseBG } from './BaseBG'
import { DownloadStatus, PreLoader } from './PreLoader'

/** The first screen: the pictures are fetched, then the player is asked for. */
export function Launcher() {
  useEffect(() => {
    void fetchLogo()
    const preLoader = new PreLoader({
      assetJsonURL: 'assetConfig.json',
      loadImage: (url) => Image.prefetch(url),
      cBFun: (status) => {
        if (status === DownloadStatus.COMPLETED) tell('CHANGE_SCREEN_EVENT', { screenName: SCREEN_NAMES.PRELOADER })
      },
    })
    return preLoader.stop
  }, [])
  return <BaseBG />
}

/** "Reconnecting..." stands under this logo, and then it could not be fetched any more. */
async function fetchLogo() {
  try {
    await Asset.loadAsync(PRELOADER.logo_title as number)
  } catch {
    // The words are there without it.
  }
}
