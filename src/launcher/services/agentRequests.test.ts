import { processValues } from '#shared/processValues'
import { version } from '#shared/version'
import {
  buildAutoLoginParams,
  buildChangePassParams,
  buildGameLaunchParams,
  buildLoginParams,
  buildLogoutParams,
  buildSecurityUpdateParams,
  buildValidateSecurityCodeParams,
} from './agentRequests'

processValues.loginData = { userData: { username: 'marlow', userId: 7 } }
processValues.bearerToken = 'bearer1'

const commonFields = { domainName: '', isCat: true, osType: 2, productName: 'brenvale', version, browserType: 0 }

test.each([
  [
    'loginAction',
    buildLoginParams('marlow', 'Pässw0rd'),
    {
      ...commonFields,
      userName: 'marlow',
      password: 'UMOkc3N3MHJk',
      platform: 'Mobile',
      device: 'web',
      pk_platform: 'PKMWEB',
      ucid: 'web',
      os_version: 'web',
    },
  ],
  [
    'autoLoginAction',
    buildAutoLoginParams({ Session: 's1', autoLoginToken: 'old', userData: { username: 'marlow', userId: 7 } }),
    { ...commonFields, userId: 7, userName: 'marlow', authToken: 's1', sessionId: '', password: '' },
  ],
  [
    'validateSecurityCodeAction',
    buildValidateSecurityCodeParams('012345'),
    { userName: 'marlow', securityCode: '012345', sessionId: '', productName: 'brenvale', browserType: 0 },
  ],
  [
    'securityUpdateAction',
    buildSecurityUpdateParams('482915', '482916'),
    {
      userName: 'marlow',
      sessionId: '',
      securityCode: '482915',
      confirmSecurityCode: '482916',
      productName: 'brenvale',
    },
  ],
  [
    'changePassAction',
    buildChangePassParams('a', undefined, 'b'),
    { userName: 'marlow', currPass: 'YQ==', newPass: '', conPass: 'Yg==' },
  ],
  [
    'gameLaunchAction',
    buildGameLaunchParams(),
    {
      userId: 7,
      userName: 'marlow',
      gameId: 'b2b_poker',
      deviceType: 'MOBILE',
      productName: 'brenvale',
      brandType: 1,
    },
  ],
  [
    'logoutAction',
    buildLogoutParams(),
    {
      paramsData: { userName: 'marlow', userId: 7, sessionId: '', productName: 'brenvale' },
      header: { Authorization: 'Bearer bearer1' },
      baseURL: undefined,
    },
  ],
])('builds the body of %s', (_action, body, expected) => {
  expect(body).toEqual(expected)
})
