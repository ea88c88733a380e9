import { useState } from 'react'
import { Text, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { openSettingsWindow } from '#poker/desktop/OpenWindow'
import { tell } from '#poker/services/tell'
import { Pressable } from '#shared/views/Pressable'
import { Drawer } from '../../popups/Drawer'
import type { SharedPopupController } from '../host/SharedPopupController'
import type { Where } from '../host/sharedPopups'
import { SettingsMenuStyles } from './SettingsMenuStyles'
import { SettingsPopUp } from './SettingsPopUp'
import { showSettingsPopup } from './settingsRows'

/** The player's switches for one table. */
export function SettingsMenu({ host, at }: { host: SharedPopupController; at: Where }) {
  // Taken once: what the server says meanwhile shows at the next opening.
  const [rows] = useState(() => showSettingsPopup(at.table.boardModel))
  return (
    <Drawer
      label="Settings"
      from={400}
      style={styleOf(SettingsMenuStyles, 'panel')}
      closed={() => host.close('settings')}
    >
      {(close) => (
        <>
          <View style={styleOf(SettingsMenuStyles, 'header')}>
            <Text role="heading" style={styleOf(SettingsMenuStyles, 'headerText')}>
              Game Settings
            </Text>
          </View>
          {rows.length === 0 && <Text style={styleOf(SettingsMenuStyles, 'empty')}>No Data available</Text>}
          {rows.length > 0 && (
            <>
              <SettingsPopUp host={host} at={at} list={rows} onBackPress={close} />
              <Pressable
                role="button"
                onPress={() => {
                  close()
                  if (StaticKey.IS_DESKTOP_BROWSER) openSettingsWindow()
                  else tell('SHOW_GAME_COMMON_POPUP', StaticKey.GAME_POPUP_TYPE.SHOW_BETTING_OPTIONS, true, {})
                }}
                style={styleOf(SettingsMenuStyles, 'link')}
              >
                <Text style={styleOf(SettingsMenuStyles, 'linkText')}>Betting Options</Text>
              </Pressable>
            </>
          )}
        </>
      )}
    </Drawer>
  )
}
