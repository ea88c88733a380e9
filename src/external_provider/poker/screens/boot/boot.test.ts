import { StaticKey } from '#poker/core/StaticKey'
import { startPlatform } from '#poker/services/http/testing/startPlatform'
import { putOffVersions } from '#shared/ApkAutoupdate'
import { environment } from '#poker/core/environment'
import type { MessagePopup } from '#poker/services/tell'
import { settings } from '#shared/settings'
import { until } from '#shared/testing/until'
import { APKUpdate } from './APKUpdate'
import { checkHouse } from './checkHouse'
import { type Store, type StoreStatus, versionNameOf } from './StoreInappUpdate'

let platform: Awaited<ReturnType<typeof startPlatform>>
let popup: MessagePopup | undefined
const shown: string[] = []
beforeAll(async () => {
  platform = await startPlatform()
  StaticKey.GLOBAL_EMITTER.on('ShowMessage', (message: MessagePopup) => {
    popup = message.status ? message : undefined
    if (popup) shown.push(popup.message)
  })
})
afterAll(() => platform.close())
afterEach(() => {
  platform.reset()
  popup = undefined
  shown.length = 0
})

describe('the house', () => {
  test('that is closed says why, and lets in who asks again once it is open', async () => {
    const onComplete = jest.fn()
    Object.assign(platform.tableNews, { status: 1, description: 'Back at noon' })
    await checkHouse(onComplete)
    expect(popup?.message).toBe('Back at noon')
    expect(onComplete).not.toHaveBeenCalled()
    platform.reset()
    popup?.onOkay?.()
    await until(() => onComplete.mock.calls.length)
  })

  test('that says nothing holds nobody', async () => {
    const { pokerApiUrl } = settings
    settings.pokerApiUrl = 'http://127.0.0.1:1'
    const onComplete = jest.fn()
    await checkHouse(onComplete)
    settings.pokerApiUrl = pokerApiUrl
    expect(onComplete).toHaveBeenCalledTimes(1)
  })
})

describe('a new version', () => {
  const offer = (more = {}) =>
    Object.assign(platform.versionFile, { versionName: '9.1', whatsNew: 'Faster', apkUrl: 'http://a/b.apk', ...more })

  async function arrive({ place = 'NewApp.apk' as string | null } = {}) {
    const onComplete = jest.fn()
    const download = jest.fn(async (_url: string, _name: string, report: (share: number) => void) => {
      report(0.42)
      return place
    })
    await new APKUpdate(onComplete, { hasPackages: true, download, install: async () => true }).start()
    return { onComplete, download }
  }

  test('is fetched and handed to the installer', async () => {
    offer()
    const { onComplete, download } = await arrive()
    expect(popup).toMatchObject({ message: 'Faster', okayText: 'UPDATE', laterText: 'SKIP' })
    popup?.onOkay?.()
    await until(() => onComplete.mock.calls.length)
    expect(download.mock.calls[0]?.[0]).toBe('http://a/b.apk')
    expect(shown).toEqual(['Faster', 'Download In Progress 0%', 'Download In Progress 42%'])
    expect(popup).toBeUndefined()
  })

  test.each([
    ['that never came', {}, null],
    ['that the player needs and has not installed', { forceUpdate: true }, 'NewApp.apk'],
    ['from an address that is none', { apkUrl: 'file:///b.apk' }, 'NewApp.apk'],
  ])('%s is offered again', async (_which, file, place) => {
    offer(file)
    const { onComplete } = await arrive({ place })
    popup?.onOkay?.()
    await until(() => popup?.message === 'Faster' && shown.length > 1)
    expect(onComplete).not.toHaveBeenCalled()
  })

  test('that was put off is not offered again before the next start, unless it is needed', async () => {
    offer()
    const { onComplete } = await arrive()
    popup?.onLater?.()
    expect(onComplete).toHaveBeenCalledTimes(1)
    popup = undefined
    expect((await arrive()).onComplete).toHaveBeenCalledTimes(1)
    offer({ forceUpdate: true })
    expect((await arrive()).onComplete).not.toHaveBeenCalled()
    expect(popup).not.toHaveProperty('laterText')
    putOffVersions.clear()
  })
})

describe('a store', () => {
  beforeAll(() => void (environment.isPlayStoreUpdate = true))
  afterAll(() => void (environment.isPlayStoreUpdate = false))

  async function updateFrom(more: Partial<Store>) {
    const onComplete = jest.fn()
    const startUpdate = jest.fn(async (_isImmediate: boolean) => {})
    let report: (status: StoreStatus) => void = () => {}
    const store: Store = {
      checkNeedsUpdate: async () => ({ shouldUpdate: true, other: { updatePriority: 5 } }),
      startUpdate,
      watch(listener) {
        report = listener
        return () => {}
      },
      ...more,
    }
    await new APKUpdate(onComplete, undefined, store).start()
    return { onComplete, startUpdate, report: (status: StoreStatus['status']) => report({ status }) }
  }

  test.each([
    [5, true],
    [4, false],
  ])(
    'runs an update of priority %i at once: %s, and the player waits for its end',
    async (updatePriority, isImmediate) => {
      const checkNeedsUpdate = async () => ({ shouldUpdate: true, other: { updatePriority } })
      const { onComplete, startUpdate, report } = await updateFrom({ checkNeedsUpdate })
      expect(startUpdate).toHaveBeenCalledWith(isImmediate)
      report('downloading')
      expect(onComplete).not.toHaveBeenCalled()
      report('cancelled')
      expect(onComplete).toHaveBeenCalledTimes(1)
    },
  )

  test('that has the update on the phone, or falls silent, holds nobody', async () => {
    jest.useFakeTimers()
    const [fetched, silent] = [await updateFrom({}), await updateFrom({})]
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
    ['has nothing new', { checkNeedsUpdate: async () => ({ shouldUpdate: false }) }],
    ['fails', { checkNeedsUpdate: () => Promise.reject(new Error('no store')) }],
    ['cannot start', { startUpdate: () => Promise.reject(new Error('busy')) }],
  ])('that %s holds nobody', async (_how, more) => {
    jest.spyOn(console, 'warn').mockImplementation()
    expect((await updateFrom(more)).onComplete).toHaveBeenCalledTimes(1)
  })

  test('names its versions by one number', () => {
    expect(['10203', '99'].map(versionNameOf)).toEqual(['1.2.3', '0.0.99'])
  })
})
