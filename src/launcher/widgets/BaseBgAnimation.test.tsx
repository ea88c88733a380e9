import { act, render } from '@testing-library/react'
import { changeBackground } from '../core/launcherBus'
import { BaseBgAnimation } from './BaseBgAnimation'

const plainOptions = { bg: false, logo: false }
const remoteImage = { uri: 'https://app.example/table.png' }

/** Returns the images and colours that are drawn, from bottom to top. */
function getDrawnParts(container: HTMLElement) {
  const parts = [...container.querySelectorAll<HTMLElement>('img, [style*="background-color"]')]
  return parts.map((part) => (part instanceof HTMLImageElement ? part.src : part.style.backgroundColor))
}

test('a colour alone changes the area behind the status bar; options replace the whole background', () => {
  const { container } = render(<BaseBgAnimation top={24} />)
  const getPartsAfter = (...change: Parameters<typeof changeBackground>) => {
    act(() => changeBackground(...change))
    return getDrawnParts(container)
  }
  expect(getPartsAfter('', { ...plainOptions, customBg: remoteImage })).toEqual([remoteImage.uri])
  expect(getPartsAfter('#101316')).toEqual([remoteImage.uri, 'rgb(16, 19, 22)'])
  // With the navy background of the tables, the area behind the status bar is navy too.
  expect(getPartsAfter('#101316', { ...plainOptions, customBgColor: '#001224' })).toEqual([
    'rgb(0, 18, 36)',
    'rgb(0, 18, 36)',
  ])
})
