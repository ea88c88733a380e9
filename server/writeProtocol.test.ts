import { readFileSync } from 'node:fs'
import { PROTOCOL_FILE } from './protocolDocument'
import { createProtocolText } from './writeProtocol'

test('PROTOCOL.md shows every message as it is sent', async () => {
  // After an intended change, run `npx tsx server/writeProtocol.ts`.
  expect(readFileSync(PROTOCOL_FILE, 'utf8')).toBe(await createProtocolText())
})
