import { Text, View } from 'react-native'

export const Gallery = () => (
  <View style={{ flex: 1, justifyContent: 'center', alignItems: 'center' }}>
    <Text style={{ color: '#FFFFFF', fontFamily: 'Roboto-Medium', fontSize: 20 }}>Brenvale</Text>
  </View>
)
