import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import type { TicketTableRow } from '#poker/core/lobbyModel'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { getLayoutStyle } from '#poker/core/getLayoutStyle'
import { useEvent } from '#shared/useEvent'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import { emitPokerEvent } from '#poker/services/uiEvents'
import { Pressable } from '#shared/views/Pressable'
import { clearFilterChip } from '../categoryTap'
import { LobbySheet } from '../sheet/LobbySheet'
import { SheetController } from '../sheet/SheetController'
import { MyTicketPopupStyle } from './MyTicketPopupStyle'
import { getTicketTexts } from './ticketTexts'

/**
 * Number of tickets rendered at first, and added whenever the player scrolls near the end. No screen shows this many at
 * once.
 */
const TICKETS_PER_BATCH = 50

/** The player's tickets, each with a button that opens its tournament. */
export function MyTicketPopup() {
  const [sheet] = useState(() => new SheetController(clearFilterChip))
  const [tickets, setTickets] = useState<TicketTableRow[]>([])
  const [renderedCount, setRenderedCount] = useState(TICKETS_PER_BATCH)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.MYTICKET_UPDATE, (list) => {
    setTickets(list)
    setRenderedCount(TICKETS_PER_BATCH)
    sheet.open()
  })
  return (
    <LobbySheet
      sheet={sheet}
      title={tickets.length ? `My Tickets (${tickets.length})` : 'My Tickets'}
      height={{ p: '50.2%', l: '100%' }}
      desktopSize={{ width: '41.979166667%', height: '70.740740741%' }}
      motion={{ from: 100, to: 30, duration: 250 }}
    >
      {tickets.length ? (
        <ScrollView
          nestedScrollEnabled
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={50}
          onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
            const isNearEnd = contentSize.height < contentOffset.y + 3 * layoutMeasurement.height
            if (isNearEnd) setRenderedCount(Math.min(renderedCount + TICKETS_PER_BATCH, tickets.length))
          }}
          style={getLayoutStyle(MyTicketPopupStyle, 'list')}
          contentContainerStyle={getLayoutStyle(MyTicketPopupStyle, 'list_content')}
        >
          {tickets.slice(0, renderedCount).map((ticket, index) => (
            <Ticket key={index} ticket={ticket} />
          ))}
        </ScrollView>
      ) : (
        <View style={getLayoutStyle(MyTicketPopupStyle, 'empty')}>
          <Text style={getLayoutStyle(MyTicketPopupStyle, 'empty_txt')}>No tickets available for this time</Text>
        </View>
      )}
    </LobbySheet>
  )
}

function Ticket({ ticket }: { ticket: TicketTableRow }) {
  const { status, expiry, isOver, buttonStyle } = getTicketTexts(ticket)
  const showDetails = () => void emitPokerEvent('OPEN_TOURNAMET_DETAILS_PAGE', ticket)
  return (
    <View style={getLayoutStyle(MyTicketPopupStyle, 'card')}>
      <CustomImageRender defaultImage={LOBBY_LIST_DESKTOP.ticket_bg} resizeMode="stretch" />
      <View style={getLayoutStyle(MyTicketPopupStyle, 'left')}>
        <Text numberOfLines={1} style={getLayoutStyle(MyTicketPopupStyle, 'name')}>
          {ticket.tournamentName}
        </Text>
        <View style={getLayoutStyle(MyTicketPopupStyle, 'columns')}>
          <View>
            <Text style={getLayoutStyle(MyTicketPopupStyle, 'label')}>Tournament Prize</Text>
            <Text style={getLayoutStyle(MyTicketPopupStyle, 'prize')}>{ticket.tourWinAmount}</Text>
          </View>
          <View>
            <Text style={getLayoutStyle(MyTicketPopupStyle, 'label')}>
              {StaticKey.LOCALE_DATA.LOBBY_TXT.tournamentTableList.winners_text}
            </Text>
            <Text style={getLayoutStyle(MyTicketPopupStyle, 'value')}>{ticket.noOfPlacesPaid}</Text>
          </View>
        </View>
      </View>
      <CustomImageRender
        defaultImage={LOBBY_LIST_DESKTOP.dotted_line}
        resizeMode="stretch"
        style={getLayoutStyle(MyTicketPopupStyle, 'divider')}
      />
      <View style={getLayoutStyle(MyTicketPopupStyle, 'right')}>
        <View style={getLayoutStyle(MyTicketPopupStyle, 'expiry')}>
          {expiry !== '' && <Text style={getLayoutStyle(MyTicketPopupStyle, 'label')}>{expiry}</Text>}
          <Text
            style={[
              getLayoutStyle(MyTicketPopupStyle, 'date'),
              isOver && getLayoutStyle(MyTicketPopupStyle, 'date_over'),
            ]}
          >
            {ticket.tournamentRegEndTime}
          </Text>
        </View>
        <Pressable
          role="button"
          disabled={buttonStyle === 'over'}
          hitSlop={5}
          onPress={showDetails}
          style={getLayoutStyle(MyTicketPopupStyle, buttonStyle)}
        >
          <Text style={getLayoutStyle(MyTicketPopupStyle, 'status')}>{status}</Text>
        </Pressable>
      </View>
    </View>
  )
}
