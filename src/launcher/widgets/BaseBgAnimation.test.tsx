import { act, render } from '@testing-library/react'
import { changeBg } from '../core/launcherBus'
import { BaseBgAnimation } from './BaseBgAnimation'

const plain = { bg: false, logo: false }
const picture = { uri: 'https://app.example/table.png' }

/** Pictures and colours from bottom to top. */
function drawn(container: HTMLElement) {
  const parts = [...container.querySelectorAll<HTMLElement>('img, [style*="background-color"]')]
  return parts.map((part) => (part instanceof HTMLImageElement ? part.src : part.style.backgroundColor))
}

test('a colour alone changes the strip; options replace the whole background', () => {
  const { container } = render(<BaseBgAnimation top={24} />)
  const after = (...change: Parameters<typeof changeBg>) => {
    act(() => changeBg(...change))
    return drawn(container)
  }
  expect(after('', { ...plain, customBg: picture })).toEqual([picture.uri])
  expect(after('#101316')).toEqual([picture.uri, 'rgb(16, 19, 22)'])
  // Behind the navy of the tables the strip is navy as well.
  expect(after('#101316', { ...plain, customBgColor: '#001224' })).toEqual(['rgb(0, 18, 36)', 'rgb(0, 18, 36)'])
})
