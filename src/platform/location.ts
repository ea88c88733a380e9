import * as Location from 'expo-location'

export type Position = { latitude: number; longitude: number }

/** Where the player is, after he has allowed it; null when he refuses or no position can be had in time. */
export async function currentPosition(timeoutMs = 15_000): Promise<Position | null> {
  let timer: ReturnType<typeof setTimeout> | undefined
  try {
    const { granted } = await Location.requestForegroundPermissionsAsync()
    if (!granted) return null
    const late = new Promise<null>((resolve) => {
      timer = setTimeout(() => resolve(null), timeoutMs)
    })
    const found = await Promise.race([Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.Balanced }), late])
    return found && { latitude: found.coords.latitude, longitude: found.coords.longitude }
  } catch {
    return null
  } finally {
    clearTimeout(timer)
  }
}
