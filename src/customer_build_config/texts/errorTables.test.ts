import { parseCodeRanges } from './codeTables'
import { apiError, clientAndServerError, clientError, ErrorCodeDetails } from './errorTables'
import { formErrors } from './formErrors'
import { myn, tn } from './otherLanguages'
import { platformCodes } from './platformCodes'

const allCodes =
  '404, 10001-10012, 10019-10026, 10040-10055, 10060, 10070-10087, 10090-10110, 10114-10119, 10121-10140, 10143, 10150-10152, 10160-10164, 10170-10187, 10190-10203, 10210, 10221-10268, 10270, 10331-10333, 10335, 10341-10352, 10355, 10364-10365, 10369, 10386-10390, 10400-10413, 10419-10420, 10425-10431, 10435, 10441-10446, 10450, 10461-10466, 10470, 10475, 10491-10493, 10495-10502, 10505-10515, 10556-10560, 10566-10567, 10569-10581, 10591-10598, 10600, 10606-10617, 10620, 10626-10627, 10630, 10663, 10666-10668, 10670, 10676, 10680-10685, 10691-10692, 10695, 10700, 10805-10806, 10861-10868, 10870, 10980-10986, 10991, 10993-10994, 10998, 11001-11007, 11009-11012, 11102-11106, 11200-11203, 11461-11466, 11470, 11561-11563, 11565, 11605, 11753-11755, 12002-12014, 15105, 15107, 15109, 15111, 15500, 17003-17006, 17008, 17021-17022, 17024-17027, 17050-17052, 17059, 17110-17123, 17201-17211, 17231, 17302, 17304, 30051, 30101-30105, 30151, 30201-30205, 30301-30302, 30401-30408, 30501-30502, 30551, 30601-30609, 30651-30656, 30701-30703, 30751-30752, 30851-30852'

test('every known platform code has a text, and there are no other codes', () => {
  expect(Object.keys(platformCodes)).toEqual(parseCodeRanges(allCodes))
})

test.each([
  ['platform errors', ErrorCodeDetails.errors, 508],
  ['client errors', clientError.errors, 50],
  ['API errors', apiError.errors, 325],
  ['API errors, split table', clientAndServerError.apiErrors, 280],
  ['client errors, split table', clientAndServerError.clientErrors, 94],
  ['login texts of the platform', ErrorCodeDetails.LOGIN_TXT, 62],
  ['page texts of the platform', ErrorCodeDetails.IN_APP_TXT, 51],
  ['sign-up validation errors', formErrors.signUpValidation, 43],
  ['sign-up errors', formErrors.signupErrCode, 12],
  ['sign-up errors in another language', myn.ErrorCode.signupErrCode, 53],
  ['login texts in another language', tn.LOGIN_TXT, 40],
])('the message table for %s is complete', (_name, table, size) => {
  expect(Object.keys(table)).toHaveLength(size)
})
