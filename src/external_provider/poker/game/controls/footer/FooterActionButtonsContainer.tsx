import { Text, View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalettesProvider } from '#poker/core/ColorPalettesProvider'
import { increaseBrightness } from '#shared/increaseBrightness'
import { styleOf } from '#poker/core/styleOf'
import { useViewState } from '#shared/useViewState'
import { betText, type Money } from '../../chips/amountText'
import { getDecimalValue } from '../../layout/amounts'
import type { RaiseController } from '../raise/RaiseController'
import type { ActionButton, ActionLabel } from './actionButtons'
import { ButtonGround } from './ButtonGround'
import { GameFooterStyle } from './GameFooterStyle'
import { useSettled } from '../../useSettled'

const { fold, call, check, raise } = ColorPalettesProvider.game.board.footer_btn
/** White text needs a darker ground than the roles give. */
const faces = Object.fromEntries(
  Object.entries({ Fold: fold, Call: call, Check: check, Bet: raise, Raise: raise }).map(([label, colour]) => [
    label,
    increaseBrightness(colour, -14),
  ]),
)
const LONG_AMOUNT = 11
const isRaise = (label: ActionLabel) => label === 'Bet' || label === 'Raise'

type FooterActionButtonsProps = {
  actions: ActionButton[]
  /** He chooses an amount, and "Raise" sends it. */
  isRaising: boolean
  raise: RaiseController
  money: Money
  onPress: (label: ActionLabel) => void
}

/** Fold, check or call, and raise, in the own turn. */
export function FooterActionButtonsContainer(props: FooterActionButtonsProps) {
  const { actions, isRaising, raise, money, onPress } = props
  // They come where the boxes were, and may ask another price a moment later.
  const isSettled = useSettled(actions.length > 0, JSON.stringify(actions))
  // An open raise bar gives "Raise" another meaning. Disabled for a moment, the button would lose the keyboard.
  const isBarSettled = useSettled(isRaising)
  const isSecondTap = (label: ActionLabel) => isRaise(label) && isRaising && !isBarSettled
  return actions.map(({ label, amount }) => (
    <View key={label} style={styleOf(GameFooterStyle, 'action')}>
      <AnimatedButton disabled={!isSettled} onButtonPressed={isSecondTap(label) ? undefined : () => onPress(label)}>
        <View style={styleOf(GameFooterStyle, 'actionFace')}>
          <ButtonGround style={[styleOf(GameFooterStyle, 'actionGround'), { backgroundColor: faces[label] }]} />
          {isRaise(label) ? (
            <RaiseText label={label} raise={raise} money={money} />
          ) : (
            <ActionText label={label} amount={amount ? betText(amount, money) : ''} />
          )}
        </View>
      </AnimatedButton>
    </View>
  ))
}

/** Follows the slider without drawing the other buttons again. */
function RaiseText({ label, raise, money }: Pick<FooterActionButtonsProps, 'raise' | 'money'> & { label: string }) {
  useViewState(raise.view)
  return <ActionText label={label} amount={betText(raise.bet, money)} />
}

const ActionText = ({ label, amount }: { label: string; amount: string }) => (
  <Text
    style={[
      styleOf(GameFooterStyle, 'actionText'),
      getDecimalValue(amount).length >= LONG_AMOUNT && styleOf(GameFooterStyle, 'actionText_long'),
    ]}
  >
    {amount ? `${label}\n${amount}` : label}
  </Text>
)
