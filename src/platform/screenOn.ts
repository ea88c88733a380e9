import { useKeepAwake } from 'expo-keep-awake'

/** The phone doesn't go to sleep while this is drawn; asleep, it would let the player's turn pass. */
export const useScreenOn = () => useKeepAwake(undefined, { suppressDeactivateWarnings: true })
