import { createTournamentTicketTable } from '#poker/services/lobby/tickets'
import { ticketTexts } from './ticketTexts'

const HOUR = 3_600_000
const ticket = (tournamentStatus: number, registrationStatus: number, hours: number, sitAndGo = 0) =>
  ticketTexts(
    createTournamentTicketTable({
      lobbyId: 2,
      tournamentStatus,
      registrationStatus,
      sitAndGo,
      lateRegistrationEndTime: Date.now() + hours * HOUR,
    }),
  )

test.each([
  ['an open tournament', ticket(1, 0, 1), { status: 'Claim', expiry: 'Expiry Date', look: 'claim' }],
  ['one he is registered for', ticket(1, 1, 1), { status: 'Claimed', expiry: 'Expiry Date', look: 'claimed' }],
  ['one that is over', ticket(5, 0, -1), { status: 'Completed', expiry: 'Expired on', look: 'over' }],
  ['a sit and go', ticket(1, 0, 1, 1), { status: 'Claim', expiry: '', look: 'claim' }],
  ['a state without a word', ticket(7, 0, 1), { status: '', look: 'claim' }],
])('the ticket for %s', (_, texts, wanted) => expect(texts).toMatchObject(wanted))
