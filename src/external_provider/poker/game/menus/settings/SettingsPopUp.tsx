import { Text, View } from 'react-native'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import type { TableSetting } from '#poker/services/table/board/tableInfo'
import { CustomToggle } from '../CustomToggle'
import type { SharedPopupController } from '../host/SharedPopupController'
import type { PopupTable } from '../host/sharedPopups'
import { menuPressed } from './menuPressed'
import { SettingsMenuStyles } from './SettingsMenuStyles'

type SettingsPopUpProps = {
  host: SharedPopupController
  popupTable: PopupTable
  list: TableSetting[]
  onBackPress: () => void
}

/** One row with a switch for each setting that the table offers. */
export function SettingsPopUp({ host, popupTable, list, onBackPress }: SettingsPopUpProps) {
  const { sitOut } = StaticKey.LOCALE_DATA.gameSettingsList
  return list
    .filter(({ status }) => status)
    .map((row) => {
      const isSitOut = row.title === sitOut
      const active = isSitOut ? popupTable.table.boardModel.sitoutStatus : !!row.active
      return (
        <View key={row.id} style={getLayoutStyle(SettingsMenuStyles, 'row')}>
          <Text
            style={[
              getLayoutStyle(SettingsMenuStyles, 'title'),
              !row.enabled && getLayoutStyle(SettingsMenuStyles, 'disabled'),
            ]}
          >
            {row.title}
          </Text>
          <View style={getLayoutStyle(SettingsMenuStyles, 'switch')}>
            <CustomToggle
              item={row}
              accessibilityLabel={row.title}
              width="100%"
              fontSize={8.645318494}
              toggleButtonStatus={{ active, enabled: isSitOut || row.enabled }}
              toggleCallback={(value, item) => menuPressed(host, popupTable, value, item, onBackPress)}
            />
          </View>
        </View>
      )
    })
}
