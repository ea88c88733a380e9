import { useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { useViewState } from '#shared/useViewState'
import { DoubleTapGuard } from '#shared/views/DoubleTapGuard'
import { ExternalScreen } from '#shared/views/ExternalScreen'
import { getWebPageUrl } from '#shared/getWebPageUrl'
import { SCREEN_NAMES } from '../core/screenNames'
import { AgentChangePassword } from '../signIn/AgentChangePassword'
import { SignInPanel } from '../signIn/SignInPanel'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { InAppController } from './InAppController'
import { Logout } from './Logout'
import { PageLayout } from './PageLayout'

/** `screenChange` returns to the game after a page has closed. */
export type InAppContainerProps = { screenChange: (flag: boolean, screenName: string) => void }

/** Shows the open in-app page above the sign-in, the launcher and the tables. Touches outside the page pass through. */
export function InAppContainer({ screenChange }: InAppContainerProps) {
  const { showAuthErrorTooltip } = useAuthErrorTooltip()
  const [pages] = useState(() => new InAppController(screenChange, showAuthErrorTooltip))
  useLayoutEffect(() => pages.start(), [pages])
  const { screenName } = useViewState(pages.view)
  return (
    <View style={styles.container} pointerEvents="box-none">
      {screenName === SCREEN_NAMES.LOGOUT && (
        <Logout changeScreen={pages.goToAuthentication} closeLogout={pages.closeLogout} />
      )}
      {screenName === SCREEN_NAMES.CHANGEPASSWORDSCREEN && (
        <PageLayout title="Change Password" onBackPress={pages.goBack}>
          <SignInPanel>
            <AgentChangePassword isforcedMode screenHandler={stayOnPage} movement="open" />
          </SignInPanel>
        </PageLayout>
      )}
      {screenName === SCREEN_NAMES.AVATARPAGE && (
        <PageLayout title="Avatar" onBackPress={pages.goBack}>
          <ExternalScreen link={getAvatarPageUrl()} background={ColorPalettes.textColors.text_dark} />
        </PageLayout>
      )}
      {/* Blocks the second tap of a double tap on "Back", which would otherwise hit the lobby's menu button. */}
      <DoubleTapGuard popups={[screenName]} />
    </View>
  )
}

const getAvatarPageUrl = () =>
  getWebPageUrl(settings.webPagesUrl, 'avatar', processValues.loginData?.userData.autoLoginToken ?? '')

/**
 * Never called here. `AgentChangePassword` only needs it to return to the sign-in after a new player has set a
 * password.
 */
const stayOnPage = () => {}

const styles = StyleSheet.create({
  container: { position: 'absolute', width: '100%', height: '100%', overflow: 'hidden' },
})
