import { act, render } from '@testing-library/react'
import { version } from '#shared/version'
import { CustomImageRender } from './CustomImageRender'

const byDefault = { uri: 'https://app.example/default.png' }

/** Images that the browser has requested. The test decides whether they load or fail. */
let requestedImages: HTMLImageElement[]
const finishLoading = (address: string, event: 'onload' | 'onerror') =>
  act(async () => {
    for (const image of requestedImages) if (image.src === address) image[event]?.(new Event('load'))
  })

beforeEach(() => {
  requestedImages = []
  window.Image = class {
    src = ''
    decode = () => Promise.resolve()
    constructor() {
      requestedImages.push(this as unknown as HTMLImageElement)
    }
  } as unknown as typeof Image
})

const getShownUrls = (container: HTMLElement) => [...container.querySelectorAll('img')].map((image) => image.src)

test('the default image is shown until the remote one has loaded, and again if the next one fails', async () => {
  const view = (uri: string) => <CustomImageRender defaultImage={byDefault} uri={uri} />
  const { container, rerender } = render(view('https://a.example/1.png?size=2'))
  expect(getShownUrls(container)).toContain(byDefault.uri)
  await finishLoading(`https://a.example/1.png?size=2?${version}`, 'onload')
  expect(getShownUrls(container)).toEqual([`https://a.example/1.png?size=2?${version}`])
  rerender(view('https://a.example/2.png'))
  await finishLoading(`https://a.example/1.png?size=2?${version}`, 'onload')
  expect(getShownUrls(container)).toContain(byDefault.uri)
  await finishLoading(`https://a.example/2.png?${version}`, 'onerror')
  expect(getShownUrls(container)).toContain(byDefault.uri)
})

test.each(['null', 'undefined', ' ', '7', undefined])('shows the default image if the URL is "%s"', (uri) => {
  const { container } = render(<CustomImageRender defaultImage={byDefault} uri={uri} />)
  expect(getShownUrls(container)).toEqual([byDefault.uri])
  expect(requestedImages).toEqual([])
})

test('renders nothing without an image', () => {
  expect(getShownUrls(render(<CustomImageRender defaultImage={{}} />).container)).toEqual([])
})
