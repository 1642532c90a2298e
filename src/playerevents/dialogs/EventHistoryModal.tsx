/*
 * Shows one event in a dialog: picture, name, dates, progress and its rewards grouped by type. The
 * dialog takes the event id from its data, reads event and progress from the state and loads them
 * by the same id, and the content appears once the event is there. With `focusCardUpgrade` the
 * same content is narrowed down to role icons, and the rules for the upgrade take the place of the
 * progress bar.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {dateText} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {EventProgressBar} from '~/playerevents/components/EventProgressBar'
import {EventRewardCell} from '~/playerevents/components/EventRewardCell'
import {MODAL_EVENT_HISTORY} from '~/playerevents/dialogIds'
import {loadPlayerEventHistory} from '~/playerevents/operations'
import {eventPicture, type EventProgress, type PlayerEvent} from '~/playerevents/records'
import {playerEventById} from '~/playerevents/state'
import {useBannerStyle} from '~/ui/dialog/banner'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {LoadState} from '~/ui/layout/LoadState'
import {calculateTextColor} from '~/ui/pictures/gradientColors'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * Also the base for the text colour if the event has no colour of its own.
 */
const DEFAULT_BACKGROUND = '#272b5f'
/**
 * The value type includes undefined, so the compiler demands a fallback for types that are not
 * listed.
 */
const TYPE_LABELS: Readonly<Record<string, TextKey | undefined>> = {
  AVATAR_ITEM: 'common_avatar_item',
  ROLE_ICON: 'common_role_icon',
  EMOJI: 'common_emoji',
  ROLE: 'common_role',
  BACKGROUND: 'reward_background',
  LOADING_SCREEN: 'reward_loading_screen',
}

/** An unknown type is spelled out: "PROFILE_ICON" gives "Profile Icon". */
function typeLabel(type: string) {
  const key = TYPE_LABELS[type]
  if (key) return strings[key]
  // The first letter is kept as it comes and only the rest is lowered, so the result is
  // capitalised only if the type was.
  return type
    .split('_')
    .map(word => word.slice(0, 1) + word.slice(1).toLowerCase())
    .join(' ')
}

interface EventDetailProps {
  event: PlayerEvent
  /**
   * Without it the bar is left out and the rest is shown as usual.
   */
  progress: EventProgress | undefined
  focusCardUpgrade: boolean
}

/**
 * Decides all colours from the event and leaves loading to the dialog around it, so it needs an
 * event that is already there.
 */
function EventDetail({event, progress, focusCardUpgrade}: EventDetailProps) {
  const {name, promoUrl, startTime, endTime, roleCardUpgradeRules} = event
  const bannerStyle = useBannerStyle()
  // The fallback is applied before the contrast is worked out, so the text suits the colour that
  // is really drawn.
  const backgroundColor = event.eventBackgroundColor ?? DEFAULT_BACKGROUND
  const contrast = {color: calculateTextColor(backgroundColor)}
  // With `focusCardUpgrade` an event without role icons leaves no group at all, and only the rules
  // remain below the heading.
  const groups = event.getRewardGroups().filter(({type}) => !focusCardUpgrade || type === 'ROLE_ICON')
  // The dates need both ends, so an event with only a start shows none. The name may have a colour
  // of its own, while the other texts take the contrast colour. Rewards are keyed by their
  // position, since the field that holds their id differs from type to type.
  return (
    <View style={{backgroundColor}}>
      {!!promoUrl && (
        <View style={bannerStyle}>
          <Picture source={eventPicture(promoUrl)} resizeMode="cover" style={styles.promo} />
        </View>
      )}
      <View style={styles.content}>
        <ThemedText variant="title" style={[styles.centred, {color: event.eventTextColor ?? contrast.color}]}>
          {name}
        </ThemedText>
        {!!startTime && !!endTime && (
          <ThemedText variant="small" style={[styles.centred, contrast]}>
            {strings.formatString(strings.event_dates, dateText(startTime), dateText(endTime))}
          </ThemedText>
        )}
        {!focusCardUpgrade && progress && <EventProgressBar progress={progress} />}
        {focusCardUpgrade && !!roleCardUpgradeRules && (
          <ThemedText style={[styles.centred, contrast]}>{roleCardUpgradeRules}</ThemedText>
        )}
        <View style={styles.wrapping}>
          {groups.map(({type, rewards}) => (
            <View key={type} style={styles.group}>
              {!focusCardUpgrade && (
                <ThemedText variant="small" style={[styles.label, contrast]}>
                  {typeLabel(type)}
                </ThemedText>
              )}
              <View style={styles.wrapping}>
                {rewards.map((reward, index) => (
                  <EventRewardCell key={index} reward={reward} />
                ))}
              </View>
            </View>
          ))}
        </View>
      </View>
    </View>
  )
}

export function EventHistoryModal() {
  const {eventId, focusCardUpgrade = false} = useDialogData(MODAL_EVENT_HISTORY)
  // The query gives nothing until the event is known. The empty object lets the destructuring pass
  // and leaves both values undefined.
  const {event, progress} = useQuery(playerEventById(eventId)) ?? {}
  // The id is given a second time because the operation is a new one in every render.
  const load = useLoad(loadPlayerEventHistory(eventId), eventId)
  // Until the event's name is known, the dialog is announced with the general title. The check
  // inside `LoadState` is needed although `hasData` says the same, because the children are built
  // before `LoadState` decides whether to show them.
  return (
    <Dialog frameLess accessibilityLabel={event?.name ?? strings.events_summary} positiveBtnText={strings.common_ok}>
      <LoadState load={load} hasData={!!event} failedTitle={strings.event_load_failed}>
        {event && <EventDetail event={event} progress={progress} focusCardUpgrade={focusCardUpgrade} />}
      </LoadState>
    </Dialog>
  )
}

/**
 * The ratio is about 2.07, so a picture 362 wide is 175 high.
 */
const styles = StyleSheet.create({
  promo: {width: '100%', aspectRatio: 724 / 350},
  content: {gap: 8, padding: 16},
  centred: {textAlign: 'center'},
  wrapping: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  group: {maxWidth: '100%', marginTop: 8, marginHorizontal: 6},
  label: {fontWeight: '800', textAlign: 'center'},
})
