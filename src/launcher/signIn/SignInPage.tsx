import { type ReactNode, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AUTHENTICATION_IMPORTER } from '#config/LauncherImages'
import { Pressable } from '#shared/views/Pressable'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { fontSizeOf } from '../core/responsive'
import { styleOf } from '../core/styleOf'
import type { ScreenHandler } from '../session/loginState'
import { CustomAnimatedPage } from '../widgets/CustomAnimatedPage'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { CustomTooltipScroll, type CustomTooltipScrollProps } from './CustomTooltipScroll'
import { SignInLogo } from './SignInLogo'
import { VERIFICATION_STYLES } from './VERIFICATION_STYLES'

/** What each page of the sign-in gets: the way to the next one, and the side from which it slides in itself. */
export type SignInScreenProps = { screenHandler: ScreenHandler; movement: string }

export type SignInPageProps = {
  movement: string
  title: string
  subtitle: string
  /** What the question mark beside the subtitle tells; without it there is none. */
  help?: Omit<CustomTooltipScrollProps, 'closePopup'>
  children: ReactNode
}

/** The frame of the code and password pages: the logo, and below it one column that slides in. */
export function SignInPage({ movement, title, subtitle, help, children }: SignInPageProps) {
  const [isHelpShown, setHelpShown] = useState(false)
  const showHelp = (isShown: boolean) => {
    Keyboard.dismiss()
    setHelpShown(isShown)
  }
  const { textStyle91, forgotPassTxt } = AUTHENTICATION
  return (
    <View style={styles.page}>
      <SignInLogo />
      <CustomAnimatedPage movement={movement}>
        {/* On its side, or above a keyboard, a phone is too low for the whole form. */}
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll}>
          <View role="form" aria-label={title} style={styles.column}>
            <Text role="heading" style={[styles.title, { fontSize: fontSizeOf(textStyle91) }]}>
              {title}
            </Text>
            <View style={styleOf(VERIFICATION_STYLES, 'securityCodeHeaderContainer')}>
              <Text
                selectable={false}
                style={[
                  styleOf(VERIFICATION_STYLES, 'securityCodeHeaderText'),
                  { fontSize: fontSizeOf(forgotPassTxt) },
                ]}
              >
                {subtitle}
              </Text>
              {help && (
                <View style={styleOf(VERIFICATION_STYLES, 'questionMarkContainer')}>
                  <Pressable role="button" aria-label="Help" onPress={() => showHelp(!isHelpShown)} style={styles.help}>
                    <CustomImageRender
                      defaultImage={AUTHENTICATION_IMPORTER.questionMarkIcon}
                      style={styleOf(VERIFICATION_STYLES, 'questionMarkIcon')}
                    />
                  </Pressable>
                </View>
              )}
            </View>
            {children}
          </View>
        </ScrollView>
      </CustomAnimatedPage>
      {help && isHelpShown && <CustomTooltipScroll {...help} closePopup={() => showHelp(false)} />}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  scroll: { position: 'absolute', top: '22%', bottom: 0, width: '100%' },
  column: { width: '88.807%', alignSelf: 'center', alignItems: 'center', paddingBottom: 16 },
  title: {
    marginBottom: 8,
    fontFamily: CUSTOM_FONT.bold,
    color: ColorPalettes.textColors.text_white,
    textAlign: 'center',
  },
  // The thumb gets 44 points, the row only the picture's 22.
  help: { padding: 11, margin: -11 },
})
