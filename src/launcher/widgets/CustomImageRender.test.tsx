import { act, render } from '@testing-library/react'
import { version } from '#shared/version'
import { CustomImageRender } from './CustomImageRender'

/** Every picture that the browser was asked to fetch; a test lets it come or fail. */
const asked: { src: string; onload: () => void; onerror: () => void }[] = []
const BrowserImage = window.Image
beforeEach(() => {
  asked.length = 0
  window.Image = class {
    src = ''
    onload = () => {}
    onerror = () => {}
    constructor() {
      asked.push(this)
    }
    decode = () => Promise.resolve()
  } as unknown as typeof Image
})
afterEach(() => void (window.Image = BrowserImage))

const isShown = (container: HTMLElement) => container.querySelector('img[src="own.png"]') !== null

test("the app's own picture stands until the other has come, and stays if it never does", async () => {
  const onLoad = jest.fn()
  const picture = <CustomImageRender defaultImage={{ uri: 'own.png' }} uri="https://a/b.png" onLoad={onLoad} />
  const { container } = render(picture)
  expect(asked[0]?.src).toBe(`https://a/b.png?${version}`)
  expect(isShown(container)).toBe(true)
  await act(async () => asked[0]?.onload())
  expect(isShown(container)).toBe(false)
  expect(onLoad).toHaveBeenCalledTimes(1)

  const other = render(<CustomImageRender defaultImage={{ uri: 'own.png' }} uri="https://a/missing.png" />)
  await act(async () => asked.at(-1)?.onerror())
  expect(isShown(other.container)).toBe(true)
})
