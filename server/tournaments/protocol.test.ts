import { shape, TOURNAMENT_TITLE, writtenShapes } from '../protocolDocument'
import { playTournamentScene } from './protocolScene'

test('PROTOCOL.md shows every message of a tournament as it is sent', async () => {
  const { lobby, requests, calls, messages } = await playTournamentScene()
  const sent = [...lobby, ...requests, ...calls, ...messages].map((example) => [
    example.name,
    example.sent.map((message) => shape(JSON.parse(JSON.stringify(message)))),
  ])
  expect(writtenShapes(TOURNAMENT_TITLE)).toEqual(Object.fromEntries(sent))
})
