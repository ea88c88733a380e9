import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { CustomImageRender } from '#poker/core/CustomImageRender'
import { PokerEventNames } from '#poker/core/PokerEventNames'
import { StaticKey } from '#poker/core/StaticKey'
import { styleOf } from '#poker/core/styleOf'
import { useEvent } from '#shared/useEvent'
import { LOBBY_LIST_DESKTOP } from '#poker/customer_build_config/images/LOBBY_LIST_DESKTOP'
import type { TicketTableRow } from '#poker/services/lobby/tickets'
import { tell } from '#poker/services/tell'
import { Pressable } from '#shared/views/Pressable'
import { releaseChip } from '../categoryTap'
import { LobbySheet } from '../sheet/LobbySheet'
import { SheetController } from '../sheet/SheetController'
import { MyTicketPopupStyle } from './MyTicketPopupStyle'
import { ticketTexts } from './ticketTexts'

/** So many are drawn at first, more than the largest window has room for, and more before he gets to their end. */
const AT_ONCE = 50

/** The player's tickets; each leads to its tournament. */
export function MyTicketPopup() {
  const [sheet] = useState(() => new SheetController(releaseChip))
  const [tickets, setTickets] = useState<TicketTableRow[]>([])
  const [drawn, setDrawn] = useState(AT_ONCE)
  useEvent(StaticKey.GLOBAL_EMITTER, PokerEventNames.MYTICKET_UPDATE, (list: TicketTableRow[]) => {
    setTickets(list)
    setDrawn(AT_ONCE)
    sheet.open()
  })
  return (
    <LobbySheet
      sheet={sheet}
      title={tickets.length ? `My Tickets (${tickets.length})` : 'My Tickets'}
      height={{ p: '50.2%', l: '100%' }}
      desk={{ width: '41.979166667%', height: '70.740740741%' }}
      motion={{ from: 100, to: 30, duration: 250 }}
    >
      {tickets.length ? (
        <ScrollView
          nestedScrollEnabled
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={50}
          onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
            const isNearEnd = contentSize.height < contentOffset.y + 3 * layoutMeasurement.height
            if (isNearEnd) setDrawn(Math.min(drawn + AT_ONCE, tickets.length))
          }}
          style={styleOf(MyTicketPopupStyle, 'list')}
          contentContainerStyle={styleOf(MyTicketPopupStyle, 'list_content')}
        >
          {tickets.slice(0, drawn).map((ticket, place) => (
            <Ticket key={place} ticket={ticket} />
          ))}
        </ScrollView>
      ) : (
        <View style={styleOf(MyTicketPopupStyle, 'empty')}>
          <Text style={styleOf(MyTicketPopupStyle, 'empty_txt')}>No tickets available for this time</Text>
        </View>
      )}
    </LobbySheet>
  )
}

function Ticket({ ticket }: { ticket: TicketTableRow }) {
  const { status, expiry, isOver, look } = ticketTexts(ticket)
  const showDetails = () => void tell('OPEN_TOURNAMET_DETAILS_PAGE', ticket)
  return (
    <View style={styleOf(MyTicketPopupStyle, 'card')}>
      <CustomImageRender defaultImage={LOBBY_LIST_DESKTOP.ticket_bg} resizeMode="stretch" />
      <View style={styleOf(MyTicketPopupStyle, 'left')}>
        <Text numberOfLines={1} style={styleOf(MyTicketPopupStyle, 'name')}>
          {ticket.tournamentName}
        </Text>
        <View style={styleOf(MyTicketPopupStyle, 'columns')}>
          <View>
            <Text style={styleOf(MyTicketPopupStyle, 'label')}>Tournament Prize</Text>
            <Text style={styleOf(MyTicketPopupStyle, 'prize')}>{ticket.tourWinAmount}</Text>
          </View>
          <View>
            <Text style={styleOf(MyTicketPopupStyle, 'label')}>
              {StaticKey.LOCALE_DATA.LOBBY_TXT.tournamentTableList.winners_text}
            </Text>
            <Text style={styleOf(MyTicketPopupStyle, 'value')}>{ticket.noOfPlacesPaid}</Text>
          </View>
        </View>
      </View>
      <CustomImageRender
        defaultImage={LOBBY_LIST_DESKTOP.dotted_line}
        resizeMode="stretch"
        style={styleOf(MyTicketPopupStyle, 'divider')}
      />
      <View style={styleOf(MyTicketPopupStyle, 'right')}>
        <View style={styleOf(MyTicketPopupStyle, 'expiry')}>
          {expiry !== '' && <Text style={styleOf(MyTicketPopupStyle, 'label')}>{expiry}</Text>}
          <Text style={[styleOf(MyTicketPopupStyle, 'date'), isOver && styleOf(MyTicketPopupStyle, 'date_over')]}>
            {ticket.tournamentRegEndTime}
          </Text>
        </View>
        <Pressable
          role="button"
          disabled={look === 'over'}
          hitSlop={5}
          onPress={showDetails}
          style={styleOf(MyTicketPopupStyle, look)}
        >
          <Text style={styleOf(MyTicketPopupStyle, 'status')}>{status}</Text>
        </Pressable>
      </View>
    </View>
  )
}
