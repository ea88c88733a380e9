import { StaticKey } from '#poker/core/StaticKey'
import { savePreferences } from '#poker/services/table/savePreferences'
import { PopupFrame } from '../../popups/PopupFrame'
import { TooltipPopup } from '../../popups/notices/TooltipPopup'
import { BettingOptions } from '../betting/BettingOptions'
import { ChatModule } from '../chat/ChatModule'
import { HandRankings } from '../HandRankings'
import { SettingsMenu } from '../settings/SettingsMenu'
import { HamburgerMenu } from '../side/HamburgerMenu'
import { TableThemes } from '../themes/TableThemes'
import type { SharedPopupRenderers } from './SharedPopupRenderers'

const TOOLTIP_MS = 4000

/** Render functions for menus, settings, themes, chat, hand rankings, bet presets and tooltips. */
export const playerPopups: SharedPopupRenderers<
  'menu' | 'theme' | 'settings' | 'chat' | 'handRankings' | 'bettingOptions' | 'tooltip'
> = {
  menu: (popup, host) => <HamburgerMenu host={host} popupTable={popup} />,
  theme: (popup, host) => (
    <PopupFrame
      boardId={popup.table.boardId}
      height={{ p: 0.316502463, l: 0.75 }}
      desktopSize={[0.520833333, 0.5]}
      closeBtnWidth={0.08}
      closePopup={() => host.close('theme')}
    >
      <TableThemes
        themeEngineChangeRequest={(chosen) => {
          host.close('theme')
          void savePreferences(popup.table, () => chosen)
        }}
      />
    </PopupFrame>
  ),
  settings: (popup, host) => <SettingsMenu host={host} popupTable={popup} />,
  chat: ({ table, roomId, playerType }, host) => (
    <ChatModule table={table} roomId={roomId} playerType={playerType} closePopup={() => host.close('chat')} />
  ),
  handRankings: (_popup, host) => (
    <PopupFrame
      // In landscape the popup must begin below the table tiles, which would otherwise cover the close button.
      height={{ p: 0.784482759, l: 0.75 }}
      width={0.8}
      desktopSize={[0.8, 0.62]}
      closePopup={() => host.close('handRankings')}
    >
      <HandRankings />
    </PopupFrame>
  ),
  bettingOptions: (popup, host) => (
    <PopupFrame
      boardId={popup.table.boardId}
      height={{ p: 0.9, l: 0.97 }}
      desktopSize={[0.429166667, 0.9]}
      closePopup={() => host.close('bettingOptions')}
    >
      <BettingOptions
        themeEngineObject={StaticKey.THEME_ENGINE_OBJECT}
        updateThemeEngine={(change) => savePreferences(popup.table, change)}
      />
    </PopupFrame>
  ),
  tooltip: (message, host) => (
    <TooltipPopup message={message} delay={TOOLTIP_MS} closePopup={() => host.close('tooltip')} />
  ),
}
