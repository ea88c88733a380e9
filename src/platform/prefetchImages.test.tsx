import type { ImageSourcePropType } from 'react-native'
import { prefetchImages } from './prefetchImages'

test('images are prefetched one after another and once each, even if one fails', async () => {
  const requests: HTMLImageElement[] = []
  jest.spyOn(globalThis, 'Image').mockImplementation(() => {
    const image = document.createElement('img')
    requests.push(image)
    return image
  })
  const endRequest = async (index: number, event: string) => {
    requests[index]!.dispatchEvent(new Event(event))
    await new Promise((resolve) => setTimeout(resolve))
  }
  const images: ImageSourcePropType[] = ['a', 'b', 'c'].map((name) => ({ uri: `https://cdn.example/${name}.png` }))
  prefetchImages(images.slice(0, 2))
  prefetchImages(images)
  await Promise.resolve()
  expect(requests).toHaveLength(1)
  await endRequest(0, 'error')
  expect(requests).toHaveLength(2)
  await endRequest(1, 'load')
  await endRequest(2, 'load')
  expect(requests.map(({ src }) => ({ uri: src }))).toEqual(images)
})
