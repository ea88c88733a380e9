/** On the phone the system moves views by itself; a browser has nobody else for it. */
export const USE_NATIVE_DRIVER = process.env.EXPO_OS !== 'web'
