import { useState } from 'react'
import { Text, View } from 'react-native'
import { Entrance } from '#platform/entrance'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { ColorPalette } from '#poker/core/ColorPalette'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { num } from '#poker/core/num'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useViewState } from '#shared/useViewState'
import minus from '#poker/customer_build_config/assets/images/game/popups/slider/minus.png'
import plus from '#poker/customer_build_config/assets/images/game/popups/slider/plus.png'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { Pressable } from '#shared/views/Pressable'
import { betText, type Money, unitsOf } from '../../chips/amountText'
import { getDecimalValue } from '../../layout/amounts'
import { useSettled } from '../../useSettled'
import { Amountvalidate } from '../amount/Amountvalidate'
import { CustomInputText } from '../amount/CustomInputText'
import { CustomSlider } from '../amount/CustomSlider'
import { raiseLabelOf } from '../footer/actionButtons'
import { ButtonGround } from '../footer/ButtonGround'
import type { RaiseController } from './RaiseController'
import { RaiseSliderStyles } from './RaiseSliderStyles'

type RaiseSliderProps = { table: GameDataService; raise: RaiseController; money: Money; onRaise: () => void }

/** Chooses how much to bet: typed, slid, stepped or by a preset. */
export const RaiseSliderComponent = ({ table, raise, money, onRaise }: RaiseSliderProps) => {
  const isAtDesk = StaticKey.IS_DESKTOP_BROWSER
  const slider = <RaiseSlider table={table} raise={raise} />
  return (
    // A touch between the controls neither closes the panel nor pulls the table away.
    <View
      style={styleOf(RaiseSliderStyles, 'mainContainer')}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
    >
      {!isAtDesk && <Entrance />}
      <View style={styleOf(RaiseSliderStyles, 'subContainer')}>
        {/* What he has typed in chips is no number of big blinds. */}
        <RaiseInput key={String(money.isBB)} raise={raise} money={money} />
        {!isAtDesk && slider}
      </View>
      <View style={styleOf(RaiseSliderStyles, 'raisePotButtonsContainer')}>
        <RaiseDefaultButtons table={table} raise={raise} />
        {isAtDesk ? slider : <RaiseButton table={table} raise={raise} money={money} onRaise={onRaise} />}
      </View>
    </View>
  )
}

const LONG_AMOUNT = 8

function RaiseInput({ raise, money }: Pick<RaiseSliderProps, 'raise' | 'money'>) {
  const { amount } = useViewState(raise.view)
  // The field shows what is being typed, "1." too, for as long as that is the amount.
  const [typed, keep] = useState({ text: '', amount: '' })
  const shown = money.isBB ? getDecimalValue(unitsOf(num(raise.bet), money)) : raise.bet
  const type = (text: string) => {
    const chips = Amountvalidate(text) * (money.isBB ? money.bigBlind : 1)
    const chosen = text && String(Math.round(chips * 100) / 100)
    keep({ text, amount: chosen })
    raise.updateInputValue(chosen)
  }
  const value = typed.amount === amount ? typed.text : shown
  const isLong = value.length > LONG_AMOUNT
  return (
    <View style={styleOf(RaiseSliderStyles, 'inputContainer')}>
      <CustomInputText
        accessibilityLabel="Amount to bet"
        placeholder="0.00"
        maxLength={10}
        keyboardType="decimal-pad"
        cursorColor={ColorPalette.accents.lilac}
        value={value}
        updateTextInputValue={type}
        style={[styleOf(RaiseSliderStyles, 'textInput'), isLong && styleOf(RaiseSliderStyles, 'textInput_long')]}
      />
    </View>
  )
}

function RaiseSlider({ table, raise }: Pick<RaiseSliderProps, 'table' | 'raise'>) {
  const { position, duration } = useViewState(raise.view)
  const { scrollMinValue: minBuyIn, scrollMaxValue: maxBuyIn } = table.boardModel.raiseModel
  return (
    <View style={styleOf(RaiseSliderStyles, 'raiseBarMainContainer')}>
      <StepButton label="Less" place="less" image={minus} onPress={raise.onMinusBtnPress} />
      <View style={styleOf(RaiseSliderStyles, 'horizontalSlider')}>
        <View style={styleOf(RaiseSliderStyles, 'verticalSliderBorderContainer')} />
        <CustomSlider
          loadPosition={position}
          duration={duration}
          onSlide={raise.updateSliderValue}
          buyInInfo={{ minBuyIn, maxBuyIn }}
        />
      </View>
      <StepButton label="More" place="more" image={plus} onPress={raise.onPlusBtnPress} />
    </View>
  )
}

type StepButtonProps = { label: string; place: 'less' | 'more'; image: number; onPress: () => void }

/** In a browser it steps for as long as its key is held. */
const goesOn = { dataSet: { goesOn: true } }

const StepButton = ({ label, place, image, onPress }: StepButtonProps) => (
  <Pressable
    {...goesOn}
    role="button"
    aria-label={label}
    hitSlop={10}
    onPress={onPress}
    style={styleOf(RaiseSliderStyles, place)}
  >
    <CustomImageRender defaultImage={image} />
  </Pressable>
)

const FEW = 3

function RaiseDefaultButtons({ table, raise }: Pick<RaiseSliderProps, 'table' | 'raise'>) {
  const { preset } = useViewState(raise.view)
  const { bets } = table.boardModel.raiseModel.customBet
  return (
    <View style={styleOf(RaiseSliderStyles, 'raisePotButtonsSubContainer')}>
      {bets.map((bet, place) => (
        <Pressable
          key={place}
          role="button"
          aria-pressed={bet.bet_key === preset}
          disabled={bet.disable}
          onPress={() => raise.updatePotButtonsValue(bet)}
          style={[
            styleOf(RaiseSliderStyles, 'raisePotButton'),
            styleOf(RaiseSliderStyles, bets.length > FEW ? 'raisePotButton_many' : 'raisePotButton_few'),
            bet.bet_key === preset && styleOf(RaiseSliderStyles, 'raisePotButton_selected'),
            bet.disable && { opacity: 0.5 },
          ]}
        >
          <Text numberOfLines={1} style={styleOf(RaiseSliderStyles, 'raisePotText')}>
            {bet.bet_key}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}

function RaiseButton({ table, raise, money, onRaise }: RaiseSliderProps) {
  const { amount } = useViewState(raise.view)
  const isSettled = useSettled(true, table.boardModel.raiseModel.scrollMaxValue)
  const isLong = getDecimalValue(raise.bet).length >= LONG_AMOUNT
  const text = [styleOf(RaiseSliderStyles, 'raiseText'), isLong && styleOf(RaiseSliderStyles, 'raiseText_long')]
  return (
    <View style={styleOf(RaiseSliderStyles, 'raiseBtn')}>
      <AnimatedButton accessibilityLabel="Confirm the amount" disabled={!isSettled} onButtonPressed={onRaise}>
        <View style={styleOf(RaiseSliderStyles, 'raiseBtnContainer')}>
          <ButtonGround style={styleOf(RaiseSliderStyles, 'raiseBtnGround')} />
          <Text style={text}>{raiseLabelOf(table.boardModel)}</Text>
          <Text style={text}>{amount && betText(raise.bet, money)}</Text>
        </View>
      </AnimatedButton>
    </View>
  )
}
