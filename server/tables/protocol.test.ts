import { shape, TABLE_TITLE, writtenShapes } from '../protocolDocument'
import { playScene } from './protocolScene'

test('PROTOCOL.md shows every table message as it is sent', async () => {
  const { requests, messages } = await playScene()
  const sent = [...requests, ...messages].map((example) => [
    example.name,
    [shape(JSON.parse(JSON.stringify(example.sent)))],
  ])
  expect(writtenShapes(TABLE_TITLE)).toEqual(Object.fromEntries(sent))
})
