/** The table at which most tests play; each says only what is different at his. */
export const HARBOUR = {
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
