import { useEffect } from 'react'
import { Image } from 'react-native'
import { SCREEN_NAMES } from '#poker/core/PokerEnums'
import { tell } from '#poker/services/lobby/events'
import { BaseBG } from './BaseBG'
import { DownloadStatus, PreLoader } from './PreLoader'

/** The first screen: the pictures are fetched, then the player is asked for. */
export function Launcher() {
  useEffect(() => {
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
