import { useEffect, useState } from 'react'
import { Animated, Text, View } from 'react-native'
import { AnimatedView } from '#platform/animatedView'
import { spring } from '#platform/motion'
import { styleOf } from '#poker/core/styleOf'
import { Pressable } from '#shared/views/Pressable'
import { TableThemePopupStyles } from './TableThemePopupStyles'

type SegmentControlProps = { titles: string[]; selectedIndex: number; onIndexChanged: (index: number) => void }

/** Tabs of equal width; the light behind the chosen one springs to it. */
export function SegmentControl({ titles, selectedIndex, onIndexChanged }: SegmentControlProps) {
  const [place] = useState(() => new Animated.Value(selectedIndex))
  const [width, setWidth] = useState(0)
  useEffect(() => {
    spring(place, { toValue: selectedIndex, damping: 20, stiffness: 150, mass: 0.5 }).start()
    return () => place.stopAnimation()
  }, [place, selectedIndex])

  const translateX = place.interpolate({ inputRange: [0, 1], outputRange: [0, width / titles.length] })
  return (
    <View
      role="tablist"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={styleOf(TableThemePopupStyles, 'tabs')}
    >
      <AnimatedView
        style={[
          styleOf(TableThemePopupStyles, 'indicator'),
          { width: `${100 / titles.length}%`, transform: [{ translateX }] },
        ]}
      />
      {titles.map((title, index) => (
        <Pressable
          key={title}
          role="tab"
          aria-selected={index === selectedIndex}
          onPress={() => onIndexChanged(index)}
          style={styleOf(TableThemePopupStyles, 'tab')}
        >
          <Text style={styleOf(TableThemePopupStyles, index === selectedIndex ? 'tabTextActive' : 'tabText')}>
            {title}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}
