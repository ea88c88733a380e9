import { PreLoader, prefetchImageList } from './PreLoader'

let imageListResponse: unknown
const flushPromises = async () => {
  for (let turn = 0; turn < 10; turn++) await Promise.resolve()
}

async function startPreLoader(loadImage: (url: string) => Promise<unknown>) {
  const reports: string[] = []
  const preLoader = new PreLoader({
    assetJsonURL: 'assetConfig.json',
    loadImage,
    cBFun: (status, percentage) => reports.push(`${status} ${percentage ?? ''}`.trim()),
  })
  await flushPromises()
  return { reports, preLoader }
}
const createImageList = (...urls: string[]) => ({ imageList: urls.map((url) => ({ url })) })

beforeEach(() => {
  jest.useFakeTimers()
  Object.assign(globalThis, { location: {}, fetch: async () => ({ json: async () => imageListResponse }) })
})

test('the image preloader reports progress after each image and counts a failed image as done', async () => {
  imageListResponse = createImageList('a', 'b', 'c')
  const { reports } = await startPreLoader(async (url) => url === 'b' && Promise.reject(new Error('missing')))
  expect(reports.sort()).toEqual(['Completed 100', 'Failed', 'Progress 100', 'Progress 33', 'Progress 66'])
})

test.each([[null], [[]], [{ imageList: [] }], [{}], ['text'], [{ imageList: 3 }]])(
  'the image preloader completes immediately if the image list is %j',
  async (unusable) => {
    imageListResponse = unusable
    const { reports } = await startPreLoader(async () => {})
    expect(reports).toEqual(['Completed 100'])
  },
)

test('the image preloader completes after 10 seconds if an image hangs, and reports nothing once stopped', async () => {
  imageListResponse = createImageList('a')
  const hanging = await startPreLoader(() => new Promise(() => {}))
  const stopped = await startPreLoader(() => new Promise(() => {}))
  stopped.preLoader.stopReporting()
  jest.advanceTimersByTime(10_000)
  expect([hanging.reports, stopped.reports]).toEqual([['Completed 100'], []])
})

test('the image preloader does not wait for a list that was requested in advance', async () => {
  imageListResponse = createImageList('a')
  prefetchImageList()
  Object.assign(globalThis, { fetch: () => new Promise(() => {}) })
  const { reports } = await startPreLoader(async () => {})
  expect(reports).toEqual(['Progress 100', 'Completed 100'])
})
