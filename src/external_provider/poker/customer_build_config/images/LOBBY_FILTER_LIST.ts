import blindsAct from '../assets/images/lobby/filter/blinds_act.png'
import blindsInact from '../assets/images/lobby/filter/blinds_inact.png'
import buyinAct from '../assets/images/lobby/filter/buyin_act.png'
import buyinInact from '../assets/images/lobby/filter/buyin_inact.png'
import featureAct from '../assets/images/lobby/filter/feature_act.png'
import featureInact from '../assets/images/lobby/filter/feature_inact.png'
import gamesAct from '../assets/images/lobby/filter/games_act.png'
import gamesInact from '../assets/images/lobby/filter/games_inact.png'
import playersAct from '../assets/images/lobby/filter/players_act.png'
import playersInact from '../assets/images/lobby/filter/players_inact.png'
import statusAct from '../assets/images/lobby/filter/status_act.png'
import statusInact from '../assets/images/lobby/filter/status_inact.png'
import tablesAct from '../assets/images/lobby/filter/tables_act.png'
import tablesInact from '../assets/images/lobby/filter/tables_inact.png'

/** Icons of the lobby's filter groups, for the selected and the unselected state. */
export const LOBBY_FILTER_LIST = {
  blinds_act: blindsAct,
  blinds_inact: blindsInact,
  buyin_act: buyinAct,
  buyin_inact: buyinInact,
  feature_act: featureAct,
  feature_inact: featureInact,
  games_act: gamesAct,
  games_inact: gamesInact,
  players_act: playersAct,
  players_inact: playersInact,
  status_act: statusAct,
  status_inact: statusInact,
  tables_act: tablesAct,
  tables_inact: tablesInact,
}
