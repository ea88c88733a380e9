import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { windows } from '#platform/windows'
import { closeOwnWindow } from '#poker/desktop/gameWindows'
import { useViewState } from '#shared/useViewState'
import { BaseBG } from './boot/BaseBG'
import { ChildEntry } from './entry/ChildEntry'
import { OrphanedWindow } from './overlays/OrphanedWindow'
import { ExternalPage } from './pages/ExternalPage'
import type { ExternalPageRecord } from './pages/ExternalWindowController'
import { SettingsWindow } from './pages/SettingsWindow'
import { MainSubScreen } from './switch/MainSubScreen'

/** The content of every desktop window except the lobby's. */
export function ChildWindow() {
  const [entry] = useState(() => new ChildEntry(windows.getModule()))
  const view = useViewState(entry.view)
  useEffect(() => entry.start(), [entry])
  if (view.kind === 'open')
    return (
      <MainSubScreen initialScreen={view.initialScreen}>
        {view.initialScreen.screenName === 'settings_lobby' && <SettingsWindow />}
        {view.initialScreen.screenName === 'external' && (
          <ExternalPage {...(view.record as ExternalPageRecord)} onBack={closeOwnWindow} />
        )}
      </MainSubScreen>
    )
  return (
    <View style={StyleSheet.absoluteFill}>
      <BaseBG />
      {view.kind === 'orphaned' && <OrphanedWindow />}
    </View>
  )
}
