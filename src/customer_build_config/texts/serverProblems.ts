import { buildCodeTable, getCodeTexts } from './codeTables'
import { SERVERERRORCODES } from './SERVERERRORCODES'

export const TECHNICAL_ERROR = 'We are facing some technical error at this moment! Please try again!'
export const SOMETHING_WRONG = 'Something went wrong. Please try again.'
export const MAINTENANCE_COMPLETED = 'Maintenance is completed.Please try again'

/** Messages for the codes of maintenance and technical errors. The same request may succeed later. */
export const serverProblems = {
  ...getCodeTexts(SERVERERRORCODES, '124,205,500,503'),
  // The five-digit codes are those of the operator's own platform.
  ...buildCodeTable([
    ['10041-10042,15500', TECHNICAL_ERROR],
    // 10060 means success, so if a request fails with this code, the response is incomplete.
    ['10060,15105,15109', SOMETHING_WRONG],
    ['15111', MAINTENANCE_COMPLETED],
  ]),
}
