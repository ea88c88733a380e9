import { useState } from 'react'
import { Text, View } from 'react-native'
import { FocusOnOpen } from '#platform/focusOnOpen'
import { getSelectionProps } from '#platform/selection'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalette } from '#poker/core/ColorPalette'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { toNumber } from '#poker/core/toNumber'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useViewState } from '#shared/useViewState'
import minus from '#poker/customer_build_config/assets/images/game/popups/slider/minus.png'
import plus from '#poker/customer_build_config/assets/images/game/popups/slider/plus.png'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { Pressable } from '#shared/views/Pressable'
import { formatButtonAmount, type MoneyFormat, toDisplayUnits } from '../../chips/formatAmount'
import { getDecimalValue } from '../../layout/amounts'
import { useIsSettled } from '../../useIsSettled'
import { Amountvalidate } from '../amount/Amountvalidate'
import { CustomInputText } from '../amount/CustomInputText'
import { CustomSlider } from '../amount/CustomSlider'
import { getRaiseLabel } from '../footer/actionButtons'
import { ButtonBackground } from '../footer/ButtonBackground'
import type { RaiseController } from './RaiseController'
import { RaiseSliderStyles } from './RaiseSliderStyles'

type RaiseSliderProps = { table: GameDataService; raise: RaiseController; money: MoneyFormat; onRaise: () => void }

/** The raise bar, in which the player types an amount or chooses one with the slider, step buttons or presets. */
export const RaiseSliderComponent = ({ table, raise, money, onRaise }: RaiseSliderProps) => {
  const isDesktop = StaticKey.IS_DESKTOP_BROWSER
  const slider = <RaiseSlider table={table} raise={raise} />
  return (
    // Capture touches between the controls, which would otherwise close the raise bar or swipe to another table.
    <View
      style={getLayoutStyle(RaiseSliderStyles, 'mainContainer')}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
    >
      {!isDesktop && <FocusOnOpen />}
      <View style={getLayoutStyle(RaiseSliderStyles, 'subContainer')}>
        {/* The key resets the typed text when the unit changes between chips and big blinds. */}
        <RaiseInput key={String(money.isBB)} raise={raise} money={money} />
        {!isDesktop && slider}
      </View>
      <View style={getLayoutStyle(RaiseSliderStyles, 'raisePotButtonsContainer')}>
        <RaiseDefaultButtons table={table} raise={raise} />
        {isDesktop ? slider : <RaiseButton table={table} raise={raise} money={money} onRaise={onRaise} />}
      </View>
    </View>
  )
}

const LONG_AMOUNT_LENGTH = 8

function RaiseInput({ raise, money }: Pick<RaiseSliderProps, 'raise' | 'money'>) {
  const { amount } = useViewState(raise.view)
  // Show the text as typed, even "1.", while it still matches the amount.
  const [typed, setTyped] = useState({ text: '', amount: '' })
  const displayedBet = money.isBB ? getDecimalValue(toDisplayUnits(toNumber(raise.bet), money)) : raise.bet
  const onTextChange = (text: string) => {
    const chips = Amountvalidate(text) * (money.isBB ? money.bigBlind : 1)
    const newAmount = text && String(Math.round(chips * 100) / 100)
    setTyped({ text, amount: newAmount })
    raise.updateInputValue(newAmount)
  }
  const value = typed.amount === amount ? typed.text : displayedBet
  const isLong = value.length > LONG_AMOUNT_LENGTH
  return (
    <View style={getLayoutStyle(RaiseSliderStyles, 'inputContainer')}>
      <CustomInputText
        accessibilityLabel="Amount to bet"
        placeholder="0.00"
        maxLength={10}
        keyboardType="decimal-pad"
        cursorColor={ColorPalette.accents.lilac}
        value={value}
        updateTextInputValue={onTextChange}
        style={[
          getLayoutStyle(RaiseSliderStyles, 'textInput'),
          isLong && getLayoutStyle(RaiseSliderStyles, 'textInput_long'),
        ]}
      />
    </View>
  )
}

function RaiseSlider({ table, raise }: Pick<RaiseSliderProps, 'table' | 'raise'>) {
  const { position, duration } = useViewState(raise.view)
  const { scrollMinValue: minBuyIn, scrollMaxValue: maxBuyIn } = table.boardModel.raiseModel
  return (
    <View style={getLayoutStyle(RaiseSliderStyles, 'raiseBarMainContainer')}>
      <StepButton label="Less" styleName="less" image={minus} onPress={raise.onMinusBtnPress} />
      <View style={getLayoutStyle(RaiseSliderStyles, 'horizontalSlider')}>
        <View style={getLayoutStyle(RaiseSliderStyles, 'verticalSliderBorderContainer')} />
        <CustomSlider
          loadPosition={position}
          duration={duration}
          onSlide={raise.updateSliderValue}
          buyInInfo={{ minBuyIn, maxBuyIn }}
          amount={toNumber(raise.bet)}
        />
      </View>
      <StepButton label="More" styleName="more" image={plus} onPress={raise.onPlusBtnPress} />
    </View>
  )
}

type StepButtonProps = { label: string; styleName: 'less' | 'more'; image: number; onPress: () => void }

/** Repeats the press while a key is held down in a browser, where buttons otherwise ignore repeated key events. */
const repeatWhileHeld = { dataSet: { repeats: true } }

const StepButton = ({ label, styleName, image, onPress }: StepButtonProps) => (
  <Pressable
    {...repeatWhileHeld}
    role="button"
    aria-label={label}
    hitSlop={10}
    onPress={onPress}
    style={getLayoutStyle(RaiseSliderStyles, styleName)}
  >
    <CustomImageRender defaultImage={image} />
  </Pressable>
)

const MAX_WIDE_PRESETS = 3

/** The preset bet buttons. */
function RaiseDefaultButtons({ table, raise }: Pick<RaiseSliderProps, 'table' | 'raise'>) {
  const { preset } = useViewState(raise.view)
  const { bets } = table.boardModel.raiseModel.customBet
  return (
    <View style={getLayoutStyle(RaiseSliderStyles, 'raisePotButtonsSubContainer')}>
      {bets.map((bet, index) => (
        <Pressable
          key={index}
          role="button"
          {...getSelectionProps(bet.bet_key === preset)}
          disabled={bet.disable}
          onPress={() => raise.updatePotButtonsValue(bet)}
          style={[
            getLayoutStyle(RaiseSliderStyles, 'raisePotButton'),
            getLayoutStyle(
              RaiseSliderStyles,
              bets.length > MAX_WIDE_PRESETS ? 'raisePotButton_many' : 'raisePotButton_few',
            ),
            bet.bet_key === preset && getLayoutStyle(RaiseSliderStyles, 'raisePotButton_selected'),
            bet.disable && { opacity: 0.5 },
          ]}
        >
          <Text numberOfLines={1} style={getLayoutStyle(RaiseSliderStyles, 'raisePotText')}>
            {bet.bet_key}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}

function RaiseButton({ table, raise, money, onRaise }: RaiseSliderProps) {
  const { amount } = useViewState(raise.view)
  const isSettled = useIsSettled(true, table.boardModel.raiseModel.scrollMaxValue)
  const isLong = getDecimalValue(raise.bet).length >= LONG_AMOUNT_LENGTH
  const text = [
    getLayoutStyle(RaiseSliderStyles, 'raiseText'),
    isLong && getLayoutStyle(RaiseSliderStyles, 'raiseText_long'),
  ]
  return (
    <View style={getLayoutStyle(RaiseSliderStyles, 'raiseBtn')}>
      <AnimatedButton accessibilityLabel="Confirm amount" disabled={!isSettled} onButtonPressed={onRaise}>
        <View style={getLayoutStyle(RaiseSliderStyles, 'raiseBtnContainer')}>
          <ButtonBackground style={getLayoutStyle(RaiseSliderStyles, 'raiseBtnGround')} />
          <Text style={text}>{getRaiseLabel(table.boardModel)}</Text>
          <Text style={text}>{amount && formatButtonAmount(raise.bet, money)}</Text>
        </View>
      </AnimatedButton>
    </View>
  )
}
