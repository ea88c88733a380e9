import { useEffect, useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { AnimatedButton } from '#poker/core/AnimatedButton'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { getNonNullValues } from '#poker/core/maps'
import { MultiClickHandler } from '#poker/core/MultiClickHandler'
import { toNumber, type NumberLike } from '#poker/core/toNumber'
import { GET_DEAL_MAKING_TITLES } from '#poker/core/PokerConstants'
import { StaticKey } from '#poker/core/StaticKey'
import { useViewState } from '#shared/useViewState'
import tick from '#poker/customer_build_config/assets/images/game/popups/checkbox_tick.png'
import agreed from '#poker/customer_build_config/assets/images/game/popups/dealTick.png'
import notAgreed from '#poker/customer_build_config/assets/images/game/popups/noDealTick.png'
import type { GameDataService } from '#poker/services/table/GameDataService'
import { DealTerms, type DealShare } from '#poker/services/table/tournament/DealTerms'
import { PopupSheet } from '../popups/PopupSheet'
import { DealMakingPopupStyle as styles } from './tournament/DealMakingPopupStyle'

type DealMakingPopupProps = {
  table: GameDataService
  title: string
  onCheck: (accept: boolean, terms?: string) => Promise<boolean>
}

/** Column widths that leave room for prizes with cents, which must never be cut off. */
const COLUMN_WIDTHS = ['9%', '22%', '16%', '21%', '21.5%', '10.5%'] as const

/** The terms of a prize deal: what each player would win with the deal, and at their current rank without it. */
export function DealMakingPopup({ table, title, onCheck }: DealMakingPopupProps) {
  const [deal] = useState(() => new DealTerms(table))
  useEffect(() => deal.start(), [deal])
  const terms = useViewState(deal.view)
  useEffect(() => () => MultiClickHandler.getInstance().disable(), [])
  const rows = getNonNullValues(terms.deals).sort((a, b) => toNumber(a.rank) - toNumber(b.rank))
  const isAccepted = terms.dealAccepted === true
  const isAgreed = rows.length > 0 && rows.every(({ dealStatus }) => dealStatus)
  const statusText = isAgreed ? 'Everyone has agreed to the deal.' : terms.message
  return (
    <PopupSheet title={title}>
      <View style={styles.titles}>
        {GET_DEAL_MAKING_TITLES().map((heading, column) => (
          <ListItem key={heading} data={heading} width={COLUMN_WIDTHS[column]} />
        ))}
      </View>
      <ScrollView showsVerticalScrollIndicator={false} style={styles.list}>
        {rows.map((share) => (
          <DealRow key={share.userId} share={share} isOwn={toNumber(share.userId) === toNumber(terms.userId, -1)} />
        ))}
      </ScrollView>
      <AnimatedButton
        accessibilityLabel={isAccepted ? 'Withdraw from the deal' : 'Agree to the deal'}
        // Disabled until the terms have arrived, and while a message is shown instead of the checkbox.
        disabled={!rows.length || !!statusText}
        // Until all players have agreed, another press withdraws the player's agreement.
        onButtonPressed={async () => {
          await onCheck(!isAccepted, terms.terms)
        }}
        buttonStyle={[styles.agreementButton, !rows.length && { opacity: 0.5 }]}
      >
        <View style={styles.agreement}>
          {!statusText && (
            <View style={[styles.box, isAccepted && styles.boxOn]}>
              {isAccepted && <CustomImageRender defaultImage={tick} style={styles.tick} />}
            </View>
          )}
          <Text style={styles.agreementText}>
            {statusText || StaticKey.LOCALE_DATA.GAME_TEXT.deal_making_check_box_text}
          </Text>
        </View>
      </AnimatedButton>
    </PopupSheet>
  )
}

const DealRow = ({ share, isOwn }: { share: DealShare; isOwn: boolean }) => (
  <View style={[styles.row, isOwn && styles.ownRow]}>
    {[share.rank, share.userName, share.chips, share.payout, share.icm].map((text, column) => (
      <ListItem key={column} data={text} width={COLUMN_WIDTHS[column]} />
    ))}
    <View aria-label={share.dealStatus ? 'Agreed' : 'Not agreed'} style={styles.status}>
      <CustomImageRender defaultImage={share.dealStatus ? agreed : notAgreed} />
    </View>
  </View>
)

/** A cell in the table of terms. */
const ListItem = ({ data, width }: { data: NumberLike; width?: `${number}%` }) => (
  <Text numberOfLines={1} style={[styles.cell, { width }]}>
    {data}
  </Text>
)
