import { Text, View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { increaseBrightness } from '#shared/increaseBrightness'
import { ClickHandler } from '#poker/core/MultiClickHandler'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import greenButton from '#poker/customer_build_config/assets/images/game/popups/common_green_button.png'
import checked from '#poker/customer_build_config/assets/images/game/portrait/AutopostBBchecked.png'
import unchecked from '#poker/customer_build_config/assets/images/game/portrait/AutopostBBunchecked.png'
import type { TableActions } from '../TableActions'
import { runGuarded } from '../runGuarded'
import { ButtonBackground } from './ButtonBackground'
import { CustomActionButton } from './CustomActionButton'
import type { FooterView } from './FooterController'
import { GameFooterStyle } from './GameFooterStyle'

const joinColour = increaseBrightness(ColorPalettesProvider.game.board.footer_btn.join, -14)

type SeatButtonsProps = { view: FooterView; lobbyId: number; actions: TableActions }

/** The buttons for seat actions, such as joining the waiting list. They change only after the server has responded. */
export const SeatButtons = ({ view, lobbyId, actions }: SeatButtonsProps) => (
  <>
    {view.waitingTableButton.active && <FooterWaitingButton view={view} onPress={actions.joinWaitingListClicked} />}
    {view.sitoutJoinNowButton && (
      <View style={getLayoutStyle(GameFooterStyle, 'side')}>
        <AnimatedButton onButtonPressed={actions.onSitoutJoinPress}>
          <View style={getLayoutStyle(GameFooterStyle, 'actionFace')}>
            <ButtonBackground
              style={[getLayoutStyle(GameFooterStyle, 'actionGround'), { backgroundColor: joinColour }]}
            />
            <Text style={getLayoutStyle(GameFooterStyle, 'actionBtnText')}>Join Now</Text>
          </View>
        </AnimatedButton>
      </View>
    )}
    {view.showAddonBtn && (
      <CustomActionButton
        title="Add On"
        bgImageUrl={greenButton}
        selected
        onPress={() => runGuarded(ClickHandler.ADDON, actions.sendAddonLoadRequest)}
      />
    )}
    {view.autobbButton.active && lobbyId !== StaticKey.LOBBY_TOURNAMENT_ID && (
      <CustomActionButton
        isSelectable
        title="Play Next Hand"
        bgImageUrl={view.autobbButton.selected ? checked : unchecked}
        selected={view.autobbButton.selected}
        onPress={() => actions.onAutoBBPress(!view.autobbButton.selected)}
      />
    )}
  </>
)

type FooterWaitingButtonProps = { view: FooterView; onPress: (join: boolean) => Promise<void> }

function FooterWaitingButton({ view, onPress }: FooterWaitingButtonProps) {
  const { selected } = view.waitingTableButton
  const { waitingListPosition, totalWaitList } = view.playerWaitList
  return (
    <>
      <CustomActionButton
        title={selected ? 'Unjoin wait list' : 'Join Wait list'}
        bgImageUrl={selected ? checked : unchecked}
        selected={selected}
        onPress={() => onPress(!selected)}
      />
      <Text style={getLayoutStyle(GameFooterStyle, 'joinWaitingText')}>
        {selected ? `Your Waiting List Position : ${waitingListPosition}` : `Waiting List Count : ${totalWaitList}`}
      </Text>
    </>
  )
}
