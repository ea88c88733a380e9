import { render, screen } from '@testing-library/react'
import { COMMON_IMPORTER } from '#config/LauncherImages'
import { LauncherEventNames } from '../core/LauncherEventNames'
import { StaticKey } from '../core/StaticKey'
import { MaintenancePage } from './MaintenancePage'

test('shows the maintenance message as text if there is no image', () => {
  const backgrounds: unknown[] = []
  StaticKey.GLOBAL_EMITTER.on(
    LauncherEventNames.CHANGE_BG,
    (_statusBarColor, options) => void backgrounds.push(options),
  )
  render(<MaintenancePage />)
  expect(screen.getByText('for Maintenance')).toBeTruthy()
  expect(backgrounds).toEqual([{ bg: false, customBgColor: '', customBg: COMMON_IMPORTER.bg, logo: false }])
})
