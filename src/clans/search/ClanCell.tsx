/*
 * Draws one clan as a tappable row: its icon, its name with terms of entry and achievements, and
 * its language and size. Two short text lists are built first and joined with dots, so that a part
 * with nothing to tell leaves no gap. The player's own clan and the selected one are marked by
 * separate styles.
 */
import {View} from 'react-native'
import {config} from '~/base/config'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ClanIcon} from '~/clans/components/ClanIcon'
import {ClanJoinTypes, type Clan} from '~/clans/records/clan'
import {ownClanId} from '~/clans/state/clan'
import {Touchable} from '~/ui/buttons/Touchable'
import {Flag} from '~/ui/pictures/Flag'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Own changes the background and selected the border colour, so a cell can show both. The
 * transparent border reserves its width of 2, so selecting a cell does not shift its content.
 */
const useStyles = themedStyles(({look, isDark}) => ({
  cell: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 8,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: 'transparent',
    backgroundColor: look.well,
  },
  own: {backgroundColor: isDark ? '#1d3a6b' : '#dcebf7'},
  selected: {borderColor: look.accent},
  pressed: {backgroundColor: look.raised},
  words: {flex: 1, minWidth: 0, gap: 1},
  end: {alignItems: 'center', gap: 2, minWidth: 44},
  full: {color: look.danger},
}))

interface ClanCellProps {
  clan: Clan
  isSelected: boolean
  onPress: (clan: Clan) => void
}

export function ClanCell({clan, isSelected, onPress}: ClanCellProps) {
  const styles = useStyles()
  const isOwn = useQuery(ownClanId) === clan.id
  const {maxMemberCount} = config.clans

  // For the own clan this says that it is the player's instead of how to join. A minimum level of
  // 0 adds nothing; 12 adds a second part after the dot.
  const terms = [isOwn ? strings.common_my_clan : ClanJoinTypes.typeToString(clan.joinType)]
  if (clan.minLevel > 0) terms.push(strings.formatString(strings.clan_from_level, clan.minLevel))
  const deeds = [strings.formatString(strings.clan_xp_amount, clan.xp)]
  if (clan.questHistoryCount > 0) deeds.push(strings.formatString(strings.clan_quests_count, clan.questHistoryCount))

  return (
    <Touchable
      onPress={() => onPress(clan)}
      style={[styles.cell, isOwn && styles.own, isSelected && styles.selected]}
      pressedStyle={styles.pressed}
    >
      <ClanIcon clan={clan} size={46} />
      <View style={styles.words}>
        <ThemedText variant="heading" numberOfLines={1}>
          {clan.name}
        </ThemedText>
        <ThemedText variant="small" secondary>
          {terms.join(' · ')}
        </ThemedText>
        <ThemedText variant="caption">{deeds.join(' · ')}</ThemedText>
      </View>
      <View style={styles.end}>
        <Flag language={clan.language.toLowerCase()} size={30} />
        <ThemedText variant="caption" style={clan.memberCount >= maxMemberCount && styles.full}>
          {clan.memberCount}/{maxMemberCount}
        </ThemedText>
      </View>
    </Touchable>
  )
}
