import { Text, View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { increaseBrightness } from '#shared/increaseBrightness'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useViewState } from '#shared/useViewState'
import { formatButtonAmount, type MoneyFormat } from '../../chips/formatAmount'
import { getDecimalValue } from '../../layout/amounts'
import type { RaiseController } from '../raise/RaiseController'
import type { ActionButton, ActionLabel } from './actionButtons'
import { ButtonBackground } from './ButtonBackground'
import { GameFooterStyle } from './GameFooterStyle'
import { useIsSettled } from '../../useIsSettled'

const { fold, call, check, raise } = ColorPalettesProvider.game.board.footer_btn
/** The palette's colours, darkened so that white text stays readable. */
const buttonColours = Object.fromEntries(
  Object.entries({ Fold: fold, Call: call, Check: check, Bet: raise, Raise: raise }).map(([label, colour]) => [
    label,
    increaseBrightness(colour, -14),
  ]),
)
const LONG_AMOUNT_LENGTH = 11
const isBetOrRaise = (label: ActionLabel) => label === 'Bet' || label === 'Raise'

type FooterActionButtonsProps = {
  actions: ActionButton[]
  /** Whether the raise bar is open. "Raise" then sends the chosen amount. */
  isRaiseBarOpen: boolean
  raise: RaiseController
  money: MoneyFormat
  onPress: (label: ActionLabel) => void
}

/** The buttons for the player's turn: fold, check or call, and raise. */
export function FooterActionButtonsContainer(props: FooterActionButtonsProps) {
  const { actions, isRaiseBarOpen, raise, money, onPress } = props
  // Ignore taps on buttons that have just appeared or changed. The player may have meant a pre-action checkbox that was
  // there before, or a call at the previous price.
  const isSettled = useIsSettled(actions.length > 0, JSON.stringify(actions))
  // Once the raise bar is open, "Raise" sends the bet, so ignore the second tap of a double tap. Disabling the button
  // instead would remove its keyboard focus.
  const isBarSettled = useIsSettled(isRaiseBarOpen)
  const shouldIgnoreTap = (label: ActionLabel) => isBetOrRaise(label) && isRaiseBarOpen && !isBarSettled
  return actions.map(({ label, amount }) => (
    <View key={label} style={getLayoutStyle(GameFooterStyle, 'action')}>
      <AnimatedButton disabled={!isSettled} onButtonPressed={shouldIgnoreTap(label) ? undefined : () => onPress(label)}>
        <View style={getLayoutStyle(GameFooterStyle, 'actionFace')}>
          <ButtonBackground
            style={[getLayoutStyle(GameFooterStyle, 'actionGround'), { backgroundColor: buttonColours[label] }]}
          />
          {isBetOrRaise(label) ? (
            <RaiseText label={label} raise={raise} money={money} />
          ) : (
            <ActionText label={label} amount={amount ? formatButtonAmount(amount, money) : ''} />
          )}
        </View>
      </AnimatedButton>
    </View>
  ))
}

/** A separate component, so that moving the slider doesn't render the other buttons again. */
function RaiseText({ label, raise, money }: Pick<FooterActionButtonsProps, 'raise' | 'money'> & { label: string }) {
  useViewState(raise.view)
  return <ActionText label={label} amount={formatButtonAmount(raise.bet, money)} />
}

const ActionText = ({ label, amount }: { label: string; amount: string }) => (
  <Text
    style={[
      getLayoutStyle(GameFooterStyle, 'actionText'),
      getDecimalValue(amount).length >= LONG_AMOUNT_LENGTH && getLayoutStyle(GameFooterStyle, 'actionText_long'),
    ]}
  >
    {amount ? `${label}\n${amount}` : label}
  </Text>
)
