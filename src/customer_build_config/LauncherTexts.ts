/** The launcher's texts: its language tables and the tables from result code to message. */
export { en } from './texts/en'
export { apiError, clientAndServerError, clientError, CLIENTERRORCODES, ErrorCodeDetails } from './texts/errorTables'
export { myn, tn } from './texts/otherLanguages'
export { SERVERERRORCODES } from './texts/SERVERERRORCODES'
