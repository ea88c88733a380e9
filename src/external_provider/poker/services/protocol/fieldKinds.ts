import type { TopupLoadResponse } from './account'
import type { LobbyResponses, LobbyPush } from './lobbyMessages'
import type { LocalMessage, TableMessage } from './tableMessages'
import type { LoadChatResponse } from './talk'
import type { DealResponse, RebuyLoadResponse, RebuyResponse, TournamentDetailsResponse } from './tournament'
import type { TournamentLobbyResponses, TournamentLobbyPush } from './tournamentDetails'

type Message =
  | TableMessage
  | LocalMessage
  | LoadChatResponse
  | TopupLoadResponse
  | DealResponse
  | RebuyLoadResponse
  | RebuyResponse
  | TournamentDetailsResponse
  | LobbyPush
  | LobbyResponses[keyof LobbyResponses]
  | TournamentLobbyPush
  | TournamentLobbyResponses[keyof TournamentLobbyResponses]

/**
 * All fields of a message, including nested ones. Excludes the keys of maps, because they are data, not field names.
 */
type FieldOf<Part> = Part extends readonly (infer Item)[]
  ? FieldOf<Item>
  : Part extends object
    ? {
        [Name in keyof Part]-?:
          | (string extends Name ? never : { name: Name; value: NonNullable<Part[Name]> })
          | FieldOf<NonNullable<Part[Name]>>
      }[keyof Part]
    : never
/** The type of each field, by field name. If the type differs between messages, this is the union of all types. */
type Fields = { [Field in FieldOf<Message> as Field['name']]: Field['value'] }

type KindOf<Value> = [Value] extends [string] ? 'string' : [Value] extends [boolean] ? 'boolean' : 'number'

/** Fields that `readMessage` leaves as the server sent them. */
type AsSent = Record<'playGroupId' | 'preFlop' | 'postFlop' | 'prizeStructureData' | 'seatPreferenceDetails', 'asSent'>

/**
 * Lists all boolean and text fields, and those in `AsSent`. The compiler reports any that are missing. `readMessage`
 * converts all other fields to numbers where possible, including those that are booleans in some messages and numbers
 * in others.
 */
export const fieldKinds: AsSent & {
  [Name in keyof Fields as KindOf<Fields[Name]> extends 'number' ? never : Name]: KindOf<Fields[Name]>
} = {
  active: 'boolean',
  addon: 'boolean',
  addonButtonShow: 'boolean',
  addonLoad: 'boolean',
  autoAddonChecked: 'boolean',
  autoDoubleRebuyChecked: 'boolean',
  autoPostBBButtonClicked: 'boolean',
  autoRebuyChecked: 'boolean',
  bb: 'boolean',
  buttonShow: 'boolean',
  call: 'boolean',
  callAny: 'boolean',
  chatBubble: 'boolean',
  check: 'boolean',
  checkOrFold: 'boolean',
  d: 'boolean',
  dealAccepted: 'boolean',
  dealMakingEnabled: 'boolean',
  dealStatus: 'boolean',
  disable: 'boolean',
  disconnectExtraTime: 'boolean',
  doubleRebuyButtonShow: 'boolean',
  doubleRebuyIn: 'boolean',
  fold: 'boolean',
  foldToAny: 'boolean',
  hide: 'boolean',
  isDealMaking: 'boolean',
  isDelete: 'boolean',
  isMute: 'boolean',
  isReserved: 'boolean',
  isSitOut: 'boolean',
  isWarn: 'boolean',
  joinNow: 'boolean',
  joinWaitList: 'boolean',
  joinWaitListButton: 'boolean',
  lateRegAvailable: 'boolean',
  playerInGame: 'boolean',
  playerWon: 'boolean',
  playing: 'boolean',
  raised: 'boolean',
  rebuyIn: 'boolean',
  rebuyLoad: 'boolean',
  runItTwice: 'boolean',
  sb: 'boolean',
  sitOut: 'boolean',
  straddleCheckBox: 'boolean',
  ticketAvailable: 'boolean',
  timerRun: 'boolean',
  topupLoad: 'boolean',
  userFold: 'boolean',
  waitingList: 'boolean',
  waitingListButton: 'boolean',

  ACTION: 'string',
  action: 'string',
  actionName: 'string',
  actionPerformed: 'string',
  avatarImage: 'string',
  bet_key: 'string',
  boardId: 'string',
  createdDate: 'string',
  dealerCards: 'string',
  dealerCardsRit: 'string',
  dealerRoundName: 'string',
  dealerWinCards: 'string',
  dealerWinCardsRit: 'string',
  displayUserName: 'string',
  errorMessage: 'string',
  handStrength: 'string',
  handWinResults: 'string',
  imageUrl: 'string',
  initUniqueId: 'string',
  isBreak: 'string',
  isFolded: 'string',
  isRegisteredUser: 'string',
  lable: 'string',
  lastAction: 'string',
  message: 'string',
  messageDesc: 'string',
  miniGameName: 'string',
  name: 'string',
  parentTournamentName: 'string',
  playerCards: 'string',
  playerPosition: 'string',
  playersCards: 'string',
  POSITION: 'string',
  prizeDetails: 'string',
  rabbitDealerCards: 'string',
  reason: 'string',
  serverURL: 'string',
  tableName: 'string',
  terms: 'string',
  title: 'string',
  tournamentLevelName: 'string',
  tournamentName: 'string',
  tournamentPauseTime: 'string',
  tournamentResumeTime: 'string',
  tournmentDesc: 'string',
  tournmentEndTime: 'string',
  tournmentName: 'string',
  tournmentStartTime: 'string',
  USERNAME: 'string',
  userName: 'string',
  username: 'string',
  userWinCards: 'string',
  userWinCardsRit: 'string',
  winType: 'string',

  playGroupId: 'asSent',
  postFlop: 'asSent',
  preFlop: 'asSent',
  prizeStructureData: 'asSent',
  seatPreferenceDetails: 'asSent',
}
