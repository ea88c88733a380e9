import { createTournamentTicketTable } from '#poker/services/lobby/tickets'
import { getTicketTexts } from './ticketTexts'

const HOUR_MS = 3_600_000
const createTicketTexts = (tournamentStatus: number, registrationStatus: number, hours: number, sitAndGo = 0) =>
  getTicketTexts(
    createTournamentTicketTable({
      lobbyId: 2,
      tournamentStatus,
      registrationStatus,
      sitAndGo,
      lateRegistrationEndTime: Date.now() + hours * HOUR_MS,
    }),
  )

test.each([
  ['an open tournament', createTicketTexts(1, 0, 1), { status: 'Claim', expiry: 'Expiry Date', look: 'claim' }],
  ['a registered player', createTicketTexts(1, 1, 1), { status: 'Claimed', expiry: 'Expiry Date', look: 'claimed' }],
  ['a finished tournament', createTicketTexts(5, 0, -1), { status: 'Completed', expiry: 'Expired on', look: 'over' }],
  ['a sit and go', createTicketTexts(1, 0, 1, 1), { status: 'Claim', expiry: '', look: 'claim' }],
  ['a status that has no text', createTicketTexts(7, 0, 1), { status: '', look: 'claim' }],
])('the ticket for %s shows the right texts', (_, texts, wanted) => expect(texts).toMatchObject(wanted))
