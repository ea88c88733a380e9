import { toMessageShape, TABLE_TITLE, readDocumentedShapes } from '../protocolDocument'
import { recordTableExamples } from './protocolExamples'

test('PROTOCOL.md shows every table message as it is sent', async () => {
  const { requests, messages } = await recordTableExamples()
  const sent = [...requests, ...messages].map((example) => [
    example.name,
    [toMessageShape(JSON.parse(JSON.stringify(example.sent)))],
  ])
  expect(readDocumentedShapes(TABLE_TITLE)).toEqual(Object.fromEntries(sent))
})
