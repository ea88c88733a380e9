import { LOBBY_TITLE, toMessageShape, readDocumentedShapes } from '../protocolDocument'
import { recordLobbyExamples } from './protocolExamples'

test('PROTOCOL.md shows every lobby message as it is sent', async () => {
  const { requests, pushes } = await recordLobbyExamples()
  const sent = [...requests, ...pushes].map((example) => [
    example.name,
    example.sent.map((message) => toMessageShape(JSON.parse(JSON.stringify(message)))),
  ])
  expect(readDocumentedShapes(LOBBY_TITLE)).toEqual(Object.fromEntries(sent))
})
