import { StyleSheet, View } from 'react-native'
import { environment } from '#poker/core/environment'
import { MultiTableSwipeDebugger } from './MultiTableSwipeDebugger'
import { SingleTableDevDebugger } from './SingleTableDevDebugger'

/** Developer tools, shown above the tables. */
export const GameTableDebugger = () => (
  <View style={styles.cover}>
    <View style={styles.tools}>
      {environment.singleTableDevDebugger && <SingleTableDevDebugger />}
      {environment.multiTableSwipeDebugger && <MultiTableSwipeDebugger />}
    </View>
  </View>
)

const styles = StyleSheet.create({
  cover: { position: 'absolute', width: '100%', height: '100%', alignItems: 'center', pointerEvents: 'box-none' },
  tools: { width: '80%', height: '100%', pointerEvents: 'box-none' },
})
