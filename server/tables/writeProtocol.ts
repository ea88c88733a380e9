import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { format, resolveConfig } from 'prettier'
import { playScene, type Example } from './protocolScene'

const INTRODUCTION = `# What client and table say to each other

Written by \`npx tsx server/tables/writeProtocol.ts\` from two hands played at a real table; a test compares the two.
The types stand in \`src/external_provider/poker/services/protocol\`.

- Socket.IO 4 over WebSocket, one namespace for each table: \`/ws/<room id>\`. The query's \`cookie\` is \`authToken=<session id>\`.
- A client sends the event \`request\` with \`{type, classObj}\` and an acknowledgement. Every request also carries \`sessionId\`, most carry \`gameType\`; the table reads neither. It knows the player by his cookie and his seat by the player.
- The table acknowledges everything: with \`(null, {classObj})\`, with \`(null, "")\` when there is nothing to say, or with a text as the error.
- It pushes the event \`response\` with \`{classObj}\`. \`playGroupId\` names the hand a message belongs to.
- Amounts are numbers with at most two decimals. Cards are \`spade_14\` (the ace) down to \`spade_2\`; others' hands are \`back_card\`.
`

const shown = ({ name, text, sent, answer }: Example) =>
  `### ${name}\n\n${text}${answer ? ` Answered with \`${answer}\`.` : ''}\n\n\`\`\`json\n${JSON.stringify(sent)}\n\`\`\`\n`

async function write() {
  const { requests, messages } = await playScene()
  const text = [
    INTRODUCTION,
    '## The client asks\n',
    ...requests.map(shown),
    '## The table says\n',
    ...messages.map(shown),
  ].join('\n')
  const file = join(__dirname, '..', 'PROTOCOL.md')
  writeFileSync(file, await format(text, { ...(await resolveConfig(file)), parser: 'markdown' }))
}

void write()
