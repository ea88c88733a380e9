import { run } from './run'

const KEY = '-Pandroid.injected.signing'
/** The template's own key is everybody's, and whoever has the key can replace the installed app with its login. */
const BUILD = [
  './gradlew assembleRelease',
  `${KEY}.store.file=/path/to/your.keystore`,
  `${KEY}.store.password=...`,
  `${KEY}.key.alias=...`,
  `${KEY}.key.password=...`,
  '-PreactNativeArchitectures=armeabi-v7a,arm64-v8a',
].join(' \\\n  ')

async function main() {
  const made = await run('expo', ['prebuild', '--platform', 'android', '--no-install'], { EXPO_OFFLINE: '1', CI: '1' })
  if (!made) process.exit(1)
  console.log(`
android/ is ready.${process.env.ANDROID_HOME ? '' : ' The package needs JDK 17 and the Android SDK 36 (set ANDROID_HOME).'} Build it with:

cd android
${BUILD}

Keep the key: a package that is signed with another one can't replace an installed app.`)
}

void main()
