import { useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { processValues } from '#shared/processValues'
import { settings } from '#shared/settings'
import { useViewState } from '#shared/useViewState'
import { ExternalScreen } from '#shared/views/ExternalScreen'
import { webPageAddress } from '#shared/webPageAddress'
import { SCREEN_NAMES } from '../core/screenNames'
import { AgentChangePassword } from '../signIn/AgentChangePassword'
import { SignInPanel } from '../signIn/SignInPanel'
import { useAuthErrorTooltip } from '../widgets/loaderContext'
import { InAppController } from './InAppController'
import { Logout } from './Logout'
import { PageLayout } from './PageLayout'

/** Leads back to the game or to the launcher. */
export type InAppContainerProps = { screenChange: (flag: boolean, screenName: string) => void }

/** The page over sign-in, launcher and tables. Where it draws nothing, touches pass through. */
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
            <AgentChangePassword isforcedMode screenHandler={stay} movement="open" />
          </SignInPanel>
        </PageLayout>
      )}
      {screenName === SCREEN_NAMES.AVATARPAGE && (
        <PageLayout title="Avatar" onBackPress={pages.goBack}>
          <ExternalScreen link={avatarPage()} background={ColorPalettes.textColors.text_dark} />
        </PageLayout>
      )}
    </View>
  )
}

const avatarPage = () =>
  webPageAddress(settings.webPagesUrl, 'avatar', processValues.loginData?.userData.autoLoginToken ?? '')

/** A forced change leads to no other page of the sign-in. */
const stay = () => {}

const styles = StyleSheet.create({
  container: { position: 'absolute', width: '100%', height: '100%', overflow: 'hidden' },
})
