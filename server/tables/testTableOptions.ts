/** The table options for most tests. Each test only overrides what it needs. */
export const TEST_TABLE = {
  roomId: 7,
  name: 'Harbour',
  lobbyId: 1,
  gameId: 1,
  maxPlayers: 6,
  smallBlind: 1,
  bigBlind: 2,
  minBuyIn: 40,
  maxBuyIn: 200,
  pace: 0,
} as const
