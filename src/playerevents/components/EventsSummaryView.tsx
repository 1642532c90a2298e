/*
 * Shows a player's events as tiles with name, pictures and progress. The summary is read from the
 * state and loaded by the same player id, and the load state decides between waiting, failure, an
 * empty notice and the tiles. Much of a tile is about contrast: the colour of the name decides
 * whether a dark or a light ground is laid between it and the picture.
 */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {EventProgressBar} from '~/playerevents/components/EventProgressBar'
import {MODAL_EVENT_HISTORY} from '~/playerevents/dialogIds'
import {loadPlayerEventSummary} from '~/playerevents/operations'
import {eventPicture, type EventSummaryEntry} from '~/playerevents/records'
import {playerEventSummary} from '~/playerevents/state'
import {Card} from '~/ui/layout/Card'
import {LoadState} from '~/ui/layout/LoadState'
import {useIsLargeWindow} from '~/ui/layout/window'
import {calculateTextColor} from '~/ui/pictures/gradientColors'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {painted} from '~/ui/webStyle'

/**
 * A colour counts as dark if white is the text colour that suits it as a background. Names such as
 * "white" have no leading # and count as light.
 */
const isDark = (color: string) => color.startsWith('#') && calculateTextColor(color) === '#FFFFFF'

function EventTile({event, isSelf}: {event: EventSummaryEntry; isSelf: boolean}) {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const {eventId, name, iconUrl, promoUrl, eventBackgroundColor} = event
  // The event's own text colour goes first. Over a promo picture the name is white, and otherwise
  // it follows from the background colour.
  const nameColor = event.eventTextColor ?? (promoUrl ? 'white' : calculateTextColor(eventBackgroundColor))
  // The ground is the opposite of the name: a dark name gets the light one, a light name the dark
  // one.
  const ground = nameColor && isDark(nameColor) ? lightGround : darkGround
  // Green for 4 of 4, orange for 3 of 4. The last two digits make both about 6% opaque, and they
  // show only if the event brings no background colour.
  const tint = event.acquiredRewards === event.totalRewards ? '#4CAF5010' : '#FF980010'
  const open = () => void dispatch(showModal(MODAL_EVENT_HISTORY, {eventId}))
  return (
    <Card
      flush
      onPress={isSelf ? open : undefined}
      style={{width: isLarge ? '31%' : '47%', backgroundColor: eventBackgroundColor ?? tint}}
    >
      {!!promoUrl && (
        <>
          <Picture source={eventPicture(promoUrl, {small: true})} resizeMode="cover" style={styles.promo} />
          <View style={[styles.promo, ground.shade]} />
        </>
      )}
      <View style={styles.tile}>
        {!!iconUrl && <Picture source={eventPicture(iconUrl)} size={isLarge ? 60 : 48} />}
        <View style={styles.nameLines}>
          <ThemedText numberOfLines={2} style={[styles.name, !!nameColor && [{color: nameColor}, ground.halo]]}>
            {name}
          </ThemedText>
        </View>
        <EventProgressBar progress={event} />
      </View>
    </Card>
  )
}

/** Only the own events can be opened. */
export function EventsSummaryView({playerId, isSelf}: {playerId?: string; isSelf: boolean}) {
  // Without an id this is the player's own summary.
  const summary = useQuery(playerEventSummary(playerId))
  // The operation is created anew in every render, so the id beside it tells which player the load
  // is for.
  const load = useLoad(loadPlayerEventSummary(playerId), playerId)
  // Undefined means not loaded yet, while an empty list is an answer: the player has taken part in
  // nothing.
  return (
    <LoadState load={load} hasData={!!summary} isEmpty={!summary?.length} empty={strings.events_no_participation}>
      <View style={styles.tiles}>
        {summary?.map(event => (
          <EventTile key={event.eventId} event={event} isSelf={isSelf} />
        ))}
      </View>
    </LoadState>
  )
}

/**
 * The name's box is 38 high, two lines of 19, so the progress bars of neighbouring tiles line up
 * whether a name takes one line or two.
 */
const styles = StyleSheet.create({
  tiles: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8},
  promo: {position: 'absolute', width: '100%', height: '100%'},
  tile: {alignItems: 'center', gap: 4, padding: 10},
  nameLines: {height: 38, justifyContent: 'center'},
  name: {fontSize: 15, lineHeight: 19, fontWeight: '800', textAlign: 'center'},
})

/** Keeps the name readable over any picture. */
const groundOf = (color: string) =>
  StyleSheet.create({
    shade: painted(`linear-gradient(${color}00 25%, ${color}cc 60%)`),
    halo: {textShadowColor: `${color}bf`, textShadowOffset: {width: 1, height: 1}, textShadowRadius: 2},
  })
/**
 * `groundOf` appends two digits of opacity, so it needs the six-digit form: `#15122d` becomes
 * `#15122dcc`, which is 80% opaque. Both grounds are defined below the tile that uses them, which
 * works because they are read only when it renders.
 */
const darkGround = groundOf('#15122d')
const lightGround = groundOf('#fffaf0')
