/** Lines that say who can see a part of the own profile, and change that when tapped. */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings, type TextKey} from '~/base/texts/strings'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {updateProfileSwitch, visibilityChanged} from '~/profile/operations/edit'
import {isVisibility, PROFILE_ENTRIES, type EntryId, type Visibility} from '~/profile/records/entries'
import {featureFlag} from '~/settings/featureFlags/state'
import {useBusy} from '~/ui/buttons/busy'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * The icon shows the present state, while the text says what a tap does: PUBLIC leads to
 * FRIENDS_ONLY, that to PRIVATE, and that back to PUBLIC. The Record type makes the compiler ask
 * for an entry when a visibility is added.
 */
const HINTS: Readonly<Record<Visibility, {icon: GlyphName; long: TextKey; short: TextKey; shortWithClan?: TextKey}>> = {
  PUBLIC: {
    icon: 'eye',
    long: 'profile_public_click_show_friends_only',
    short: 'profile_public_click_show_friends_only_short',
  },
  FRIENDS_ONLY: {
    icon: 'users',
    long: 'profile_friends_only_click_show_only_you',
    short: 'profile_friends_only_click_show_only_you_short',
    shortWithClan: 'profile_friends_only_click_show_only_you_short_clan',
  },
  PRIVATE: {
    icon: 'eye-slash',
    long: 'profile_private_click_show_everyone',
    short: 'profile_private_click_show_everyone_short',
    shortWithClan: 'profile_private_click_show_everyone_short_clan',
  },
}

interface HintLineProps {
  icon: GlyphName
  title?: string
  text: string
  onPress: () => unknown
}
function HintLine({icon, title, text, onPress}: HintLineProps) {
  // `press` can be absent, hence the optional call below. While busy, a spinner takes the place of
  // the icon in a column of fixed width, so the words don't move.
  const [isBusy, press] = useBusy(onPress)
  return (
    <Touchable onPress={() => press?.()} style={styles.line}>
      <View style={styles.icon}>
        {isBusy ? <ThemedActivityIndicator size="small" /> : <ThemedIcon accent name={icon} size={19} />}
      </View>
      <View style={styles.words}>
        {!!title && <ThemedText variant="heading">{title}</ThemedText>}
        <ThemedText variant="small" secondary>
          {text}
        </ThemedText>
      </View>
    </Touchable>
  )
}

interface TextHideInfoProps {
  title: string
  infoVisibility: string
  isVisibleFromOtherClanMembers?: boolean
  onPress: () => unknown
}
export function TextHideInfo({title, infoVisibility, isVisibleFromOtherClanMembers, onPress}: TextHideInfoProps) {
  // An unknown visibility is treated as PRIVATE. PUBLIC has no clan wording, so the default gives
  // its normal short text even when clan members can see the entry.
  const {icon, short, shortWithClan = short} = HINTS[isVisibility(infoVisibility) ? infoVisibility : 'PRIVATE']
  return (
    <HintLine
      icon={icon}
      title={title}
      text={strings[isVisibleFromOtherClanMembers ? shortWithClan : short]}
      onPress={onPress}
    />
  )
}

/** A hint within the entry itself. With `season39QOLEnabled` all entries are set in one dialog instead. */
export function EntryVisibilityHint({entry}: {entry: EntryId}) {
  const dispatch = useDispatch()
  const player = useQuery(KEY_PLAYER)
  const isSetElsewhere = useQuery(featureFlag('season39QOLEnabled'))
  const hasThreeStates = useQuery(featureFlag('profileVisibilityEnabled'))
  // This return must stay below the hooks above, because React needs them to run in the same order
  // at each render.
  if (!player || isSetElsewhere) return null

  // Without the three states, only badges and role cards can be switched, and the other entries
  // get no hint.
  if (!hasThreeStates) {
    if (entry !== 'badges' && entry !== 'roleCards') return null
    // The two switches have opposite senses. When neither is set, badges count as shown and role
    // cards as hidden.
    const isShown = entry === 'badges' ? !player.hideBadges : !!player.roleCardsArePublic
    // Shown badges give `hideBadges` true, and shown role cards give `roleCardsArePublic` false.
    // Both calls therefore flip what is seen, although only one negates `isShown`.
    const toggle =
      entry === 'badges'
        ? updateProfileSwitch('hideBadges', isShown)
        : updateProfileSwitch('roleCardsArePublic', !isShown)
    const text = isShown ? strings.profile_only_you_click_make_private : strings.profile_only_you_click_make_public
    return <HintLine icon={isShown ? 'eye' : 'eye-slash'} text={text} onPress={() => dispatch(toggle)} />
  }

  const visibility = player[PROFILE_ENTRIES[entry].visibility]
  // An unknown value hides the hint here, unlike in TextHideInfo, which falls back to PRIVATE.
  if (!isVisibility(visibility)) return null
  const {icon, long} = HINTS[visibility]
  // `visibilityChanged` receives the present visibility, not the wanted one. The clan note is left
  // out for PUBLIC, where everyone can see the entry anyway.
  return (
    <>
      <HintLine icon={icon} text={strings[long]} onPress={() => dispatch(visibilityChanged(entry, visibility))} />
      {entry === 'clan' && visibility !== 'PUBLIC' && (
        <ThemedText variant="small" secondary>
          {strings.profile_clan_members_can_always_see}
        </ThemedText>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, borderRadius: 10},
  icon: {width: 26, alignItems: 'center'},
  words: {flex: 1},
})
