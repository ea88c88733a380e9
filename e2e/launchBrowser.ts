import { chromium, type LaunchOptions } from 'playwright-core'
import { findOrInstallChromium } from '../scripts/chromium'

const DISABLED_FEATURES = [
  // Two hidden pages for the suggestions of the address bar. Chromium loads them into each new window, which takes about
  // two seconds of CPU time.
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  // Features that Playwright disables too. Repeated here, because this list replaces Playwright's own.
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'HttpsFirstBalancedModeAutoEnable',
  'LensOverlay',
  'MediaRouter',
  'PaintHolding',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'OptimizationHints',
  'NetworkTimeServiceQuerying',
  'AimEnabled',
  'PreconnectToSearch',
]

/** Starts a browser for tests. */
export const launchBrowser = ({ args = [], ...options }: LaunchOptions = {}) =>
  chromium.launch({
    executablePath: findOrInstallChromium(),
    args: [`--disable-features=${DISABLED_FEATURES.join()}`, ...args],
    ...options,
  })
