// Unused, because the launcher is only available in English. These texts are for a future language setting.

import { getCodeTexts } from './codeTables'
import { en } from './en'
import { formErrors } from './formErrors'
import { platformCodes } from './platformCodes'
import { unusedTexts } from './unusedTexts'

const loginKeys = [
  'loading',
  'username',
  'password',
  'loginBtn',
  'loginTitle',
  'signUpTitle',
  'loginWithOtpTitle',
  'FORGOT_PASSWORDTitle',
  'forgotPass',
  'register',
  'mobilePlaceholder',
  'promoPlaceholder',
  'Amounttxt',
  'apply',
  'referfriendsummary',
  'AvailableLimit',
  'Couponcode',
  'minimumdeposit',
  'addcash',
  'offers',
  'sendOtp',
  'submit',
  'otpFieldPlaceholder',
  'ResendOTP',
  'back',
  'usernameErrMsg',
  'passwordErrMsg',
  'mobileErrMsg',
  'invalidUsernameErrMsg',
  'invalidPassErrMsg',
  'invalidMobileErrMsg',
  'loginWithOtp',
  'otpErrMsg',
  'invalidOTPErrMsg',
  'otp',
  'newPassPlaceholder',
  'reEnterPassPlaceholder',
  'changeBtn',
  'reEnterPasswordErrMsg',
  'passMissMatch',
] as const
const popupKeys = [
  'customerSupport',
  'areYouSure',
  'sessionExpired',
  'logout',
  'okay',
  'contactSupport',
  'alreadyLoggedIn',
  'emailUs',
  'callUs',
] as const

const pickKeys = <Row extends object, Key extends keyof Row>(row: Row, keys: readonly Key[]) =>
  Object.fromEntries(keys.map((key) => [key, row[key]])) as Pick<Row, Key>

const { 17302: _unregistered, ...signupOTPErrCode } = formErrors.signupOTPErrCode as Record<string, string>

/** Texts that `myn` and `tn` share. */
const sharedTexts = {
  LOGIN_TXT: {
    ...pickKeys({ ...en.LOGIN_TXT, ...unusedTexts.LOGIN_TXT }, loginKeys),
    username: 'Enter Username',
    password: 'Enter Password',
    register: 'Register Now',
    promoPlaceholder: 'Promo code',
    submit: 'SUBMIT',
  },
  GLOBAL_POPUP_TXT: pickKeys({ ...en.GLOBAL_POPUP_TXT, ...unusedTexts.GLOBAL_POPUP_TXT }, popupKeys),
  bannedState: unusedTexts.bannedState,
  ErrorCode: {
    loginErrCode: formErrors.loginErrCode,
    loginWithOtpErrCode: formErrors.loginWithOtpErrCode,
    signupOTPErrCode,
    signupErrCode: {
      ...getCodeTexts(
        platformCodes,
        '10019,10100,10103,10106,11102-11106,11753-11755,15111,15500,17110-17123,17202-17211,17231,17302,17304',
      ),
      ...formErrors.signupErrCode,
    } as Record<string, string>,
    AddCashErrors: formErrors.AddCashErrors,
  },
}

export const myn = {
  ...sharedTexts,
  SET_AUTHENTICATION_TEXTS: {
    authenticationMessage: [
      'ဆက်တိုက် ၃ ကြိမ် မှားယွင်းပါက သင့်အကောင့် ပိတ်သွားပါမည်။',
      'သင့်အကောင့် ပိတ်သွားပါက သို့မဟုတ် Security Code မေ့သွားပါက သင့် Agent ကို ဆက်သွယ်ပါ။',
      'သင့် Security Code ကို မည်သူ့ကိုမျှ မပြောပါနှင့်။ ပြောမိခြင်းကြောင့် ဖြစ်သော ပြဿနာများကို သင်ကိုယ်တိုင် တာဝန်ယူရပါမည်။',
    ],
    setAuthenticationMessage: [
      'အတည်ပြုရန် ဂဏန်း ၆ လုံးပါ Security Code တစ်ခု ဖန်တီးပါ။',
      'ပိုမိုလုံခြုံစေရန် အစဉ်လိုက် (123456, 987654) သို့မဟုတ် ထပ်နေသော (111111, 112233) ဂဏန်းများကို ရှောင်ပါ။',
      'သင့် Security Code ကို မည်သူ့ကိုမျှ မပြောပါနှင့်။ ဝင်ရောက်သည့် စာမျက်နှာမှလွဲ၍ မည်သည့်နေရာကမျှ Username၊ Password သို့မဟုတ် Security Code ကို မတောင်းပါ။',
    ],
  },
}

export const tn = {
  ...sharedTexts,
  ErrorCode: {
    ...sharedTexts.ErrorCode,
    signupErrCode: { ...sharedTexts.ErrorCode.signupErrCode, 17231: 'Entered email id is invalid.' },
  },
}
