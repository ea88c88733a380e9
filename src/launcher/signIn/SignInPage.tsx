import { type ReactNode, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ColorPalettes } from '#config/ColorPalettes'
import { CUSTOM_FONT } from '#config/CUSTOM_FONT'
import { AUTHENTICATION_IMPORTER } from '#config/LauncherImages'
import { Pressable } from '#shared/views/Pressable'
import { AUTHENTICATION } from '../core/LauncherFontSizes'
import { getFontSize } from '../core/responsive'
import { getLayoutStyle } from '../core/getLayoutStyle'
import type { ScreenHandler } from '../session/loginState'
import { CustomAnimatedPage } from '../widgets/CustomAnimatedPage'
import { CustomImageRender } from '../widgets/CustomImageRender'
import { CustomTooltipScroll, type CustomTooltipScrollProps } from './CustomTooltipScroll'
import { SignInLogo } from './SignInLogo'
import { VERIFICATION_STYLES } from './VERIFICATION_STYLES'

/** Props of every sign-in page: the function that opens the next page, and the side from which this one slides in. */
export type SignInScreenProps = { screenHandler: ScreenHandler; movement: string }

export type SignInPageProps = {
  movement: string
  title: string
  subtitle: string
  /** Help text that opens from a question mark beside the subtitle. Without it, there is no question mark. */
  help?: Omit<CustomTooltipScrollProps, 'closePopup'>
  children: ReactNode
}

/** Layout of the code and password pages: the logo, and below it a column that slides in. */
export function SignInPage({ movement, title, subtitle, help, children }: SignInPageProps) {
  const [isHelpShown, setHelpShown] = useState(false)
  const toggleHelp = (isShown: boolean) => {
    Keyboard.dismiss()
    setHelpShown(isShown)
  }
  const { textStyle91, forgotPassTxt } = AUTHENTICATION
  return (
    <View style={styles.page}>
      <SignInLogo />
      <CustomAnimatedPage movement={movement}>
        {/* Let the form scroll, because it doesn't fit on a phone in landscape or above the keyboard. */}
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll}>
          <View role="form" aria-label={title} style={styles.column}>
            <Text role="heading" style={[styles.title, { fontSize: getFontSize(textStyle91) }]}>
              {title}
            </Text>
            <View style={getLayoutStyle(VERIFICATION_STYLES, 'securityCodeHeaderContainer')}>
              <Text
                selectable={false}
                style={[
                  getLayoutStyle(VERIFICATION_STYLES, 'securityCodeHeaderText'),
                  { fontSize: getFontSize(forgotPassTxt) },
                ]}
              >
                {subtitle}
              </Text>
              {help && (
                <View style={getLayoutStyle(VERIFICATION_STYLES, 'questionMarkContainer')}>
                  <Pressable
                    role="button"
                    aria-label="Help"
                    onPress={() => toggleHelp(!isHelpShown)}
                    style={styles.help}
                  >
                    <CustomImageRender
                      defaultImage={AUTHENTICATION_IMPORTER.questionMarkIcon}
                      style={getLayoutStyle(VERIFICATION_STYLES, 'questionMarkIcon')}
                    />
                  </Pressable>
                </View>
              )}
            </View>
            {children}
          </View>
        </ScrollView>
      </CustomAnimatedPage>
      {help && isHelpShown && <CustomTooltipScroll {...help} closePopup={() => toggleHelp(false)} />}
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
  // Enlarges the tap area to 44 points, while the row stays as high as the 22-point icon.
  help: { padding: 11, margin: -11 },
})
