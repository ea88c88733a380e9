import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { loadFonts } from './fonts'
import { Gallery } from './dev/Gallery'

/** Nothing is drawn before its letters are there: a late font would move every line. */
export function App() {
  const [ready, setReady] = useState(false)
  useEffect(() => {
    // Without our fonts the texts appear in the system's own.
    loadFonts()
      .catch(() => {})
      .finally(() => setReady(true))
  }, [])
  return <View style={{ flex: 1, backgroundColor: '#0D0913' }}>{ready && <Gallery />}</View>
}
