import { useKeepAwake } from 'expo-keep-awake'

/** Keeps the phone awake while mounted, so that players don't miss their turn. */
export const useKeepScreenOn = () => useKeepAwake(undefined, { suppressDeactivateWarnings: true })
