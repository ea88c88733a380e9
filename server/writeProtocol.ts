import { writeFileSync } from 'node:fs'
import { format, resolveConfig } from 'prettier'
import { playSignInScene } from './agent/protocolScene'
import { playLobbyScene, type LobbyExample } from './lobby/protocolScene'
import { LOBBY_TITLE, PROTOCOL_FILE, SIGN_IN_TITLE, TABLE_TITLE, TOURNAMENT_TITLE } from './protocolDocument'
import { playScene, type Example } from './tables/protocolScene'
import { playTournamentScene } from './tournaments/protocolScene'

const ABOUT_SIGN_IN = `${SIGN_IN_TITLE}

Written by \`npx tsx server/writeProtocol.ts\` from real visits to the server; tests compare the two. Sign-in, tables, lobby and tournaments have a part each.

- Each request is a POST to \`/agent/<name>\` with a JSON body. After the first one it carries the header \`Authorization: Bearer <token>\`.
- A refusal is \`{"success":false,"errorCode":...}\`: 101 unknown name, 105 blocked, 106 wrong or missing security code, 115 wrong password, 132 (with status 401) a token that no longer counts.
`

const ABOUT_TABLES = `${TABLE_TITLE}

Two hands at a real table. The types stand in \`src/external_provider/poker/services/protocol\`.

- Socket.IO 4 over WebSocket, one namespace for each table: \`/ws/<room id>\`. The query's \`cookie\` is \`authToken=<session id>\`. It belongs to the connection, so no two namespaces can share one (\`multiplex: false\`).
- A client sends the event \`request\` with \`{type, classObj}\` and an acknowledgement. Every request also carries \`sessionId\`, most carry \`gameType\`; the table reads neither. It knows the player by his cookie and his seat by the player.
- The table acknowledges everything: with \`(null, {classObj})\`, with \`(null, "")\` when there is nothing to say, or with a text as the error.
- It pushes the event \`response\` with \`{classObj}\`. \`playGroupId\` names the hand a message belongs to.
- A connection that sends more than a hundred requests in a second is closed, and so is one that does not read its answers.
- A connection that falls silent is given up by both ends after eight seconds. If it recovers before, what it brings of an earlier turn is refused.
- Amounts are numbers with at most two decimals. Cards are \`spade_14\` (the ace) down to \`spade_2\`; others' hands are \`back_card\`.
`

const ABOUT_LOBBY = `${LOBBY_TITLE}

A visit to a real lobby. Of each list only the first item is shown.

- One namespace, \`/ws/mainLobby\`. The query's \`cookie\` is \`UserInfo={"authToken":"<session id>","additionalParams":{"gameParams":"...","authToken":"<session id>"}}\`. Without a known session there is no connection.
- Requests, acknowledgements and pushes look like those of a table; a push also has a \`timestamp\`. The server knows the player by his cookie alone.
- \`filterType\` of a main category names its rows in a table list. A tab's \`filterType\` is the variant or the kind of tournament it shows, a chip's \`id\` the feature.
- Variants (\`gameId\`) are 1 Hold'em, 2, 17 and 20 Omaha with four, five and six cards. Flags of a row are 0 or 1, times milliseconds since 1970.
`

const ABOUT_TOURNAMENTS = `${TOURNAMENT_TITLE}

A small tournament, played to its end. Of each list only the first item is shown.

- A tournament has a lobby of its own, \`/ws/1:<tournament id>TD\`, and its tables are \`/ws/1:<tournament id>T<room id>\`. Cookie, requests, acknowledgements and pushes are those of a cash table.
- Its start calls every player to his table with \`TournamentTableStartResponse\` on the main lobby's socket. \`TournamentGamePlayedTablesResponse\` answers \`userPlayedTableRequest\` up to twice: before his cash tables with results that he has yet to read and with tournaments that he has left, as far as he has room for their tables, and after them with his other seats.
- At a table everything is said as at a cash table, in whole chips. Seats are given out: requests for a seat, a buy-in or a top-up are not answered. \`QuitTableRequest\` leaves the tournament, also from a table where the player no longer sits, and his seat where it is; it pays its blinds until he is back.
- \`InitResponse\`, \`StartGameResponse\` and \`SpectatorResponse\` also tell of the tournament: \`tournamentDetails\`, \`playerRank\`, \`level\`, the next blinds.
`

/** Each run has a port and a time of its own. The document changes only with the messages. */
const lasting = (text: string) =>
  text
    .replaceAll(/(localhost:|port%22%3A)\d+/g, '$18080')
    .replaceAll(/\b1[789]\d{11}\b/g, '1790000000000')
    .replaceAll(/\d{4}-\d\d-\d\dT[\d:.]+Z/g, '2026-09-21T13:33:20.000Z')
    .replaceAll(/\w{3} \d\d, \d{4} \d\d:\d\d [+-]\d\d:\d\d/g, 'Sep 21, 2026 13:33 +00:00')

const json = (message: object) => `\`\`\`json\n${lasting(JSON.stringify(message))}\n\`\`\`\n`

const shown = ({ name, text, sent, answer }: Example) =>
  `### ${name}\n\n${text}${answer ? ` Answered with \`${answer}\`.` : ''}\n\n${json(sent)}`

const firstItems = (_key: string, value: unknown): unknown => (Array.isArray(value) ? value.slice(0, 1) : value)
const withAnswer = ({ name, text, sent: [message, answer] }: LobbyExample) =>
  [`### ${name}\n\n${text}\n`, message, answer && 'The answer:\n', answer]
    .filter((part) => part !== undefined)
    .map((part) => (typeof part === 'string' ? part : json(JSON.parse(JSON.stringify(part, firstItems)) as object)))
    .join('\n')

async function write() {
  const signIn = await playSignInScene()
  const table = await playScene()
  const lobby = await playLobbyScene()
  const tournament = await playTournamentScene()
  const text = [
    ABOUT_SIGN_IN,
    ...signIn.map(withAnswer),
    ABOUT_TABLES,
    '## The client asks\n',
    ...table.requests.map(shown),
    '## The table says\n',
    ...table.messages.map(shown),
    ABOUT_LOBBY,
    '## The client asks the lobby\n',
    ...lobby.requests.map(withAnswer),
    '## The lobby says\n',
    ...lobby.pushes.map(withAnswer),
    ABOUT_TOURNAMENTS,
    '## The client asks in the lobby of a tournament\n',
    ...tournament.lobby.map(withAnswer),
    '## The client asks at a table of a tournament\n',
    ...tournament.requests.map(withAnswer),
    '## The main lobby says of tournaments\n',
    ...tournament.calls.map(withAnswer),
    '## The table of a tournament says\n',
    ...tournament.messages.map(withAnswer),
  ].join('\n')
  writeFileSync(PROTOCOL_FILE, await format(text, { ...(await resolveConfig(PROTOCOL_FILE)), parser: 'markdown' }))
}

void write()
