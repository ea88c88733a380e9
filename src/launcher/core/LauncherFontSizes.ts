/** Font sizes of the original design, for landscape, portrait and desktop. `ResponsiveFontSize` scales them. */
export type FontSizes = { l_size: number; p_size: number; d_size: number }

const createFontSizes = (l_size: number, p_size: number, d_size: number): FontSizes => ({ l_size, p_size, d_size })

export const AUTHENTICATION = {
  textStyle91: createFontSizes(18.91624125, 10.55785447, 13),
  inputStyle: createFontSizes(18.91624125, 9.55785447, 13),
  errorText: createFontSizes(18.91624125, 7.980293994, 10),
  loginBtnTxt: createFontSizes(17.55171109, 10.310342993, 14),
  forgotPassTxt: createFontSizes(16.55171109, 9.310342993, 12),
}

export const APPUPDATE = {
  new_update_available: createFontSizes(16, 13, 16),
  version1: createFontSizes(15, 12, 14),
  version2: createFontSizes(12, 12, 12),
  whatsNew: createFontSizes(14, 10, 14),
}

export const GLOBAL_POPUP_CONTAINER = {
  session_expiry: {
    header_text: createFontSizes(18.91624125, 14.64039199, 16),
    error_text: createFontSizes(16.55171109, 11.980293994, 14),
    button_text: createFontSizes(10.773398, 10.773398, 10.773398),
  },
}

export const LoaderFontSize = createFontSizes(15.36944601, 11.405318494, 11)

export const APPVERSION_CHECK = { APPVERSION_txt: createFontSizes(30, 10, 14) }

/** Title of an in-app page. */
export const TITLECOMPONENT = { titleHeader_txt: createFontSizes(30, 12.3, 14) }
