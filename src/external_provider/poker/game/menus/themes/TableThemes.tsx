import { useState } from 'react'
import { View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { Pressable } from '#shared/views/Pressable'
import { PopupButton } from '../../popups/PopupButton'
import { PopupSheet } from '../../popups/PopupSheet'
import { SegmentControl } from './SegmentControl'
import { TableThemePopupStyles } from './TableThemePopupStyles'
import { THEME_CHOICES } from './themeChoices'

type TableThemesProps = {
  /** Called with the preferences that the player has changed. */
  themeEngineChangeRequest: (chosen: Partial<ThemeEngineObject>) => void
}

/**
 * Lets the player choose the felt, card fronts and card backs for all tables. The tables change when the player taps
 * "Apply".
 */
export function TableThemes({ themeEngineChangeRequest }: TableThemesProps) {
  const [choice, setChoice] = useState<Partial<ThemeEngineObject>>({})
  const theme = { ...StaticKey.THEME_ENGINE_OBJECT, ...choice }
  const [tab, setTab] = useState(0)
  return (
    <PopupSheet title={StaticKey.LOCALE_DATA.gameHamburgerMenu.tableThemes}>
      <SegmentControl titles={THEME_CHOICES.map(({ title }) => title)} selectedIndex={tab} onIndexChanged={setTab} />
      {THEME_CHOICES.slice(tab, tab + 1).map(({ title, previewImages, event, getSelectedIndex, toPreferences }) => (
        <View key={title} role="radiogroup" aria-label={title} style={getLayoutStyle(TableThemePopupStyles, 'images')}>
          {previewImages.map((image, index) => (
            <Pressable
              key={index}
              role="radio"
              aria-label={`${title} ${index + 1}`}
              aria-checked={index === getSelectedIndex(theme)}
              onPress={() => {
                setChoice({ ...choice, ...toPreferences(index) })
                emitPokerEvent(event, index)
              }}
              style={[
                getLayoutStyle(TableThemePopupStyles, 'tile'),
                index === getSelectedIndex(theme) && getLayoutStyle(TableThemePopupStyles, 'tileSelected'),
              ]}
            >
              <CustomImageRender
                defaultImage={image}
                resizeMode={tab === 0 ? 'cover' : 'contain'}
                style={getLayoutStyle(TableThemePopupStyles, 'image')}
              />
            </Pressable>
          ))}
        </View>
      ))}
      <View style={getLayoutStyle(TableThemePopupStyles, 'footer')}>
        <PopupButton text="Apply" onPress={() => themeEngineChangeRequest(choice)} />
      </View>
    </PopupSheet>
  )
}
