import { appControl } from '#platform/appControl'
import { GEO_LOCATION_STATUS } from '#shared/callGeolocation'
import { ViewState } from '#shared/ViewState'
import { changeScreen, sessionExpired } from '../core/launcherBus'
import { SCREEN_NAMES } from '../core/screenNames'
import type { AgentReply } from '../services/agentApi'
import { refusalText } from '../services/serverErrors'
import { SignInController, type SignInPorts } from '../signIn/SignInController'
import { CleverTapIns } from './CleverTapService'
import { errorTextHandling } from './errorTexts'
import { FirebasePushIns } from './FirebasePushNotificationService'
import { mayAsk, type PlatformLogin } from './gate'
import { geoLocationInit, type Verdict } from './GeoLocationService'
import { forget, remember, remembered } from './rememberMe'
import { deviceFields, isAccepted, letIn } from './signInRequest'

/** Name and password of a player of the operator's own platform, who has to stand where he may play. */
export class FormSignInController extends SignInController {
  readonly rememberMe = new ViewState(false)
  private wasBlocked = false
  constructor(
    ports: SignInPorts,
    private locate = geoLocationInit,
  ) {
    super(ports)
  }

  lastEntries = async () => {
    const { rememberMe, ...entries } = await remembered()
    this.rememberMe.show(rememberMe)
    return entries
  }

  /** Whoever clears the box wants nothing kept from this moment on. */
  toggleRememberMe = () => {
    this.rememberMe.show(!this.rememberMe.current)
    if (!this.rememberMe.current) void forget()
  }

  submit = (username: string, password: string) =>
    this.once(async () => {
      const verdict = await this.locate()
      if (!mayAsk(verdict.geoCode)) return this.askForLocation(verdict)
      const fcmToken = await FirebasePushIns.regenerateToken()
      const entries = { Username: username, Password: password, username, password, type: 2 }
      const reply = await this.post('authenticate', { ...entries, ...deviceFields(verdict, fcmToken) })
      if (!reply) return
      void (this.rememberMe.current ? remember(username, password) : forget())
      if (letIn(reply.data as PlatformLogin, verdict, { userName: username })) changeScreen(SCREEN_NAMES.LAUNCHER)
    })

  notAvailable = () => this.ports.showTooltip('This page is not available yet.')

  /** A system that asks the player no more leaves him the settings: the popup tells of them, the next press opens them. */
  private askForLocation({ geoCode, text, title }: Verdict) {
    const isBlocked = geoCode === GEO_LOCATION_STATUS.GEO_PERMISSSION_BLOCKED
    if (isBlocked && this.wasBlocked) appControl.openAppSettings()
    else sessionExpired(text, title)
    this.wasBlocked = isBlocked
  }

  protected override isAccepted = isAccepted

  protected override refusalOf = (reply: AgentReply | null) => {
    const remark = reply?.firstCode ? errorTextHandling(reply.firstCode, reply.message) : refusalText(reply)
    CleverTapIns.userEvent(
      'Login',
      reply ? { status: 'Failed', remark } : { status: 'API_Dropped', remark: 'Server Error' },
    )
    return remark
  }
}
