const userAgent = () => globalThis.navigator?.userAgent ?? ''

export const miscService = {
  isThisIOS: () => /iPad|iPhone/.test(userAgent()),
  /** Other browsers on the same devices also name WebKit. */
  isThisSafariOnIOS: () => miscService.isThisIOS() && /WebKit/.test(userAgent()) && !/CriOS|OPiOS/.test(userAgent()),
}
