import { useState } from 'react'
import { View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import type { ThemeEngineObject } from '#poker/core/ThemeEngineObject'
import { tell } from '#poker/services/tell'
import { Pressable } from '#shared/views/Pressable'
import { PopupButton } from '../../popups/PopupButton'
import { PopupSheet } from '../../popups/PopupSheet'
import { SegmentControl } from './SegmentControl'
import { TableThemePopupStyles } from './TableThemePopupStyles'
import { THEME_CHOICES } from './themeChoices'

type TableThemesProps = {
  /** Gets what was chosen, and nothing else. */
  themeEngineChangeRequest: (chosen: Partial<ThemeEngineObject>) => void
}

/** Felt, card fronts and card backs of all tables. The tables change once the choice is applied. */
export function TableThemes({ themeEngineChangeRequest }: TableThemesProps) {
  const [choice, setChoice] = useState<Partial<ThemeEngineObject>>({})
  const theme = { ...StaticKey.THEME_ENGINE_OBJECT, ...choice }
  const [tab, setTab] = useState(0)
  return (
    <PopupSheet title={StaticKey.LOCALE_DATA.gameHamburgerMenu.tableThemes}>
      <SegmentControl titles={THEME_CHOICES.map(({ title }) => title)} selectedIndex={tab} onIndexChanged={setTab} />
      {THEME_CHOICES.slice(tab, tab + 1).map(({ title, pictures, event, chosen, choose }) => (
        <View key={title} role="radiogroup" aria-label={title} style={styleOf(TableThemePopupStyles, 'pictures')}>
          {pictures.map((picture, index) => (
            <Pressable
              key={index}
              role="radio"
              aria-label={`${title} ${index + 1}`}
              aria-checked={index === chosen(theme)}
              onPress={() => {
                setChoice({ ...choice, ...choose(index) })
                tell(event, index)
              }}
              style={[
                styleOf(TableThemePopupStyles, 'tile'),
                index === chosen(theme) && styleOf(TableThemePopupStyles, 'tileChosen'),
              ]}
            >
              <CustomImageRender
                defaultImage={picture}
                resizeMode={tab === 0 ? 'cover' : 'contain'}
                style={styleOf(TableThemePopupStyles, 'picture')}
              />
            </Pressable>
          ))}
        </View>
      ))}
      <View style={styleOf(TableThemePopupStyles, 'footer')}>
        <PopupButton text="Apply" onPress={() => themeEngineChangeRequest(choice)} />
      </View>
    </PopupSheet>
  )
}
