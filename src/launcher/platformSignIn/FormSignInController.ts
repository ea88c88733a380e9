import { appControl } from '#platform/appControl'
import { GEO_LOCATION_STATUS } from '#shared/callGeolocation'
import { ViewState } from '#shared/ViewState'
import { changeScreen, showSessionPopup } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import type { AgentResponse, HttpResult } from '../services/agentApi'
import { getServerProblem } from '../services/refusals'
import { getRefusalMessage } from '../services/serverErrors'
import { getUserName } from '../session/loginState'
import { SignInController, type SignInCallbacks } from '../signIn/SignInController'
import { CleverTapIns } from './CleverTapService'
import { errorTextHandling } from './errorTexts'
import { FirebasePushIns } from './FirebasePushNotificationService'
import { canRequestSignIn, type PlatformLoginResponse } from './locationAccess'
import { geoLocationInit, type LocationVerdict } from './GeoLocationService'
import { deleteCredentials, storeCredentials, loadCredentials } from './rememberMe'
import { buildDeviceFields, isAccepted, completeSignIn } from './signInRequest'

/** Signs in players of the operator's own platform, after checking that they may play at their location. */
export class FormSignInController extends SignInController {
  readonly rememberMe = new ViewState(false)
  private wasLocationBlocked = false
  constructor(
    callbacks: SignInCallbacks,
    private checkLocation = geoLocationInit,
  ) {
    super(callbacks)
  }

  loadInitialValues = async () => {
    const { rememberMe, ...entries } = await loadCredentials()
    this.rememberMe.show(rememberMe)
    return entries
  }

  /** Toggles "Remember Me". Clearing the checkbox immediately deletes the stored credentials. */
  toggleRememberMe = () => {
    this.rememberMe.show(!this.rememberMe.current)
    if (!this.rememberMe.current) void deleteCredentials()
  }

  submit = (username: string, password: string) =>
    this.runExclusive(async () => {
      const verdict = await this.checkLocation()
      if (!canRequestSignIn(verdict.geoCode)) return this.requestLocationAccess(verdict)
      const fcmToken = await FirebasePushIns.regenerateToken()
      const entries = { Username: username, Password: password, username, password, type: 2 }
      const reply = await this.sendRequest('authenticate', { ...entries, ...buildDeviceFields(verdict, fcmToken) })
      if (!reply) return
      const login = reply.data as PlatformLoginResponse
      // Next time, the form starts with the server's user name. The player may have typed an email address instead.
      const userName = getUserName({ userName: login.userData.username }) || username
      void (this.rememberMe.current ? storeCredentials(userName, password) : deleteCredentials())
      if (completeSignIn(login, verdict, { userName })) changeScreen(SCREEN_NAMES.LAUNCHER)
    })

  showNotAvailable = () => this.callbacks.showTooltip("This page isn't available yet.")

  /**
   * Explains why the app needs the player's location. If access to it is blocked, the next press on the login button
   * opens the system's app settings.
   */
  private requestLocationAccess({ geoCode, text, title }: LocationVerdict) {
    const isBlocked = geoCode === GEO_LOCATION_STATUS.GEO_PERMISSSION_BLOCKED
    if (isBlocked && this.wasLocationBlocked) appControl.openAppSettings()
    else showSessionPopup(text, title)
    this.wasLocationBlocked = isBlocked
  }

  protected override isAccepted = isAccepted

  protected override getErrorMessage = (reply: AgentResponse | null, result: HttpResult) => {
    const refusal = reply?.firstCode ? errorTextHandling(reply.firstCode, reply.message) : getRefusalMessage(reply)
    const remark = getServerProblem(result) ?? refusal
    CleverTapIns.userEvent(
      'Login',
      reply ? { status: 'Failed', remark } : { status: 'API_Dropped', remark: 'Server Error' },
    )
    return remark
  }
}
