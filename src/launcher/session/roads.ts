import { type StartNews, takeNews } from '../services/startNews'
import { autoLogin, type FirstScreen } from './autoLogin'

/** What a start asks of the operator, one kind of operator after his own fashion. Neither ever fails. */
export type Road = { takeNews: () => Promise<StartNews>; autoLogin: () => Promise<FirstScreen> }

export const agentRoad: Road = { takeNews, autoLogin }
