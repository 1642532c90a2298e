/*
 * Turns each active event that has role icons into a card that can be pressed. The list comes from
 * the store, and a press dispatches the event history dialog with that event's id and a request to
 * focus on card upgrades. Nothing is written back here.
 */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_EVENT_HISTORY} from '~/playerevents/dialogIds'
import {eventPicture} from '~/playerevents/records'
import {KEY_ACTIVE_EVENTS_WITH_ROLE_ICONS} from '~/playerevents/state'
import {Card} from '~/ui/layout/Card'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** The running events that reward upgrades with role icons. */
export function EventBanners() {
  const dispatch = useDispatch()
  // The banners are returned as a bare array, so the parent decides their direction and spacing,
  // and without events nothing is drawn. An event without an icon address just loses its picture.
  return useQuery(KEY_ACTIVE_EVENTS_WITH_ROLE_ICONS).map(({id, name, iconUrl, roleIconCount}) => (
    <Card
      key={id}
      flush
      style={styles.banner}
      onPress={() => dispatch(showModal(MODAL_EVENT_HISTORY, {eventId: id, focusCardUpgrade: true}))}
    >
      {!!iconUrl && <Picture source={eventPicture(iconUrl, {small: true})} size={32} />}
      <View style={styles.words}>
        <ThemedText variant="heading" numberOfLines={1}>
          {name}
        </ThemedText>
        <ThemedText variant="small" secondary>{`${strings.event_see_upgrade_rewards} (${roleIconCount})`}</ThemedText>
      </View>
      <ThemedIcon name="angle-right" size={16} disabled />
    </Card>
  ))
}

const styles = StyleSheet.create({
  banner: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 14, paddingVertical: 6},
  words: {flex: 1},
})
