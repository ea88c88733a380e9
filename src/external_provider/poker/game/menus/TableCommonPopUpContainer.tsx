/** The popups that all open tables share: menus, settings, chat, history, statistics. */
export const TableCommonPopUpContainer = () => null
