import { shape, SIGN_IN_TITLE, writtenShapes } from '../protocolDocument'
import { playSignInScene } from './protocolScene'

test('PROTOCOL.md shows how a player gets in', async () => {
  const examples = await playSignInScene()
  expect(examples.map(({ sent }) => sent[1])).toEqual(examples.map(() => expect.objectContaining({ success: true })))
  const sent = examples.map((example) => [example.name, example.sent.map(shape)])
  expect(writtenShapes(SIGN_IN_TITLE)).toEqual(Object.fromEntries(sent))
})
