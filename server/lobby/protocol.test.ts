import { LOBBY_TITLE, shape, writtenShapes } from '../protocolDocument'
import { playLobbyScene } from './protocolScene'

test('PROTOCOL.md shows every lobby message as it is sent', async () => {
  const { requests, pushes } = await playLobbyScene()
  const sent = [...requests, ...pushes].map((example) => [
    example.name,
    example.sent.map((message) => shape(JSON.parse(JSON.stringify(message)))),
  ])
  expect(writtenShapes(LOBBY_TITLE)).toEqual(Object.fromEntries(sent))
})
