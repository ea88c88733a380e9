import { run } from './run'

async function main() {
  const made = await run('expo', ['prebuild', '--platform', 'android', '--no-install'], { EXPO_OFFLINE: '1', CI: '1' })
  if (!made) process.exit(1)
  console.log(
    process.env.ANDROID_HOME
      ? 'android/ is ready: "cd android && ./gradlew assembleRelease" builds the APK.'
      : 'android/ is ready. The APK needs JDK 17 and the Android SDK 36 (set ANDROID_HOME), then: cd android && ./gradlew assembleRelease',
  )
}

void main()
