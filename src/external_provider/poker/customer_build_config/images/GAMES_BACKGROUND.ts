import gamebg_p_0 from '../animations/gamebg_p_0.json'
import gamebg_p_1 from '../animations/gamebg_p_1.json'
import gamebg_p_2 from '../animations/gamebg_p_2.json'
import gamebg_p_3 from '../animations/gamebg_p_3.json'
import gamebg_p_4 from '../animations/gamebg_p_4.json'

/** Rooms behind the tables, as animation documents of one frame. The launcher draws them behind the poker layer. */
export const GAMES_BACKGROUND = { gamebg_p_0, gamebg_p_1, gamebg_p_2, gamebg_p_3, gamebg_p_4 }
