import { Resvg } from '@resvg/resvg-js'
import { readFileSync } from 'node:fs'

const folder = 'src/external_provider/poker/customer_build_config'
const render = (svg: string) => new Resvg(svg).render().pixels

test.each([0, 1, 2, 3])('the vector images of deck %i look like its PNG images', (deck) => {
  const cards = JSON.parse(readFileSync(`${folder}/images/vectorDecks/deck_${deck}.json`, 'utf8')) as Record<
    string,
    string
  >
  expect(Object.keys(cards)).toHaveLength(52)
  for (const [name, svg] of Object.entries(cards).filter((_, index) => index % 5 === 0)) {
    const png = readFileSync(`${folder}/assets/images/core/cards/set_${deck + 1}/${name}.png`, 'base64')
    const expected = render(
      `<svg xmlns="http://www.w3.org/2000/svg" width="280" height="380"><image width="280" height="380" href="data:image/png;base64,${png}"/></svg>`,
    )
    const differing = render(svg).filter((value, index) => Math.abs(value - expected[index]!) > 64).length
    // The edges of the shapes differ slightly.
    expect(differing / expected.length).toBeLessThan(0.002)
  }
})
