/** The sections of a profile. A feature adds a row for its own entry. */
import type {ComponentType} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import type {Query, RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ClanProfileSection} from '~/clans/details/ClanProfileSection'
import {EventsSummaryView} from '~/playerevents/components/EventsSummaryView'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {ProfileTextEditor} from '~/profile/components/ProfileTextEditor'
import {updateNoteForPlayer} from '~/profile/operations/edit'
import {HIDDEN, sortedEntryIds, type EntryId} from '~/profile/records/entries'
import {Achievements, Avatars, Badges, badgesOf, Favorites} from '~/profile/sections/showcase'
import type {ShownProfile} from '~/profile/sections/shownProfile'
import {GameStats, More, RankedGames, TeamStats} from '~/profile/sections/statistics'
import {avatarSlotsOfPlayer, favoritesOfPlayer, noteOnPlayer} from '~/profile/state/profile'
import {equippedCardsOf, ProfileRoleCards} from '~/rolecards/components/ProfileRoleCards'
import {featureFlag} from '~/settings/featureFlags/state'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * The note is no entry that the owner of a profile can sort, so its id is added to theirs here.
 */
export type SectionId = EntryId | 'note'

/**
 * One row of the table: `hiddenBy` and `hasData` decide whether the section appears at all, the
 * other fields how it is presented.
 */
interface Section {
  readonly icon: GlyphName
  /**
   * It receives the same profile that `hasData` was asked about, so it can count on what was
   * tested there.
   */
  readonly Content: ComponentType<ShownProfile>
  /** The rules of a game that leave it out. */
  readonly hiddenBy: readonly ('isRanked' | 'isCensored' | 'isAnonymous')[]
  /** The server sends nothing of what the viewer may not see. */
  readonly hasData: (profile: ShownProfile, state: RootState) => boolean
  readonly startsOpen?: boolean
  /** Its owner can set its visibility in the section itself. */
  readonly hasHint?: boolean
}

/**
 * The text starts from the stored note on this player, which is undefined until one has been set,
 * and saving sends the new text under the same player id.
 */
function Note({player: {id = ''}}: ShownProfile) {
  const dispatch = useDispatch()
  const note = useQuery(noteOnPlayer(id))
  return (
    <ProfileTextEditor
      label={strings.profile_player_note}
      placeholder={strings.profile_player_note_placeholder}
      initialValue={note}
      handleSave={text => dispatch(updateNoteForPlayer(id, text))}
    />
  )
}

/**
 * The keys are optional, so an entry id without a row is allowed and `shownSectionIds` passes over
 * it. The order of the rows has no effect on the screen.
 */
export const SECTIONS: {readonly [Id in SectionId]?: Section} = {
  favorites: {
    icon: 'heart',
    Content: Favorites,
    hiddenBy: [],
    // Favorites that have not arrived and an empty list both leave the section out.
    hasData: ({player}, state) => !!favoritesOfPlayer(player.id)(state)?.length,
    startsOpen: true,
  },
  gameStats: {
    icon: 'chart-line',
    Content: GameStats,
    hiddenBy: ['isRanked'],
    // Only the marker for hidden numbers closes the section. A count of 0 or a missing one keeps
    // it, and `GameStats` then says that there are no games.
    hasData: ({player}) => player.totalWinCount !== HIDDEN,
    startsOpen: true,
    hasHint: true,
  },
  avatars: {
    icon: 'tshirt',
    Content: Avatars,
    hiddenBy: ['isAnonymous'],
    hasData: ({player}, state) => !!avatarSlotsOfPlayer(player.id)(state)?.length,
    startsOpen: true,
  },
  roleCards: {
    icon: 'stars',
    Content: ProfileRoleCards,
    hiddenBy: ['isRanked', 'isCensored'],
    // The first test asks the viewer's own player, not the one on the profile: without role cards
    // of their own, viewers do not see those of others either.
    hasData: (profile, state) => !!KEY_PLAYER(state)?.roleCardsEnabled && equippedCardsOf(profile)(state).length > 0,
    startsOpen: true,
    hasHint: true,
  },
  badges: {
    icon: 'award',
    Content: Badges,
    hiddenBy: ['isAnonymous'],
    hasData: (profile, state) => badgesOf(profile)(state).length > 0,
    startsOpen: true,
    hasHint: true,
  },
  rankedGames: {
    icon: 'trophy',
    Content: RankedGames,
    hiddenBy: ['isRanked'],
    // A missing count becomes NaN, which is not above 0, so the section stays away.
    hasData: ({player}) => Number(player.seasonPlayedCount) > 0,
    hasHint: true,
  },
  achievements: {
    icon: 'medal',
    Content: Achievements,
    hiddenBy: ['isRanked', 'isCensored'],
    hasData: ({player}) => !!player.hasAchievements,
    hasHint: true,
  },
  events: {
    icon: 'calendar',
    // This view takes an id instead of the whole profile, so a small wrapper adapts the props.
    Content: ({player, isSelf}) => <EventsSummaryView playerId={player.id} isSelf={isSelf} />,
    hiddenBy: ['isRanked', 'isCensored'],
    hasData: (_, state) => featureFlag('eventBookEnabled')(state),
  },
  teamStats: {
    icon: 'paw',
    Content: TeamStats,
    hiddenBy: ['isRanked', 'isCensored'],
    // One team's count speaks for all of them: if the village wins are marked as hidden, the whole
    // section goes.
    hasData: ({player}) => player.totalVillageWinCount !== HIDDEN,
    hasHint: true,
  },
  clan: {
    icon: 'shield-heart',
    Content: ClanProfileSection,
    hiddenBy: ['isRanked', 'isAnonymous'],
    // On the own profile the section is there whatever `canSeeClanInfo` says.
    hasData: ({player, isSelf}) => isSelf || !!player.canSeeClanInfo,
    hasHint: true,
  },
  more: {
    icon: 'scroll',
    Content: More,
    hiddenBy: ['isRanked', 'isCensored'],
    // The survived games stand for the whole section here, while `More` tests the number of games
    // by itself.
    hasData: ({player}) => player.gamesSurvivedCount !== HIDDEN,
    hasHint: true,
  },
  note: {
    icon: 'feather-pointed',
    Content: Note,
    hiddenBy: ['isRanked', 'isAnonymous'],
    // The viewer writes this note about somebody else, so the own profile has none. It needs no
    // stored text, since an empty editor is how the first note gets written.
    hasData: ({isSelf}, state) => !isSelf && featureFlag('season42QOLEnabled')(state),
  },
}

/** In their owner's order, with the viewer's note last. */
export function shownSectionIds(profile: ShownProfile): Query<SectionId[]> {
  // The order is worked out once for the profile; the returned query only filters it when it runs
  // on a state.
  const ids: SectionId[] = [...sortedEntryIds(profile.player), 'note']
  return state =>
    ids.filter(id => {
      // An id without a row gives undefined, which the filter drops before anything is read from
      // it.
      const section = SECTIONS[id]
      // A rule that is unset hides nothing, and one rule that is set is enough to hide. In a
      // ranked game that is neither anonymous nor censored, favorites, avatars and badges remain,
      // each still subject to its `hasData`.
      return section && !section.hiddenBy.some(rule => profile[rule]) && section.hasData(profile, state)
    })
}
