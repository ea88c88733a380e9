import { getCodeTexts } from './codeTables'
import { platformCodes } from './platformCodes'

const otp = getCodeTexts(platformCodes, '10021-10026')
const loginOtpSms = getCodeTexts(platformCodes, '10001-10004,10007-10012')
loginOtpSms[10008] = 'Mobile Number is blocked, Please contact support!'

const reviewStates = { 1: 'Under Review', 2: 'Approved', 3: 'Rejected' }
export const documentStates = {
  AddressProofValidation: reviewStates,
  PanValidation: reviewStates,
  AccountProofValidation: reviewStates,
}
/** Beginnings of messages that end with an amount. Unused in this build. */
export const addCashErrors = {
  minimumDepositErr: 'Minimum deposit amount is ',
  maximumDepositErr: 'Maximum deposit amount is ',
}

/**
 * Error messages of the sign-in, sign-up, wallet and document forms. Unused in this build: the sign-in takes its
 * messages from `SERVERERRORCODES.ts`, or from `platformCodes.ts` on the operator's own platform.
 */
export const formErrors = {
  loginErrCode: {
    ...getCodeTexts(platformCodes, '10041-10048,10055'),
    10043: 'Please enter your username!',
    10048: 'You have self-excluded this account!',
    15107: 'Session expired! Please login again',
  },
  loginWithOtpErrCode: otp,
  otpPageErrCode: otp,
  verifyOtpSmsErrCode: otp,
  logoutErrCode: { 15107: 'Session expired! Please login again' },
  signupOTPErrCode: {
    ...getCodeTexts(platformCodes, '10071-10076,17302'),
    10051: 'OOPS!! Incorrect OTP',
  },
  loginOtpSmsErrCode: loginOtpSms,
  signupErrCode: {
    ...loginOtpSms,
    ...getCodeTexts(platformCodes, '10005-10006,10008'),
    10003: 'Mobile number is required, Please enter a valid number',
  },
  fogotPwdOtpSmsErrCode: {
    ...loginOtpSms,
    10003: 'Mobile number is required.',
    ...getCodeTexts(platformCodes, '17201,17207'),
  },
  promocodeError: {
    ...getCodeTexts(platformCodes, '10492,10685,17003-17006,17008'),
    10684: 'Promo Setting Not found',
  },
  changePasswordErrCode: {
    ...getCodeTexts(platformCodes, '10091-10099'),
    10100: 'Your account is Blocked. Please contact support!',
  },
  signUpValidation: {
    ...getCodeTexts(platformCodes, '10100,10103,10106,12002-12013,17110-17123,17202-17211,17304'),
    12014: '',
    passwordEmptyMsg: 'Password is required',
    passwordErr: 'Password shoud contain atleast one capital,one numeric and one special character',
  },
  withdrawvalidation: {
    ...getCodeTexts(platformCodes, '11001-11002,11007,11010'),
    11003: 'withdrawAmount.min',
    11004: 'exceededPerDayLimit',
    11005: 'Insufficient Amount',
    11006: 'Withdrawal limit for the day is exhausted',
    11009: 'withdraw failed',
  },
  WalletToChipConversionValidation: {
    ...getCodeTexts(platformCodes, '10496-10502,17210,17231'),
    10505: 'conversion success',
  },
  ChipToWalletConversionValidation: {
    ...getCodeTexts(platformCodes, '10500-10501,10507-10510,10512'),
    10505: 'conversion success',
    10506: 'kyc Not Verified',
    10511: 'Amount is required',
    10513: 'pan not verified',
    10514: 'Id proof  not verified',
    10515: 'conversion success',
  },
  ...documentStates,
  AddCashErrors: addCashErrors,
}
