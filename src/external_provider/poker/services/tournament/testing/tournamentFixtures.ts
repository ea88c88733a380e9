import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Server, type Socket } from 'socket.io'
import { figuresBeforeStart } from '#poker/services/mock/tournamentDetails'
import type {
  TournamentLobbyResponses,
  TournamentLobbyDetails,
  TournamentLobbyFigures,
  TournamentLobbyInfo,
  TournamentLobbyRequestType,
} from '#poker/services/protocol/tournamentDetails'
import type { DetailsRecord } from '../detailsRecord'

export const sampleFigures: TournamentLobbyFigures = {
  tournmentName: 'Evening Cup',
  tournmentDesc: 'Every evening at eight.',
  tournmentStatus: 1,
  tournmentCoinType: 1,
  tournmentBuyIn: 100,
  tournmentEntryFee: 10,
  bountyTournament: 0,
  tournmentBountyAmount: 0,
  tournmentBountyEntryFee: 0,
  tournmentPrize: 1000,
  tournmentMaxEntries: 500,
  tournmentStartTime: 'Dec 05, 2025 18:30',
  timerTournament: 0,
  multiDay: 0,
  twoDayTournament: 0,
  reEntryTournament: 0,
  tournmentAddOnCount: 0,
  tournmentRebuyInCount: 2,
  ...figuresBeforeStart,
  lateRegEndTime: 135,
}

export const sampleDetails: TournamentLobbyDetails = {
  action: 'TournamentDetailsResponse',
  tournamentId: 812,
  registerType: 1,
  joinNow: false,
  playerCurrentTableId: 0,
  ticketAvailable: false,
  isRegisteredUser: 'false',
  lateRegAvailable: true,
  dealMakingEnabled: false,
  tournamentPlayerList: [{ rank: null, userName: 'Bertram', walletAmount: null, bountyCount: 0 }],
  tournamentPriceList: [
    { lable: '1', value: '650 65%' },
    { lable: '2', value: '350 35%' },
  ],
  tournamentWinnerList: null,
  tournamentTablesList: [],
  parentTournamentDetails: null,
  childTournamentDetails: null,
  details: sampleFigures,
}

export const sampleInfo: TournamentLobbyInfo = {
  action: 'TournamentInfoResponse',
  tournamentId: 812,
  tournamentName: 'Evening Cup',
  tournamentStakeLevel: {
    1: { level: 1, smallBlind: 50, bigBlind: 100, ante: 0, levelPeriod: 10 },
    2: { level: 2, smallBlind: 500, bigBlind: 1000, ante: 100, levelPeriod: 10 },
  },
  startingChips: 10000,
  gameId: 1,
  playersPerTable: 9,
  sitAndGoTournament: 0,
  rebuyAvailable: 1,
  rebuyCount: 3,
  rebuyEndLevel: 6,
  rebuyAmount: 100,
  addonAvailable: 0,
  addonAmount: 0,
  bountyTournament: 0,
  bountyAmount: 0,
  bountyEntryFee: 0,
}

type Change = Partial<Omit<DetailsRecord, 'details' | 'infoResponse'>> & {
  details?: Partial<TournamentLobbyFigures>
  infoResponse?: Partial<TournamentLobbyInfo>
}
/** Returns the sample tournament with these changes. */
export const createDetailsRecord = ({
  details: detailsChange,
  infoResponse,
  ...recordChange
}: Change = {}): DetailsRecord => ({
  ...sampleDetails,
  ...recordChange,
  details: { ...sampleFigures, ...detailsChange },
  infoResponse: { ...sampleInfo, ...infoResponse },
})

type ReceivedRequest = { type: TournamentLobbyRequestType; classObj: Record<string, unknown> }
type FakeResponses = { [Type in TournamentLobbyRequestType]?: TournamentLobbyResponses[Type] | 'refuse' }

/** Starts a tournament server for tests. It returns predefined responses and records all requests. */
export async function startFakeTournamentServer(responses: FakeResponses) {
  const http = createServer()
  const io = new Server(http, { transports: ['websocket'] })
  const receivedRequests: ReceivedRequest[] = []
  const sockets = new Set<Socket>()
  let isSignedOut = false
  const tournamentNamespace = io.of(/^\/ws\/1:\d+TD$/)
  tournamentNamespace.use((_socket, next) => next(isSignedOut ? new Error('Invalid Session') : undefined))
  tournamentNamespace.on('connection', (socket) => {
    sockets.add(socket)
    socket.on('disconnect', () => sockets.delete(socket))
    socket.on('request', (request: ReceivedRequest, acknowledge: (err: unknown, data: unknown) => void) => {
      receivedRequests.push(request)
      const answer = responses[request.type]
      if (answer && answer !== 'refuse') acknowledge(null, { classObj: answer })
      else acknowledge('refused', {})
    })
  })
  await new Promise<void>((ready) => http.listen(0, '127.0.0.1', ready))
  return {
    responses,
    receivedRequests,
    sockets,
    serverURL: `localhost:${(http.address() as AddressInfo).port}`,
    push(message: TournamentLobbyInfo | TournamentLobbyDetails) {
      for (const socket of sockets) socket.emit('response', JSON.stringify({ classObj: message, timestamp: 0 }))
    },
    signOut() {
      isSignedOut = true
      for (const socket of sockets) socket.disconnect()
    },
    close: () => io.close(),
  }
}
