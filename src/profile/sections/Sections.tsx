/*
 * Draws a profile as a column of cards that fold open and shut. Sections queries which section ids
 * to show and makes one card for each. The card finds its icon and content in SECTIONS and hands
 * the whole profile on to the content. Whether it is open is state of the card itself, tied to its
 * id.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {EntryVisibilityHint} from '~/profile/components/TextHideInfo'
import {PROFILE_ENTRIES} from '~/profile/records/entries'
import type {ShownProfile} from '~/profile/sections/shownProfile'
import {SECTIONS, shownSectionIds, type SectionId} from '~/profile/sections/table'
import {Touchable} from '~/ui/buttons/Touchable'
import {Card} from '~/ui/layout/Card'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

function SectionCard({id, profile}: {id: SectionId; profile: ShownProfile}) {
  // The note has no entry in PROFILE_ENTRIES, so its title and the visibility hint are handled
  // apart by testing the id.
  const {icon, Content, startsOpen = false, hasHint} = SECTIONS[id]!
  // startsOpen counts only when the card mounts. Closing it unmounts the content, which loses its
  // own state, such as a selected badge.
  const [isOpen, setIsOpen] = useState(startsOpen)
  return (
    <Card flush testID={`profile-${id}`}>
      <Touchable
        testID={`profile-${id}-title`}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.titleLine}
      >
        <View style={styles.icon}>
          <ThemedIcon accent name={icon} size={18} />
        </View>
        <ThemedText variant="heading" style={styles.title}>
          {id === 'note' ? strings.profile_player_note : strings[PROFILE_ENTRIES[id].label]}
        </ThemedText>
        <ThemedIcon name={isOpen ? 'angle-up' : 'angle-down'} size={16} />
      </Touchable>
      {isOpen && (
        <View style={styles.content}>
          {profile.isSelf && hasHint && id !== 'note' && <EntryVisibilityHint entry={id} />}
          <Content {...profile} />
        </View>
      )}
    </Card>
  )
}

export function Sections({profile}: {profile: ShownProfile}) {
  const ids = useQuery(shownSectionIds(profile), sameItems)
  return ids.map(id => <SectionCard key={id} id={id} profile={profile} />)
}

/**
 * The icon column is wider than the icon, 24 against 18, and the title takes the remaining width,
 * which pushes the arrow to the right edge.
 */
const styles = StyleSheet.create({
  titleLine: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 46,
    paddingHorizontal: 14,
    borderRadius: 18,
  },
  icon: {width: 24, alignItems: 'center'},
  title: {flex: 1},
  content: {gap: 10, paddingHorizontal: 14, paddingBottom: 14},
})
