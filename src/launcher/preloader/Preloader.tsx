import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { settings } from '#shared/settings'
import { useViewState } from '#shared/useViewState'
import { startBg } from '../core/BaseBgStyle'
import { changeBg } from '../core/launcherBus'
import { StaticKey } from '../core/StaticKey'
import { platformRoad } from '../router/PlatformLayer'
import { fetchPokerLayer } from '../router/PokerLayer'
import { agentRoad } from '../session/roads'
import { ConnectionAlerter } from '../widgets/ConnectionAlerter'
import { useLoader } from '../widgets/loaderContext'
import { TryAgain } from '../widgets/TryAgain'
import { AppUpdate } from './AppUpdate'
import { CommonPreloader } from './CommonPreloader'
import { MaintenanceComponent } from './MaintenanceComponent'
import { PreloaderScreeen } from './PreloaderScreeen'
import { PreloaderController, type PreloaderPorts } from './PreloaderController'

const texts = StaticKey.LOCALE_DATA.PRELOADER_TEXTS

/** The first screen: it ends in the sign-in, in the game or in a reason why neither can be had. */
export function Preloader(ways: Pick<PreloaderPorts, 'changeToMainScreen' | 'prepareSignIn'>) {
  const { showToolTip } = useLoader()
  const [preloader] = useState(
    () =>
      new PreloaderController(
        { ...ways, fetchGame: () => void fetchPokerLayer(), showTooltip: showToolTip },
        settings.isAgent ? agentRoad : platformRoad,
      ),
  )
  // After a launch that has failed he starts anew, with the sign-in's picture still there.
  useEffect(() => changeBg('', startBg), [])
  useEffect(() => void preloader.load(), [preloader])
  const view = useViewState(preloader.view)

  switch (view.kind) {
    case 'configError':
    case 'clientConfigError':
      return (
        <View style={styles.fullScreen}>
          <ConnectionAlerter
            text={view.kind === 'configError' ? texts.configLoadError : texts.clientConfigError}
            showLoader={false}
          >
            <TryAgain isRetrying={view.isRetrying} onPress={preloader.load} />
          </ConnectionAlerter>
        </View>
      )
    case 'maintenance':
      return (
        <View style={styles.fullScreen}>
          <MaintenanceComponent />
          <View style={styles.belowPicture}>
            <TryAgain isRetrying={view.isRetrying} onPress={preloader.load} />
          </View>
        </View>
      )
    case 'update':
      return (
        <View style={styles.fullScreen}>
          <AppUpdate {...view} onUpdateApk={(now) => void preloader.onUpdateApp(now)} />
        </View>
      )
    // On the phone the splash screen still lies over the first of the two.
    case 'loading':
    case 'startUp':
      return (
        <View style={styles.fullScreen}>
          <CommonPreloader
            news={view.kind === 'startUp' && view.isSigningIn ? texts.logginYouIn : texts.checkingAppUpdates}
            appStatusProgress={view.kind === 'startUp' ? view.appStatusProgress : 0}
            onProgressCompleted={preloader.onProgressCompleted}
          >
            {view.kind === 'startUp' && <PreloaderScreeen onLoadingCompleted={preloader.onPreLoaderCompleted} />}
          </CommonPreloader>
        </View>
      )
  }
}

const styles = StyleSheet.create({
  fullScreen: StyleSheet.absoluteFill,
  belowPicture: { position: 'absolute', bottom: '8%', width: '100%', alignItems: 'center' },
})
