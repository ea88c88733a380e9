import { View } from 'react-native'
import { styleOf } from '#poker/core/styleOf'
import { LobbyCategoriesStyle } from './LobbyCategoriesStyle'
import { MainCategory } from './MainCategory'
import { SubCategory, type SubCategoryProps } from './SubCategory'

/** What the list shows: a main category, one of its tabs, and at most one chip. */
export const LobbyCategories = (taps: SubCategoryProps) => (
  <View style={styleOf(LobbyCategoriesStyle, 'container')}>
    <MainCategory onItemTapped={taps.onItemTapped} />
    <SubCategory {...taps} />
  </View>
)
