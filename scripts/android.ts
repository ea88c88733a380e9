import { run } from './run'

const SIGNING_PROPERTY = '-Pandroid.injected.signing'
/**
 * The build command, which needs your own signing key. The key of the project template is public, so anyone could use
 * it to sign a fake update that reads the player's login.
 */
const BUILD_COMMAND = [
  './gradlew assembleRelease',
  `${SIGNING_PROPERTY}.store.file=/path/to/your.keystore`,
  `${SIGNING_PROPERTY}.store.password=...`,
  `${SIGNING_PROPERTY}.key.alias=...`,
  `${SIGNING_PROPERTY}.key.password=...`,
  '-PreactNativeArchitectures=armeabi-v7a,arm64-v8a',
].join(' \\\n  ')

async function main() {
  const isPrepared = await run('expo', ['prebuild', '--platform', 'android', '--no-install'], {
    EXPO_OFFLINE: '1',
    CI: '1',
  })
  if (!isPrepared) process.exit(1)
  console.log(`
android/ is ready.${process.env.ANDROID_HOME ? '' : ' Building needs JDK 17 and the Android SDK 36 (set ANDROID_HOME).'} Build the app with:

cd android
${BUILD_COMMAND}

Keep the key: Android installs an update only if it is signed with the same key.`)
}

void main()
