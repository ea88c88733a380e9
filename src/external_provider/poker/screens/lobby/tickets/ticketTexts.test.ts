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
  ['an open tournament', createTicketTexts(1, 0, 1), { status: 'Claim', expiry: 'Expiry Date', buttonStyle: 'claim' }],
  [
    'a registered player',
    createTicketTexts(1, 1, 1),
    { status: 'Claimed', expiry: 'Expiry Date', buttonStyle: 'claimed' },
  ],
  [
    'a finished tournament',
    createTicketTexts(5, 0, -1),
    { status: 'Completed', expiry: 'Expired on', buttonStyle: 'over' },
  ],
  ['a sit and go', createTicketTexts(1, 0, 1, 1), { status: 'Claim', expiry: '', buttonStyle: 'claim' }],
  ['a status that has no text', createTicketTexts(7, 0, 1), { status: '', buttonStyle: 'claim' }],
])('a ticket for %s has the matching button and expiry text', (_, texts, expected) =>
  expect(texts).toMatchObject(expected),
)
