import { useState } from 'react'
import { Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { styleOf } from '#poker/core/styleOf'
import { GAME_SETTINGS_LOBBY } from '#poker/customer_build_config/images/GAME_SETTINGS_LOBBY'
import { Pressable } from '#shared/views/Pressable'
import { BettingOptionsStyles } from './BettingOptionsStyles'

const BLINDS = [
  { name: 'Big Blind', value: 1 },
  { name: 'Small Blind', value: 0 },
]

type BettingsBlindProps = { blind: number; onBlindChangeUpdate: (blind: number) => Promise<number> }

/** The step in which a bet is adjusted. After a change it shows what stands. */
export function BettingsBlind({ blind, onBlindChangeUpdate }: BettingsBlindProps) {
  const [chosen, setChosen] = useState(blind === 1 ? 1 : 0)
  return (
    <View role="radiogroup" style={styleOf(BettingOptionsStyles, 'blinds')}>
      <Text style={styleOf(BettingOptionsStyles, 'title')}>
        Adjust Bet Size With
        <Text style={styleOf(BettingOptionsStyles, 'remark')}> (Incremental Adjustment)</Text>
      </Text>
      <View style={styleOf(BettingOptionsStyles, 'blindRow')}>
        {BLINDS.map(({ name, value }) => (
          <Pressable
            key={name}
            role="radio"
            aria-checked={value === chosen}
            onPress={() => {
              if (value === chosen) return
              setChosen(value)
              void onBlindChangeUpdate(value).then(setChosen)
            }}
            style={styleOf(BettingOptionsStyles, value === chosen ? 'blindChosen' : 'blind')}
          >
            <CustomImageRender
              defaultImage={GAME_SETTINGS_LOBBY[value === chosen ? 'selectedBlindBet' : 'unSelectedBlindBet']}
              style={styleOf(BettingOptionsStyles, 'blindImage')}
            />
            <Text style={styleOf(BettingOptionsStyles, 'value')}>{name}</Text>
          </Pressable>
        ))}
      </View>
    </View>
  )
}
