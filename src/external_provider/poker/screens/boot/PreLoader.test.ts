import { PreLoader } from './PreLoader'

let list: unknown
const settle = async () => {
  for (let turn = 0; turn < 10; turn++) await Promise.resolve()
}

async function load(loadImage: (url: string) => Promise<unknown>) {
  const reports: string[] = []
  const preLoader = new PreLoader({
    assetJsonURL: 'assetConfig.json',
    loadImage,
    cBFun: (status, percentage) => reports.push(`${status} ${percentage ?? ''}`.trim()),
  })
  await settle()
  return { reports, preLoader }
}
const images = (...urls: string[]) => ({ imageList: urls.map((url) => ({ url })) })

beforeEach(() => {
  jest.useFakeTimers()
  Object.assign(globalThis, { location: {}, fetch: async () => ({ json: async () => list }) })
})

test('three pictures load in three steps; one that fails counts as done', async () => {
  list = images('a', 'b', 'c')
  const { reports } = await load(async (url) => url === 'b' && Promise.reject(new Error('missing')))
  expect(reports.sort()).toEqual(['Completed 100', 'Failed', 'Progress 100', 'Progress 33', 'Progress 66'])
})

test.each([[null], [[]], [{ imageList: [] }], [{}], ['text'], [{ imageList: 3 }]])(
  'the list %j has nothing to wait for',
  async (unusable) => {
    list = unusable
    const { reports } = await load(async () => {})
    expect(reports).toEqual(['Completed 100'])
  },
)

test('a picture that never comes holds nobody up, and whoever has left hears nothing', async () => {
  list = images('a')
  const stuck = await load(() => new Promise(() => {}))
  const left = await load(() => new Promise(() => {}))
  left.preLoader.stop()
  jest.advanceTimersByTime(10_000)
  expect([stuck.reports, left.reports]).toEqual([['Completed 100'], []])
})
