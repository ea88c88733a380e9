import { View } from 'react-native'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { LobbyCategoriesStyle } from './LobbyCategoriesStyle'
import { MainCategory } from './MainCategory'
import { SubCategory, type SubCategoryProps } from './SubCategory'

/** The controls for choosing what the lobby lists: a main category, one of its tabs, and at most one filter chip. */
export const LobbyCategories = (props: SubCategoryProps) => (
  <View style={getLayoutStyle(LobbyCategoriesStyle, 'container')}>
    <MainCategory onItemTapped={props.onItemTapped} />
    <SubCategory {...props} />
  </View>
)
