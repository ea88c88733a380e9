import { act, render } from '@testing-library/react'
import { version } from '#shared/version'
import { CustomImageRender } from './CustomImageRender'

/** The images that the app has requested. Each test decides whether they load or fail. */
const requestedImages: { src: string; onload: () => void; onerror: () => void }[] = []
const BrowserImage = window.Image
beforeEach(() => {
  requestedImages.length = 0
  window.Image = class {
    src = ''
    onload = () => {}
    onerror = () => {}
    constructor() {
      requestedImages.push(this)
    }
    decode = () => Promise.resolve()
  } as unknown as typeof Image
})
afterEach(() => void (window.Image = BrowserImage))

const isShown = (container: HTMLElement) => container.querySelector('img[src="own.png"]') !== null

test("shows the app's own image until the remote one has loaded, and keeps it if that fails", async () => {
  const onLoad = jest.fn()
  const image = <CustomImageRender defaultImage={{ uri: 'own.png' }} uri="https://a/b.png" onLoad={onLoad} />
  const { container } = render(image)
  expect(requestedImages[0]?.src).toBe(`https://a/b.png?${version}`)
  expect(isShown(container)).toBe(true)
  await act(async () => requestedImages[0]?.onload())
  expect(isShown(container)).toBe(false)
  expect(onLoad).toHaveBeenCalledTimes(1)

  const other = render(<CustomImageRender defaultImage={{ uri: 'own.png' }} uri="https://a/missing.png" />)
  await act(async () => requestedImages.at(-1)?.onerror())
  expect(isShown(other.container)).toBe(true)
})
