import { toMessageShape, SIGN_IN_TITLE, readDocumentedShapes } from '../protocolDocument'
import { recordSignInExamples } from './protocolExamples'

test('PROTOCOL.md shows the sign-in messages as they are sent', async () => {
  const examples = await recordSignInExamples()
  expect(examples.map(({ sent }) => sent[1])).toEqual(examples.map(() => expect.objectContaining({ success: true })))
  const sent = examples.map((example) => [example.name, example.sent.map(toMessageShape)])
  expect(readDocumentedShapes(SIGN_IN_TITLE)).toEqual(Object.fromEntries(sent))
})
