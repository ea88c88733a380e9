import { type CodeTexts, parseCodeRanges, getCodeTexts } from './codeTables'
import { en } from './en'
import { addCashErrors, documentStates } from './formErrors'
import { inAppTexts } from './inAppTexts'
import { platformCodes } from './platformCodes'
import { unusedTexts } from './unusedTexts'

const passwordTexts = {
  passwordEmptyMsg: 'Password is required',
  passwordErr: 'Password must contain 6-12 digits with 1 Upper case letter, 1 Number, 1 Special Character.',
}

const omitKeys = <Row extends object, Key extends keyof Row>(row: Row, keys: readonly Key[]) =>
  Object.fromEntries(Object.entries(row).filter(([key]) => !keys.includes(key as Key))) as Omit<Row, Key>

const platformPageKeys =
  'home leaderboard promotions responsibleGamingTitle readMore inviteEarnTitle verifyAccountTitle changePassTitle kycNotStartedTitle profileTitle ReferFriend FriendsInvited HowItsworks notInvited startInvited inviteBtn shareReferCodeTxt inviteFriend friendInvited friendsJoined t_c_content_url bounsEarn username totalAmountTxt profileScreen accountScreen cashier withdrawchipsScreen buychipsScreen instantChipConversionScreen ResponsibleGameScreen logout referafriendScreen bonusTxt howDoYouGetBounus friendsDoes Whatyouget yourFriendMakeDeposit offerDepositTxt KYCCompleted needToKnow friendRule1 friendRule2 friendRule3 friendRule4 playChipsText tcHeaderTxt rngHeaderTxt privacyHeaderTxt faqHeaderTxt'.split(
    ' ',
  )

/** Messages for the result codes of the operator's platform, and related texts. The app only uses `errors`. */
export const ErrorCodeDetails = {
  MAINTENANCE: { maintenance: unusedTexts.MAINTENANCE.maintenance },
  LOGIN_TXT: {
    ...omitKeys({ ...en.LOGIN_TXT, ...unusedTexts.LOGIN_TXT }, [
      'rememberMe',
      'maintenaceTitle2',
      'maintenaceTitle3',
      'emailTxt',
      'emailPlaceHolder',
      'or',
      'emailErr',
      'emailErr2',
      'mobileErr',
      'confirm',
    ]),
    holdOnTxt: 'Hold On!',
    maintenaceTitle: 'Under Maintenance',
    maintenanceMsg:
      'Our app is currently undergoing scheduled maintenance. We should be back shortly. Thanks for your patience.',
  },
  IN_APP_TXT: {
    ...Object.fromEntries(Object.entries(inAppTexts).filter(([key]) => platformPageKeys.includes(key))),
    home: 'home',
    leaderboard: 'leaderboard',
    promotions: 'promotions',
    cashier: 'cashier',
    ReferFriend: 'Refer A Friend',
    exitPoker: 'exitPoker',
  },
  ...documentStates,
  AddCashErrors: addCashErrors,
  errors: { ...passwordTexts, ...platformCodes } as CodeTexts,
}

const formCodes =
  '30051,30101-30105,30151,30201-30205,30301-30302,30401-30408,30501-30502,30551,30601-30609,30651-30656,30701-30703,30751-30752,30851'

/** Messages for errors that the client detects itself, in its forms or when it checks the player's location. */
export const clientError: { errors: CodeTexts } = {
  errors: {
    ...getCodeTexts(platformCodes, formCodes),
    30901:
      'For best poker experience, please allow Brenvale to access your current location \n\n Go to Settings -> Privacy -> Location Service',
    // The app appends the location status and ")".
    30902: 'Please check with Brenvale support team. \n (code: ',
    30903: 'Geo Restriction',
    30904: 'Location Access',
  },
}

const apiCodes =
  '10001-10012,10019,10021-10026,10040-10048,10051,10055,10060,10071-10076,10082,10091-10110,10114-10116,10118-10119,10121-10140,10143,10150-10152,10160-10164,10170,10221-10268,10270,10331-10333,10335,10341-10352,10355,10386-10390,10400-10413,10419-10420,10425,10492,10496-10502,10505-10515,10556-10560,10606-10617,10620,10626-10627,10630,10684-10685,10861-10868,10870,10980-10986,10991,10993-10994,10998,11001-11007,11009-11010,11102-11106,11200-11203,11561-11563,11565,11605,11753-11755,12002-12014,15105,15107,15109,15111,15500,17003-17006,17008,17051,17110-17123,17201-17211,17231,17302,17304'

/** Unused in this build, like the tables below. */
export const apiError: { errors: CodeTexts } = {
  errors: {
    ...passwordTexts,
    ...addCashErrors,
    ...getCodeTexts(platformCodes, apiCodes),
    10051: 'Incorrect OTP',
    10082: 'Invalid Password! Password shoud contain one capital,one numberic and one special character',
    10127: 'Username/Password is Invalid',
    10138: 'Firstname is required',
    10139: 'Lastname is required',
    10505: 'Success',
    10515: 'Success',
    10684: 'Please enter a valid Promocode',
    10991: 'Choose Brenvale points to convert',
    10993: 'Brenvale points converted successfully',
    10994: 'You do not have sufficient Brenvale points',
    11009: 'Your withdrawal amount is failed. Please try again or contact support.',
    17111: 'ID verification completed successfully.',
    17112: 'ID verification failed.',
    17231: 'Entered email id is invalid.',
  },
}

const clientOnlyCodes =
  '10019,10991,10993-10994,11102-11106,11753-11755,15111,15500,17110-17123,17202-17211,17231,17302,17304'

export const clientAndServerError: { apiErrors: CodeTexts; clientErrors: CodeTexts } = {
  apiErrors: {
    ...omitKeys(apiError.errors, [
      ...parseCodeRanges(clientOnlyCodes),
      '17006',
      '17201',
      'minimumDepositErr',
      'maximumDepositErr',
    ]),
    10100: 'Your account is Blocked. Please contact support!',
    10103: 'City is required',
    10106: 'Invalid country',
    10115: 'Password must contain maximum 12 character',
    10123: 'This Email Id is already taken. Please try a different one.',
    10124: 'This Email Id is already taken. Please try a different one.',
  },
  clientErrors: {
    ...clientError.errors,
    ...getCodeTexts(apiError.errors, `${clientOnlyCodes},10100,10103,10106`),
    10993: ' Brenvale points converted successfully',
    17231: 'Entered email is invalid.',
  },
}

export const CLIENTERRORCODES: CodeTexts = {
  1001: 'We are having trouble connecting.\nPlease check your internet connection.\nIf the problem continues, restart the app.',
  1002: 'Your password has been changed.',
  1003: 'Your password has been sent to you by email.',
  1004: 'You are registered. Your login details have been sent to you by email.',
}
