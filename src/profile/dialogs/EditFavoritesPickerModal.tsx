/*
 * Lets the player pick favourite roles and emojis in two tabs that share one limit. The saved
 * favourites are loaded and split into two id lists, which form the choice until the first tap.
 * From then on `toggle` works on an edited copy, which the cells, the total and the save all read.
 * Saving sends both lists together, whichever tab was changed.
 */
import {useState, type ReactNode} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {SOUNDS} from '~assets/out/sounds'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import type {Emoji} from '~/core/records/emoji'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {ownedEmojis} from '~/inventory/state/emojis'
import {loadOwnFavorites, updateProfileFavorites} from '~/profile/operations/edit'
import {MAX_FAVORITES} from '~/profile/records/profile'
import {favoritesOfPlayer} from '~/profile/state/profile'
import {ALL_ROLES} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'
import {sortByTeam} from '~/roles/records/sorting'
import {Team} from '~/roles/records/team'
import {setting} from '~/settings/state'
import {VectorAnimation} from '~/ui/animation/VectorAnimation'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {TabbedListDialog} from '~/ui/dialog/TabbedListDialog'
import {useSaveAndClose} from '~/ui/dialog/useSaveAndClose'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Ids in the order in which they were picked, kept apart by kind. The keys double as the `kind`
 * that `toggle` takes.
 */
type Choice = Readonly<Record<'roles' | 'emojis', readonly string[]>>

interface CellProps {
  label: string
  isSelected: boolean
  onPress: () => void
  children: ReactNode
}
function Cell({label, isSelected, onPress, children}: CellProps) {
  const styles = useStyles()
  return (
    <Touchable
      accessibilityLabel={label}
      aria-pressed={isSelected}
      onPress={onPress}
      style={[styles.cell, isSelected && styles.selected]}
    >
      {children}
      {isSelected && (
        <View style={styles.check}>
          <ThemedIcon accent name="check-circle" size={18} />
        </View>
      )}
    </Touchable>
  )
}

export function EditFavoritesPickerModal() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const close = useCloseDialog()
  const ownId = useQuery(ownPlayerId) ?? ''
  // Both tabs, the save button and the hint depend on this one load.
  const load = useLoad(loadOwnFavorites())
  const saved = useQuery(favoritesOfPlayer(ownId)) ?? []
  const emojis = useQuery(ownedEmojis)
  const animatesEmojis = useQuery(setting('animateEmojisInModal'))
  // Undefined until the first tap, so favourites that arrive late still show up in the choice.
  // After that tap, a change of the saved list no longer alters it.
  const [edited, setEdited] = useState<Choice>()
  // A favourite counts for the kind whose id it has; the empty array drops it from the other list.
  // A role `a` followed by an emoji `b` gives roles [a] and emojis [b].
  const choice = edited ?? {
    roles: saved.flatMap(({roleId}) => roleId || []),
    emojis: saved.flatMap(({emojiId}) => emojiId || []),
  }
  // The limit covers both kinds together, so a full set of roles leaves no room for an emoji.
  const total = choice.roles.length + choice.emojis.length

  const toggle = (kind: keyof Choice, id: string) => {
    const ids = choice[kind]
    // Removing comes first, so it works at the limit too. One below the limit, another pick still
    // fits; the one after that only plays the sound. Spreading `choice` carries the untouched kind
    // into the first edit, without which saving would lose it.
    if (ids.includes(id)) setEdited({...choice, [kind]: ids.filter(other => other !== id)})
    else if (total < MAX_FAVORITES) setEdited({...choice, [kind]: [...ids, id]})
    else void SoundEffectsManager.playEffect(SOUNDS.DISABLED)
  }
  // Emojis go first, then roles. Both are lists of strings, so the compiler wouldn't notice if
  // they were swapped.
  const save = useSaveAndClose(edited, () => dispatch(updateProfileFavorites(choice.emojis, choice.roles)))
  const drawRole = (role: Role) => (
    <Cell label={role.name} isSelected={choice.roles.includes(role.id)} onPress={() => toggle('roles', role.id)}>
      <EquippedRoleIconImage role={role} style={styles.picture} />
    </Cell>
  )
  // The setting decides between a looping animation and a still picture, since a full grid can
  // play many animations at once.
  const drawEmoji = ({id, spokenName, animationSource, staticImageSource}: Emoji) => (
    <Cell label={spokenName} isSelected={choice.emojis.includes(id)} onPress={() => toggle('emojis', id)}>
      {animatesEmojis ? (
        <VectorAnimation source={animationSource} autoPlay loop style={styles.picture} />
      ) : (
        <Picture source={staticImageSource} style={styles.picture} />
      )}
    </Cell>
  )
  // Asks only for an `id`, so one grid serves roles and emojis alike. The drawing function reads
  // `choice` afresh at each render, which keeps the marks current.
  const grid = <T extends {id: string}>(items: readonly T[], draw: (item: T) => ReactNode) => (
    <LoadState load={load}>
      <List
        items={items}
        keyOf={({id}) => id}
        draw={draw}
        columns={5}
        gap={6}
        empty={<EmptyState text={strings.common_no_data} />}
      />
    </LoadState>
  )
  return (
    <TabbedListDialog
      title={strings.common_favourites}
      doNotHideOnBtnTouch
      // Saving replaces the whole list, so it waits for the saved one.
      positiveBtnText={load.hasLoaded ? strings.common_save : ''}
      handlePositive={save}
      negativeBtnText={strings.common_cancel}
      handleNegative={close}
      tabs={[
        {
          key: 'roles',
          title: strings.profile_favorite_roles,
          content: grid(sortByTeam(ALL_ROLES, Team.VILLAGER), drawRole),
        },
        {key: 'emojis', title: strings.profile_favorite_emojis, content: grid(emojis, drawEmoji)},
      ]}
    >
      {load.hasLoaded && (
        <ThemedText role="status" secondary style={styles.hint}>
          {strings.formatString(strings.profile_favorites_total_hint, total, MAX_FAVORITES)}
        </ThemedText>
      )}
    </TabbedListDialog>
  )
}

/**
 * An unselected cell has a transparent border of the same width, so selecting it changes the
 * colour without moving the picture.
 */
const useStyles = themedStyles(({look}) => ({
  hint: {textAlign: 'center'},
  cell: {
    aspectRatio: 1,
    padding: 3,
    borderRadius: 14,
    borderWidth: 3,
    borderColor: 'transparent',
    backgroundColor: look.well,
  },
  selected: {borderColor: look.success},
  picture: {width: '100%', height: '100%'},
  check: {position: 'absolute', top: 0, end: 0, borderRadius: 9, backgroundColor: look.card},
}))
