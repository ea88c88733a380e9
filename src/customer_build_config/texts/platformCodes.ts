import { settings } from '#shared/settings'
import { buildCodeTable } from './codeTables'
import { MAINTENANCE_COMPLETED, SOMETHING_WRONG, TECHNICAL_ERROR } from './serverProblems'

const BLOCKED_ACCOUNT = `Your account has been temporarily blocked. Please contact with ${settings.supportAddress}`

const INVALID_MOBILE = 'Mobile Number is Invalid, Please enter a valid number'
const INVALID_PROMO = 'Promo code is invalid'
const KYC_NEEDED = 'Please complete your KYC verification'

/** Messages for the result codes of the operator's platform and of the forms. Related codes share a message. */
export const platformCodes = buildCodeTable([
  ['404', 'Empty code'],

  // Sign-up, one-time passwords, sign-in
  ['10001-10002', TECHNICAL_ERROR],
  ['10003', 'Mobile number is required'],
  ['10004,10009', INVALID_MOBILE],
  ['10005', 'Promocode is invalid'],
  ['10006', 'Promocode Expired'],
  ['10007', 'You have reached max. OTP limits for per day. Please contact Support!'],
  ['10008,10019', 'An account with this mobile number already exists. Please register with a different one!'],
  ['10010', 'This mobile number is not registered. Please sign up!'],
  ['10011,10047', BLOCKED_ACCOUNT],
  ['10012', 'You have self-excluded this account!'],
  ['10020,10040,10060,10070,10090,10110,10140', 'Success'],
  ['10021-10022,10041-10042', TECHNICAL_ERROR],
  ['10023', 'Mobile number is required'],
  ['10024', INVALID_MOBILE],
  ['10025', 'OOPS!! Incorrect OTP'],
  ['10026', 'OTP is required!'],
  ['10043', 'Please enter your Username!'],
  ['10044', 'Please enter your password!'],
  [
    '10045',
    'There was no account found with the given information. Please retry again using the correct account information.',
  ],
  ['10046', 'The password you provided is incorrect. Please double-check your password and try again.'],
  ['10048', 'You have self excluded this account. Please contact support!'],
  ['10049-10053', 'Please enter valid OTP'],
  ['10054,10076', 'Your IP has been blocked. Please try with a different IP or contact support'],
  ['10055', "You haven't set a password for your account yet. Please create a password to proceed."],

  // Registration
  ['10071', 'Mobile number is required'],
  ['10072', 'Invalid Mobile'],
  ['10073', 'OTP is required'],
  ['10074', 'OOPS!! Incorrect OTP'],
  ['10075', 'Promocode is  Invalid'],
  ['10077-10081,10083-10087', 'Please check your registration details'],
  ['10082', 'Too short Name'],

  // Forgotten password and profile
  ['10091', 'Mobile number is required'],
  ['10092', 'This mobile number is not registered. Please sign up!'],
  ['10093', INVALID_MOBILE],
  ['10094', 'OTP is required!'],
  ['10095', 'OOPS!! Incorrect OTP'],
  ['10096', 'Password is required'],
  ['10097', 'Password is Invalid'],
  ['10098', 'Confirm password is required'],
  ['10099', 'Confirm password does not match'],
  ['10100', `${BLOCKED_ACCOUNT}.`],
  ['10101', 'You have self-excluded this account!'],
  ['10102,10104-10105,10107-10109', 'Please check your profile details'],
  ['10103,10106', 'The Username already exists. Please try another'],
  ['10114', 'Password must contain minimum 8 character'],
  ['10115', 'Password must contain maximum  12 character'],
  ['10116-10119,10125-10126,10128-10135,10137,10143', 'Please check your profile details'],
  ['10121', 'Enter old password'],
  ['10122', 'Enter new password'],
  ['10123-10124', 'This Email Id is already taken. Please try with a different one.'],
  ['10127', 'Enter the valid password'],
  ['10136', 'Your profile is updated'],
  ['10138', 'Name is required'],
  ['10139', 'Surname is required'],
  ['10150-10152,10160-10164', 'Your email could not be verified'],
  ['10150,10160', 'Success'],

  // Promotions, deposits and payments
  ['10170-10187,10190-10203,10210', 'This promotion or payment is not available to you'],
  ['10170,10190,10210', 'Success'],
  ['10221-10268', SOMETHING_WRONG],
  ['10233', 'Payment Success'],
  ['10270', 'Success'],

  // Bank account, password reset by email, identity documents
  ['10331-10333,10335,10341-10352', 'Please check your bank account details'],
  ['10355', 'Your bank account has been updated'],
  ['10364-10365,10369', 'Your password could not be reset by email'],
  ['10386-10390,10400-10413', 'Please upload a valid document between 1 MB and 6 MB'],
  ['10419', 'Pending'],
  ['10420', 'Success'],

  // Transaction histories
  ['10425-10431,10441-10446,10461-10466,10980-10986,11461-11466', 'Please choose a valid date range'],
  ['10435,10450,10470,10475,11470', 'success'],

  // Promo codes, conversion between wallet and chips
  ['10491,10493,10495', INVALID_PROMO],
  ['10492', 'Promo Code Not Exists'],
  ['10496,10511', 'Please enter the amount'],
  ['10497,10512', 'Please enter the Valid amount'],
  ['10498,10508', 'Deposit Balance is low'],
  ['10499,10509', 'win Balance is low'],
  ['10500', 'Insufficient Balance'],
  ['10501', 'Balance is low'],
  ['10502', 'Oops! You cannot do this option while being seated on cash tables. Please leave seat and try again.'],
  ['10505', 'Successfully transferred to Poker Chips'],
  ['10506,10513-10514', KYC_NEEDED],
  ['10507', 'Player Playing Game'],
  ['10510', 'Invalid Player Status'],
  ['10515', 'Successfully transferred to Player Wallet'],

  // Invitations, profile, withdrawals, promo codes, reward points
  ['10556-10560', 'Your invitation could not be sent'],
  ['10566-10567,10569-10581,10591-10598', 'Please complete your profile'],
  ['10600', 'success'],
  ['10606-10617,10620,10626-10627,10630', 'This withdrawal is not possible'],
  ['10663,10666-10668,10670,10680-10683,10691-10692', INVALID_PROMO],
  ['10676', ' Promo code required'],
  ['10684', 'Promo code setting not found'],
  ['10685', 'Bonus Amount Not In Range'],
  ['10695,10700', 'success'],
  ['10805', 'Password is too short'],
  ['10806', 'Password is too long'],
  ['10861-10868', TECHNICAL_ERROR],
  ['10870', 'Success'],
  ['10991', 'Choose reward points to convert'],
  ['10993', ' reward points converted successfully'],
  ['10994', 'You do not have sufficient reward points'],
  ['10998', 'Success'],
  ['11001', 'Amount is required'],
  ['11002', 'please enter valid amount'],
  ['11003-11006,11011', 'You have reached your withdrawal limit'],
  ['11007', 'please fill profile details in profile section'],
  ['11009', 'Your withdrawal request failed. Please try again or contact customer support for details'],
  ['11010', 'withdraw success'],
  ['11012', 'Your withdrawal is pending'],
  ['11102-11106', 'This username cannot be used'],
  ['11200-11202', 'No promotions are available'],
  ['11203,11605', 'Success'],
  ['11561-11563,11565', 'No transaction was found with this reference number'],
  ['11753-11755', 'Your play chips could not be claimed'],
  ['12002-12013', 'Please check your sign-up details'],
  ['12014', 'Success'],

  // Session and service
  ['15105,15109', SOMETHING_WRONG],
  ['15107', 'Session Expired! Please login again'],
  ['15111', MAINTENANCE_COMPLETED],
  ['15500', TECHNICAL_ERROR],

  // Payments and promotions
  ['17003', 'Please enter the Amount'],
  ['17004', 'Promo Required'],
  ['17005', 'Promo Not Found'],
  ['17006', 'Amount not in range for this promocode'],
  ['17008', 'Promo code Applied Successfully'],
  ['17021-17022,17024-17027', 'Please choose a stake and a date'],
  ['17050-17052', 'Please enter a valid amount'],
  ['17059', 'TDS Amount : '],

  // Identity verification and contact details
  ['17110,17113-17123', 'Please check your name and ID number'],
  ['17111', 'Passport ID verification completed successfully.'],
  ['17112', 'Passport ID verification failed.'],
  ['17201', 'Please provide either a mobile number or an email ID.'],
  ['17202-17206,17208-17209,17211', 'This display name cannot be used'],
  ['17207', 'Please provide a valid email ID.'],
  ['17210', 'Entered email id is invalid.'],
  ['17231', 'Entered email is invalid.'],
  ['17302', 'User Registered mobile number is invalid'],
  ['17304', 'Incorrect OTP'],

  // Form validation and results of payments
  ['30051,30201-30204', 'Password must have 6-12 characters with a capital letter, a number and a special character'],
  ['30101-30105', 'Please check your sign-up details'],
  ['30151', 'Please enter the OTP'],
  ['30205', 'Please enter a valid date'],
  ['30301-30302', 'Please enter your username and password'],
  ['30401-30405', 'Please enter a valid amount'],
  ['30406', 'Payment Success'],
  ['30407', 'Payment Cancelled'],
  ['30408', 'Payment Pending'],
  ['30501-30502,30551', 'Please enter a valid withdrawal amount'],
  ['30601-30609', 'Please check your bank and contact details'],
  ['30651-30656', 'Please check your passwords'],
  ['30701-30703,30751-30752', 'This field is required'],
  ['30851', 'Please enter a valid email'],
  ['30852', 'No results found'],
])
