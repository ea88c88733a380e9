import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { playScene } from './protocolScene'

/** Names and kinds of all fields; amounts and names may differ from one game to the next. */
function shape(value: unknown): unknown {
  if (Array.isArray(value)) return value.slice(0, 1).map(shape)
  if (typeof value !== 'object' || value === null) return value === null ? 'null' : typeof value
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, shape(field)]))
}

test('PROTOCOL.md shows every message as it is sent', async () => {
  const text = readFileSync(join(__dirname, '..', 'PROTOCOL.md'), 'utf8')
  const written = [...text.matchAll(/### (\w+)[^]*?```json\n([^]*?)```/g)].map(([, name, json]) => [
    name,
    shape(JSON.parse(json!)),
  ])
  const { requests, messages } = await playScene()
  const sent = [...requests, ...messages].map((example) => [
    example.name,
    shape(JSON.parse(JSON.stringify(example.sent))),
  ])
  expect(Object.fromEntries(written)).toEqual(Object.fromEntries(sent))
})
