/*
 * Checks that a known code gives its text, an unknown one comes back as a string, and only
 * `errorTextHandling` replaces an empty code with a text.
 */
import { clientErrorTextHandling, errorTextHandling } from './errorTexts'

test.each([
  [errorTextHandling, 10060, 'Success'],
  [errorTextHandling, '15107', 'Session Expired! Please login again'],
  [errorTextHandling, 99999, '99999'],
  [errorTextHandling, 0, 'Empty code'],
  [errorTextHandling, '', 'Empty code'],
  [errorTextHandling, 'Not from here', 'Not from here'],
  [clientErrorTextHandling, '30903', 'Geo Restriction'],
  [clientErrorTextHandling, '', ''],
])('%p(%p) returns "%s"', (read, code, text) => {
  expect(read(code)).toBe(text)
})
