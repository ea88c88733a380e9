import { act, render } from '@testing-library/react'
import { version } from '#shared/version'
import { CustomImageRender } from './CustomImageRender'

const byDefault = { uri: 'https://app.example/default.png' }

/** Pictures that the browser is asked for; the test lets them arrive or fail. */
let asked: HTMLImageElement[]
const answer = (address: string, event: 'onload' | 'onerror') =>
  act(async () => {
    for (const image of asked) if (image.src === address) image[event]?.(new Event('load'))
  })

beforeEach(() => {
  asked = []
  window.Image = class {
    src = ''
    decode = () => Promise.resolve()
    constructor() {
      asked.push(this as unknown as HTMLImageElement)
    }
  } as unknown as typeof Image
})

const shown = (container: HTMLElement) => [...container.querySelectorAll('img')].map((image) => image.src)

test('the default picture stays until the remote one is there, and comes back when the next one fails', async () => {
  const view = (uri: string) => <CustomImageRender defaultImage={byDefault} uri={uri} />
  const { container, rerender } = render(view('https://a.example/1.png?size=2'))
  expect(shown(container)).toContain(byDefault.uri)
  await answer(`https://a.example/1.png?size=2?${version}`, 'onload')
  expect(shown(container)).toEqual([`https://a.example/1.png?size=2?${version}`])
  rerender(view('https://a.example/2.png'))
  await answer(`https://a.example/1.png?size=2?${version}`, 'onload')
  expect(shown(container)).toContain(byDefault.uri)
  await answer(`https://a.example/2.png?${version}`, 'onerror')
  expect(shown(container)).toContain(byDefault.uri)
})

test.each(['null', 'undefined', ' ', '7', undefined])('"%s" is no address: only the default picture shows', (uri) => {
  const { container } = render(<CustomImageRender defaultImage={byDefault} uri={uri} />)
  expect(shown(container)).toEqual([byDefault.uri])
  expect(asked).toEqual([])
})

test('a place without a picture draws nothing', () => {
  expect(shown(render(<CustomImageRender defaultImage={{}} />).container)).toEqual([])
})
