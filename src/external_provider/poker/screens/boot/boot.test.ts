import type { MessagePopup } from '#poker/core/PokerEvents'
import { StaticKey } from '#poker/core/StaticKey'
import { startPlatform } from '#poker/services/http/testing/startPlatform'
import { postponedVersions } from '#shared/ApkAutoupdate'
import { environment } from '#poker/core/environment'
import { settings } from '#shared/settings'
import { until } from '#shared/testing/until'
import { APKUpdate } from './APKUpdate'
import { checkForMaintenance } from './checkForMaintenance'
import { type Store, type StoreStatus, parseVersionCode } from './StoreInappUpdate'

let platform: Awaited<ReturnType<typeof startPlatform>>
let popup: MessagePopup | undefined
const shownMessages: string[] = []
beforeAll(async () => {
  platform = await startPlatform()
  StaticKey.GLOBAL_EMITTER.on('ShowMessage', (message) => {
    popup = message.status ? message : undefined
    if (popup) shownMessages.push(popup.message)
  })
})
afterAll(() => platform.close())
afterEach(() => {
  platform.reset()
  popup = undefined
  shownMessages.length = 0
})

describe('the maintenance check', () => {
  test('shows why the tables are closed, and continues after "Okay" once they are open', async () => {
    const onComplete = jest.fn()
    Object.assign(platform.maintenanceStatus, { status: 1, description: 'Back at noon' })
    await checkForMaintenance(onComplete)
    expect(popup?.message).toBe('Back at noon')
    expect(onComplete).not.toHaveBeenCalled()
    platform.reset()
    popup?.onOkay?.()
    await until(() => onComplete.mock.calls.length)
  })

  test('lets the player continue if the server does not respond', async () => {
    const { pokerApiUrl } = settings
    settings.pokerApiUrl = 'http://127.0.0.1:1'
    const onComplete = jest.fn()
    await checkForMaintenance(onComplete)
    settings.pokerApiUrl = pokerApiUrl
    expect(onComplete).toHaveBeenCalledTimes(1)
  })
})

describe('a new version', () => {
  const publishVersion = (fields = {}) =>
    Object.assign(platform.versionFile, {
      versionName: '9.1',
      whatsNew: 'Faster',
      apkUrl: 'http://a/b.apk',
      ...fields,
    })

  async function runUpdateCheck({ packageUri = 'NewApp.apk' as string | null } = {}) {
    const onComplete = jest.fn()
    const download = jest.fn(async (_url: string, _name: string, report: (progress: number) => void) => {
      report(0.42)
      return packageUri
    })
    await new APKUpdate(onComplete, { hasPackages: true, download, install: async () => true }).start()
    return { onComplete, download }
  }

  test('is downloaded and passed to the installer', async () => {
    publishVersion()
    const { onComplete, download } = await runUpdateCheck()
    expect(popup).toMatchObject({ message: 'Faster', okayText: 'UPDATE', laterText: 'SKIP' })
    popup?.onOkay?.()
    await until(() => onComplete.mock.calls.length)
    expect(download.mock.calls[0]?.[0]).toBe('http://a/b.apk')
    expect(shownMessages).toEqual(['Faster', 'Download In Progress 0%', 'Download In Progress 42%'])
    expect(popup).toBeUndefined()
  })

  test.each([
    ['whose download failed', {}, null],
    ['that is mandatory but was not installed', { forceUpdate: true }, 'NewApp.apk'],
    ['with an invalid download address', { apkUrl: 'file:///b.apk' }, 'NewApp.apk'],
  ])('%s is offered again', async (_case, file, packageUri) => {
    publishVersion(file)
    const { onComplete } = await runUpdateCheck({ packageUri })
    popup?.onOkay?.()
    await until(() => popup?.message === 'Faster' && shownMessages.length > 1)
    expect(onComplete).not.toHaveBeenCalled()
  })

  test('that was skipped is not offered again until the app restarts, unless it becomes mandatory', async () => {
    publishVersion()
    const { onComplete } = await runUpdateCheck()
    popup?.onLater?.()
    expect(onComplete).toHaveBeenCalledTimes(1)
    popup = undefined
    expect((await runUpdateCheck()).onComplete).toHaveBeenCalledTimes(1)
    publishVersion({ forceUpdate: true })
    expect((await runUpdateCheck()).onComplete).not.toHaveBeenCalled()
    expect(popup).not.toHaveProperty('laterText')
    postponedVersions.clear()
  })
})

describe('the app store', () => {
  beforeAll(() => void (environment.isPlayStoreUpdate = true))
  afterAll(() => void (environment.isPlayStoreUpdate = false))

  async function runStoreUpdate(overrides: Partial<Store>) {
    const onComplete = jest.fn()
    const startUpdate = jest.fn(async (_isImmediate: boolean) => {})
    let report: (status: StoreStatus) => void = () => {}
    const store: Store = {
      checkNeedsUpdate: async () => ({ shouldUpdate: true, other: { updatePriority: 5 } }),
      startUpdate,
      watchStatus(listener) {
        report = listener
        return () => {}
      },
      ...overrides,
    }
    await new APKUpdate(onComplete, undefined, store).start()
    return { onComplete, startUpdate, report: (status: StoreStatus['status']) => report({ status }) }
  }

  test.each([
    [5, true],
    [4, false],
  ])(
    'runs an update of priority %i as an immediate update: %s, and the player waits until it ends',
    async (updatePriority, isImmediate) => {
      const checkNeedsUpdate = async () => ({ shouldUpdate: true, other: { updatePriority } })
      const { onComplete, startUpdate, report } = await runStoreUpdate({ checkNeedsUpdate })
      expect(startUpdate).toHaveBeenCalledWith(isImmediate)
      report('downloading')
      expect(onComplete).not.toHaveBeenCalled()
      report('cancelled')
      expect(onComplete).toHaveBeenCalledTimes(1)
    },
  )

  test('lets the player continue after the download, or after 10 seconds without a report', async () => {
    jest.useFakeTimers()
    const [fetched, silent] = [await runStoreUpdate({}), await runStoreUpdate({})]
    fetched.report('downloaded')
    expect(fetched.onComplete).toHaveBeenCalledTimes(1)
    jest.advanceTimersByTime(9000)
    silent.report('downloading')
    jest.advanceTimersByTime(9000)
    expect(silent.onComplete).not.toHaveBeenCalled()
    jest.advanceTimersByTime(1000)
    expect(silent.onComplete).toHaveBeenCalledTimes(1)
    jest.useRealTimers()
  })

  test.each<[string, Partial<Store>]>([
    ['has no update', { checkNeedsUpdate: async () => ({ shouldUpdate: false }) }],
    ['fails', { checkNeedsUpdate: () => Promise.reject(new Error('no store')) }],
    ['cannot start the update', { startUpdate: () => Promise.reject(new Error('busy')) }],
  ])('lets the player continue if it %s', async (_case, overrides) => {
    expect((await runStoreUpdate(overrides)).onComplete).toHaveBeenCalledTimes(1)
  })

  test('encodes a version in one number: 10203 is 1.2.3', () => {
    expect(['10203', '99'].map(parseVersionCode)).toEqual(['1.2.3', '0.0.99'])
  })
})
