import { useEffect, useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { num, type Num } from '#poker/core/num'
import { GET_DEAL_MAKING_TITLES } from '#poker/core/PokerConstants'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { useEvent } from '#shared/useEvent'
import tick from '#poker/customer_build_config/assets/images/game/popups/checkbox_tick.png'
import agreed from '#poker/customer_build_config/assets/images/game/popups/dealTick.png'
import notAgreed from '#poker/customer_build_config/assets/images/game/popups/noDealTick.png'
import type { ToldAction } from '#poker/services/protocol/tableMessages'
import type { BoardModel } from '#poker/services/table/boardModel'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { PopupSheet } from '../popups/PopupSheet'
import { DealMakingPopupStyle as styles } from './tournament/DealMakingPopupStyle'

type DealMakingPopupProps = { table: GameDataService; title: string; onCheck: (accept: boolean) => Promise<boolean> }

type Deal = Record<'rank' | 'chips' | 'payout' | 'icm' | 'userId', Num> & { userName: string; dealStatus: boolean }
/** The message says why nobody can agree just now. */
type Deals = { deals?: Deal[]; userId?: Num; dealAccepted?: boolean; message?: string }

const WIDTHS = ['12%', '22%', '18%', '18%', '18%', '12%'] as const

/** Nobody is told that another agrees or no longer does: whoever looks on asks so often, in milliseconds. */
const ASKS_EVERY = 2000

/** What each player would get if the tournament ended now. The terms have been asked for. */
export function DealMakingPopup({ table, title, onCheck }: DealMakingPopupProps) {
  const [terms, setTerms] = useState<Deals>()
  const [isOutdated, setOutdated] = useState(true)
  useEvent(table, 'DealRequest', (latest: Deals) => {
    setTerms(latest)
    setOutdated(false)
  })
  useEvent(table, PokerEventNames.BOARD_RESPONSE_UPDATE, (_board: BoardModel, action: ToldAction) => {
    // The hand is over, and the chips lie differently.
    if (action !== 'WinnerResponse') return
    setOutdated(true)
    void table.sendDealMakingDetailsRequest()
  })
  useEffect(() => {
    const asking = setInterval(() => void table.sendDealMakingDetailsRequest(), ASKS_EVERY)
    return () => clearInterval(asking)
  }, [table])
  useEffect(() => () => MultiClickHandler.getInstance().disable(), [])
  const rows = [...(terms?.deals ?? [])].sort((one, other) => num(one.rank) - num(other.rank))
  const isAccepted = terms?.dealAccepted === true
  const isMade = rows.length > 0 && rows.every(({ dealStatus }) => dealStatus)
  const news = isMade ? 'The deal is made.' : terms?.message
  return (
    <PopupSheet title={title}>
      <View style={styles.titles}>
        {GET_DEAL_MAKING_TITLES().map((heading, column) => (
          <ListItem key={heading} data={heading} width={WIDTHS[column]} />
        ))}
      </View>
      <ScrollView showsVerticalScrollIndicator={false} style={styles.list}>
        {rows.map((deal) => (
          <DealRow key={deal.userId} deal={deal} isOwn={num(deal.userId) === num(terms?.userId, -1)} />
        ))}
      </ScrollView>
      <AnimatedButton
        accessibilityLabel={isAccepted ? 'Withdraw from the deal' : 'Agree to the deal'}
        // Nobody agrees to terms that he cannot read.
        disabled={isOutdated || !!news}
        // Once taken, it can be taken back until all have agreed.
        onButtonPressed={async () => {
          await onCheck(!isAccepted)
        }}
        buttonStyle={[styles.agreementButton, !terms && { opacity: 0.5 }]}
      >
        <View style={styles.agreement}>
          {!news && (
            <View style={[styles.box, isAccepted && styles.boxOn]}>
              {isAccepted && <CustomImageRender defaultImage={tick} style={styles.tick} />}
            </View>
          )}
          <Text style={styles.agreementText}>{news || StaticKey.LOCALE_DATA.GAME_TEXT.deal_making_check_box_text}</Text>
        </View>
      </AnimatedButton>
    </PopupSheet>
  )
}

const DealRow = ({ deal, isOwn }: { deal: Deal; isOwn: boolean }) => (
  <View style={[styles.row, isOwn && styles.ownRow]}>
    {[deal.rank, deal.userName, deal.chips, deal.payout, deal.icm].map((text, column) => (
      <ListItem key={column} data={text} width={WIDTHS[column]} />
    ))}
    <View aria-label={deal.dealStatus ? 'Agreed' : 'Not agreed'} style={styles.status}>
      <CustomImageRender defaultImage={deal.dealStatus ? agreed : notAgreed} />
    </View>
  </View>
)

const ListItem = ({ data, width }: { data: Num; width?: `${number}%` }) => (
  <Text numberOfLines={1} style={[styles.cell, { width }]}>
    {data}
  </Text>
)
