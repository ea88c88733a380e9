import type { Reply } from '#poker/services/protocol/envelope'

/** Whether the server has taken a change; a switch goes back when it has not. */
export const isTaken = async (answer: Promise<Reply>) => !(await answer).err
