import { useEffect, useState } from 'react'
import { Animated, Text, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { spring } from '#platform/motion'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { Pressable } from '#shared/views/Pressable'
import { TableThemePopupStyles } from './TableThemePopupStyles'

type SegmentControlProps = { titles: string[]; selectedIndex: number; onIndexChanged: (index: number) => void }

/** Tabs of equal width, with an animated highlight behind the selected one. */
export function SegmentControl({ titles, selectedIndex, onIndexChanged }: SegmentControlProps) {
  const [position] = useState(() => new Animated.Value(selectedIndex))
  const [width, setWidth] = useState(0)
  useEffect(() => {
    spring(position, { toValue: selectedIndex, damping: 20, stiffness: 150, mass: 0.5 }).start()
    return () => position.stopAnimation()
  }, [position, selectedIndex])

  const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [0, width / titles.length] })
  return (
    <View
      role="tablist"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={getLayoutStyle(TableThemePopupStyles, 'tabs')}
    >
      <AnimatedView
        style={[
          getLayoutStyle(TableThemePopupStyles, 'indicator'),
          { width: `${100 / titles.length}%`, transform: [{ translateX }] },
        ]}
      />
      {titles.map((title, index) => (
        <Pressable
          key={title}
          role="tab"
          aria-selected={index === selectedIndex}
          onPress={() => onIndexChanged(index)}
          style={getLayoutStyle(TableThemePopupStyles, 'tab')}
        >
          <Text style={getLayoutStyle(TableThemePopupStyles, index === selectedIndex ? 'tabTextActive' : 'tabText')}>
            {title}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}
