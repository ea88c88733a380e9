import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { openSettingsWindow } from '#poker/desktop/OpenWindow'
import { tell } from '#poker/services/tell'
import { Drawer } from '../Drawer'
import type { SharedPopupController } from '../host/SharedPopupController'
import { SettingsMenuStyles } from './SettingsMenuStyles'
import { SettingsPopUp } from './SettingsPopUp'
import { showSettingsPopup } from './settingsRows'

/** The player's switches for one table. */
export function SettingsMenu({ host, table }: { host: SharedPopupController; table: GameDataService }) {
  // Taken once: what the server says meanwhile shows at the next opening.
  const [rows] = useState(() => showSettingsPopup(table.boardModel))
  return (
    <Drawer label="Settings" from={400} style={styleOf(SettingsMenuStyles, 'panel')} closed={host.closeSettingsMenu}>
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
              <SettingsPopUp host={host} list={rows} onBackPress={close} />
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
