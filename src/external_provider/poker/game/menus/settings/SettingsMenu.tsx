import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { openSettingsWindow } from '#poker/desktop/OpenWindow'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { Pressable } from '#shared/views/Pressable'
import { Drawer } from '../../popups/Drawer'
import type { SharedPopupController } from '../host/SharedPopupController'
import type { PopupTable } from '../host/sharedPopups'
import { SettingsMenuStyles } from './SettingsMenuStyles'
import { SettingsPopUp } from './SettingsPopUp'
import { showSettingsPopup } from './settingsRows'

/** The settings drawer of a table. */
export function SettingsMenu({ host, popupTable }: { host: SharedPopupController; popupTable: PopupTable }) {
  // Read the settings only once. Later changes from the server appear when the drawer is opened again.
  const [rows] = useState(() => showSettingsPopup(popupTable.table.boardModel))
  return (
    <Drawer
      label="Settings"
      slideOffset={400}
      style={getLayoutStyle(SettingsMenuStyles, 'panel')}
      onClosed={() => host.close('settings')}
    >
      {(close) => (
        <>
          <View style={getLayoutStyle(SettingsMenuStyles, 'header')}>
            <Text role="heading" style={getLayoutStyle(SettingsMenuStyles, 'headerText')}>
              Game Settings
            </Text>
          </View>
          {rows.length === 0 && <Text style={getLayoutStyle(SettingsMenuStyles, 'empty')}>No Data available</Text>}
          {rows.length > 0 && (
            <>
              <ScrollView>
                <SettingsPopUp host={host} popupTable={popupTable} list={rows} onBackPress={close} />
              </ScrollView>
              <Pressable
                role="button"
                onPress={() => {
                  close()
                  if (StaticKey.IS_DESKTOP_BROWSER) openSettingsWindow()
                  else
                    emitPokerEvent('SHOW_GAME_COMMON_POPUP', StaticKey.GAME_POPUP_TYPE.SHOW_BETTING_OPTIONS, true, {})
                }}
                style={getLayoutStyle(SettingsMenuStyles, 'link')}
              >
                <Text style={getLayoutStyle(SettingsMenuStyles, 'linkText')}>Betting Options</Text>
              </Pressable>
            </>
          )}
        </>
      )}
    </Drawer>
  )
}
