/** Design size of a text in each layout; drawn with `ResponsiveFontSize`. */
export type FontSizes = { l_size: number; p_size: number; d_size: number }

const sizes = (l_size: number, p_size: number, d_size: number): FontSizes => ({ l_size, p_size, d_size })

export const AUTHENTICATION = {
  textStyle91: sizes(18.91624125, 10.55785447, 13),
  inputStyle: sizes(18.91624125, 9.55785447, 13),
  errorText: sizes(18.91624125, 7.980293994, 10),
  loginBtnTxt: sizes(17.55171109, 10.310342993, 14),
  forgotPassTxt: sizes(16.55171109, 9.310342993, 12),
}

export const APPUPDATE = {
  new_update_available: sizes(16, 13, 16),
  version1: sizes(15, 12, 14),
  version2: sizes(12, 12, 12),
  whatsNew: sizes(14, 10, 14),
}

export const GLOBAL_POPUP_CONTAINER = {
  session_expiry: {
    header_text: sizes(18.91624125, 14.64039199, 16),
    error_text: sizes(16.55171109, 11.980293994, 14),
    button_text: sizes(10.773398, 10.773398, 10.773398),
  },
}

export const LoaderFontSize = sizes(15.36944601, 11.405318494, 11)

export const APPVERSION_CHECK = { APPVERSION_txt: sizes(30, 10, 14) }

/** Title of an in-app page. */
export const TITLECOMPONENT = { titleHeader_txt: sizes(30, 12.3, 14) }
