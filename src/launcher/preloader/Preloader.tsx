import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { settings } from '#shared/settings'
import { useViewState } from '#shared/useViewState'
import { preloaderBackground } from '../core/BaseBgStyle'
import { changeBackground } from '../core/launcherBus'
import { StaticKey } from '../core/StaticKey'
import { platformFlow } from '../router/PlatformLayer'
import { loadPokerLayer } from '../router/PokerLayer'
import { agentFlow } from '../session/signInFlow'
import { ConnectionAlerter } from '../widgets/ConnectionAlerter'
import { useLoader } from '../widgets/loaderContext'
import { TryAgain } from '../widgets/TryAgain'
import { AppUpdate } from './AppUpdate'
import { CommonPreloader } from './CommonPreloader'
import { MaintenanceComponent } from './MaintenanceComponent'
import { PreloaderScreeen } from './PreloaderScreeen'
import { PreloaderController, type PreloaderCallbacks } from './PreloaderController'

const texts = StaticKey.LOCALE_DATA.PRELOADER_TEXTS

/** The start screen. It leads to the sign-in or the game, or shows why the app can't start. */
export function Preloader(callbacks: Omit<PreloaderCallbacks, 'fetchGame' | 'showTooltip'>) {
  const { showToolTip } = useLoader()
  const [preloader] = useState(
    () =>
      new PreloaderController(
        { ...callbacks, fetchGame: () => void loadPokerLayer(), showTooltip: showToolTip },
        settings.isAgent ? agentFlow : platformFlow,
      ),
  )
  // After a failed launch, the sign-in's background is still shown, so replace it.
  useEffect(() => changeBackground('', preloaderBackground), [])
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
          <View style={styles.belowImage}>
            <TryAgain isRetrying={view.isRetrying} onPress={preloader.load} />
          </View>
        </View>
      )
    case 'update':
      return (
        <View style={styles.fullScreen}>
          <AppUpdate {...view} onUpdateApk={(isAccepted) => void preloader.onUpdateApp(isAccepted)} />
        </View>
      )
    case 'loading':
    case 'startUp':
      return (
        <View style={styles.fullScreen}>
          <CommonPreloader
            statusText={view.kind === 'startUp' && view.isSigningIn ? texts.logginYouIn : texts.checkingAppUpdates}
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
  belowImage: { position: 'absolute', bottom: '8%', width: '100%', alignItems: 'center' },
})
