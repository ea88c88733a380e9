/** Titles and explanations of a player's statistics. */
export const STATISTICS_TXT = {
  vpip: {
    title: 'VPIP',
    value:
      "It stands for 'Voluntarily Put $ in Pot', with reference to the number of players actively betting on pre-flop into the pot aside from small/big blinds, unless small or big blind calls or raises.",
  },
  fold_to_3_bet: { title: 'Fold to 3-bet', value: "The % to fold when facing opponent's 3-Bet pre-flop" },
  fold_to_c_bet: { title: 'Fold to C-bet', value: 'The % folding when facing a continuation bet on the flop.' },
  pfr: { title: 'PFR', value: "It stands for 'Pre-Flop Raise', referring to the % raising the bets during pre-flop." },
  three_bet: {
    title: '3-bet',
    value: 'It refers to the frequency of a player raising again on a pre-flop after the blinds and a raise.',
  },
  c_bet: {
    title: 'C-bet',
    value:
      "It stands for 'Continuation Bet', with reference to frequency of continuing to bet on flop after already raising on pre-flop.",
  },
  steal: {
    title: 'Steal',
    value:
      'The % to raise from the CO (Cut-off, one position before Dealer Button), BTN (Dealer Button) or SB (Small Blind) pre-flop when the pot is unopened.',
  },
  check_raise: {
    title: 'Check/Raise',
    value: 'It refers to the % checking and then raising on a flop when a player of later position bets.',
  },
  total_hands: { title: 'Total hands', value: 'Total number of hands played.' },
  wtsd: {
    title: 'WTSD',
    value:
      "It stands for 'Went to Showdown', with reference to frequency of players seeing the flop and ending with a showdown.",
  },
  wsd: {
    title: 'WSD',
    value: "It stands for 'Won $ at Showdown', with reference to frequency of players winning at showdown.",
  },
}
