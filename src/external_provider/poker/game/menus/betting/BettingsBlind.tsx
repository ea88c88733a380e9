import { useState } from 'react'
import { Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { GAME_SETTINGS_LOBBY } from '#poker/customer_build_config/images/GAME_SETTINGS_LOBBY'
import { Pressable } from '#shared/views/Pressable'
import { BettingOptionsStyles } from './BettingOptionsStyles'

const BLIND_OPTIONS = [
  { name: 'Big Blind', value: 1 },
  { name: 'Small Blind', value: 0 },
]

type BettingsBlindProps = { blind: number; onBlindChangeUpdate: (blind: number) => Promise<number> }

/**
 * Lets the player choose whether bets are adjusted in steps of the big blind or of the small blind. If the server
 * refuses the change, the previous choice is selected again.
 */
export function BettingsBlind({ blind, onBlindChangeUpdate }: BettingsBlindProps) {
  const [selected, setSelected] = useState(blind === 1 ? 1 : 0)
  return (
    <View role="radiogroup" style={getLayoutStyle(BettingOptionsStyles, 'blinds')}>
      <Text style={getLayoutStyle(BettingOptionsStyles, 'title')}>
        Adjust Bet Size With
        <Text style={getLayoutStyle(BettingOptionsStyles, 'remark')}> (Incremental Adjustment)</Text>
      </Text>
      <View style={getLayoutStyle(BettingOptionsStyles, 'blindRow')}>
        {BLIND_OPTIONS.map(({ name, value }) => (
          <Pressable
            key={name}
            role="radio"
            aria-checked={value === selected}
            onPress={() => {
              if (value === selected) return
              setSelected(value)
              void onBlindChangeUpdate(value).then(setSelected)
            }}
            style={getLayoutStyle(BettingOptionsStyles, value === selected ? 'blindSelected' : 'blind')}
          >
            <CustomImageRender
              defaultImage={GAME_SETTINGS_LOBBY[value === selected ? 'selectedBlindBet' : 'unSelectedBlindBet']}
              style={getLayoutStyle(BettingOptionsStyles, 'blindImage')}
            />
            <Text style={getLayoutStyle(BettingOptionsStyles, 'value')}>{name}</Text>
          </Pressable>
        ))}
      </View>
    </View>
  )
}
