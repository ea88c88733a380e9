import { toMessageShape, TOURNAMENT_TITLE, readDocumentedShapes } from '../protocolDocument'
import { recordTournamentExamples } from './protocolExamples'

test('PROTOCOL.md shows every message of a tournament as it is sent', async () => {
  const { lobby, requests, calls, messages } = await recordTournamentExamples()
  const sent = [...lobby, ...requests, ...calls, ...messages].map((example) => [
    example.name,
    example.sent.map((message) => toMessageShape(JSON.parse(JSON.stringify(message)))),
  ])
  expect(readDocumentedShapes(TOURNAMENT_TITLE)).toEqual(Object.fromEntries(sent))
})
