/** Everything about one role. */
import {useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {compareNames, oneOfText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ItemRarity} from '~/core/records/rarity'
import {KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {KEY_PLAYER, ownLevel} from '~/core/state/ownPlayer'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {RoleIconPicker} from '~/inventory/components/RoleIconPicker'
import {ownedIconsOf} from '~/inventory/state/roleIcons'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import {AutoPickAdvancedRole, CardsOfRole} from '~/rolecards/components/roleDetails'
import {
  highestOwnedRoleCardRarityNumber,
  ownedRoleCardsForRole,
  visibleAdvancedRoles,
} from '~/rolecards/state/collection'
import {breakableName} from '~/base/texts/breakableName'
import {eventArt} from '~/roles/records/eventArt'
import {teamTone} from '~/roles/components/teamTone'
import {MODAL_ROLE_DETAILS} from '~/roles/dialogIds'
import {RoleStatistics, useRoleStatistics} from '~/roles/dialogs/RoleStatistics'
import {getRandomRolesForRole} from '~/roles/records/possibleRoles'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {RoleAura} from '~/roles/records/team'
import {getTeamString} from '~/roles/records/teamTexts'
import {featureFlag, headhunterReworkActive} from '~/settings/featureFlags/state'
import {Tag} from '~/ui/indicators/Tag'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedDivider} from '~/ui/layout/Divider'
import {Touchable} from '~/ui/buttons/Touchable'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useDialogData} from '~/ui/dialog/context'

/**
 * Custom random roles are told by their class, the others by `Roles`. For both, this dialog leaves
 * out the tags and the statistics, and it offers the icon picker only if an icon is already owned.
 */
const isRandomRole = (role: Role) => Roles.isRandomRole(role) || role instanceof CustomRandomRole

/**
 * Works out from the store which sections the role has something for, then hands the role to each
 * of them. The sections query the rest themselves.
 */
export function RoleDetailsModal() {
  const {role, isRanked} = useDialogData(MODAL_ROLE_DETAILS)
  // May be undefined. Then the note about the event is missing, and the statistics depend on owned
  // cards alone.
  const information = useQuery(KEY_ROLES_META_DATA)
  const themed = useStyles()
  const event = information?.roleEvent
  const isRandom = isRandomRole(role)
  const ownsCards = useQuery(state => ownedRoleCardsForRole(role)(state).length > 0)
  const hasIcons = useQuery(showRoleIconPicker(role))
  // Random roles are never played themselves, advanced ones only with their card.
  const hasStatistics = !isRandom && (ownsCards || !!information?.rolesMapping.has(role))
  // Called on each render, as React demands of hooks, with a flag that tells random roles apart
  // instead of a condition around the call.
  useRoleStatistics(role, !isRandom)
  // The names are handed to the role's description as the value for its placeholder.
  const names = getRandomRolesForRole(role, {information, isRanked}).map(({name}) => name)
  // A custom random role keeps the order in which its roles come. Sorting in place is harmless to
  // the source, because `map` has just made a new array.
  if (!(role instanceof CustomRandomRole)) names.sort(compareNames)
  return (
    <Dialog header={<Head role={role} />} showDivider positiveBtnText={strings.common_ok}>
      <View style={styles.body}>
        {role.event && event?.roles.includes(role) && (
          <View style={[styles.related, themed.related]}>
            <ThemedText variant="heading">{event.title}</ThemedText>
            <ThemedText>
              {strings.formatString(
                strings.event_role_card_advanced_description,
                event.title,
                strings[eventArt(role.event)!.nameKey],
              )}
            </ThemedText>
          </View>
        )}
        <ThemedText style={styles.text}>{strings.formatString(role.description ?? '', oneOfText(names))}</ThemedText>
        <RelatedRoles role={role} />
        {ownsCards && (
          <Section title={strings.common_cards} startsOpen>
            <CardsOfRole role={role} />
          </Section>
        )}
        {hasIcons && (
          <Section title={strings.common_icons} startsOpen>
            <RoleIconPicker role={role} small />
          </Section>
        )}
        {hasStatistics && (
          <Section title={strings.common_stats}>
            <RoleStatistics role={role} />
          </Section>
        )}
      </View>
    </Dialog>
  )
}

function Section({title, startsOpen = false, children}: {title: string; startsOpen?: boolean; children: ReactNode}) {
  // `startsOpen` sets the first state only. After that the section changes by its toggle, and a
  // later change of the prop has no effect.
  const [isOpen, setIsOpen] = useState(startsOpen)
  return (
    <>
      <ThemedDivider />
      <ShowDetails type={title} title={title} show={isOpen} toggle={() => setIsOpen(!isOpen)}>
        {children}
      </ShowDetails>
    </>
  )
}

/** From the first epic card on, the picker also shows the icons that rarer cards would unlock. */
const showRoleIconPicker =
  (role: Role): Query<boolean> =>
  state => {
    // An owned icon is enough for showing the picker, whatever the other conditions say, and also
    // for a random role.
    if (ownedIconsOf(role)(state).length > 0) return true
    // Looks at the whole collection, not at the cards of this role: one epic card of another role
    // will do.
    const hasEpicCard = highestOwnedRoleCardRarityNumber(state) >= ItemRarity.getNumberByRarity('EPIC')
    // Roles that have no cards are ruled out here, since they have no rarer card that could unlock
    // an icon.
    const hasCards = !isRandomRole(role) && !Roles.ROLE_CARDS_OTHER_ROLES.includes(role)
    return hasEpicCard && hasCards && featureFlag('legendaryRoleIconsActive')(state)
  }

function Head({role}: {readonly role: Role}) {
  // Without art for an event of the role, the head falls back to the plain background tile.
  const art = eventArt(role.event)
  const isRandom = isRandomRole(role)
  // Passed on to the text of the team tag, which depends on this flag. The query stands outside
  // the branch for random roles because hooks must run on each render.
  const reworked = useQuery(headhunterReworkActive)
  return (
    <View style={styles.head}>
      {art ? (
        <BackgroundTile
          imageSource={art.roleRevealPattern}
          backgroundColor={art.roleRevealBackgroundColorDark}
          patternOpacity={art.roleRevealPatternOpacity}
        />
      ) : (
        <BackgroundTile />
      )}
      <View>
        <EquippedRoleIconImage role={role} style={styles.picture} />
      </View>
      <ThemedText variant="title" style={styles.white}>
        {role.name}
      </ThemedText>
      {!isRandom && (
        <View style={styles.tags}>
          <Tag color={teamTone(role).deep} text={getTeamString(role, reworked)} />
          {role.aura && (
            <Tag color={GLASS} text={strings.formatString(strings.common_aura, RoleAura.getAuraString(role.aura))} />
          )}
          {role.isTranslated && <Tag color={GLASS} text={role.nameEn} lang="en" isItalic />}
        </View>
      )}
    </View>
  )
}

/** The advanced roles that this one can turn into, or the role that it comes from: for those who play with role cards. */
function RelatedRoles({role}: {readonly role: Role}) {
  const dispatch = useDispatch()
  const themed = useStyles()
  const information = useQuery(KEY_ROLES_META_DATA)
  // Takes both the level and the player's own setting. If there is no player in the store yet, the
  // answer is false.
  const playsCards = useQuery(
    state => ownLevel(state) > config.minLevelForRoleCards && !!KEY_PLAYER(state)?.roleCardsEnabled,
  )
  const visible = useQuery(visibleAdvancedRoles)
  // Undefined if the role has no entry in the mapping or the mapping is not loaded, but an empty
  // list if it has an entry and none of its advanced roles is visible. The next lines rely on that
  // difference.
  const advanced = information?.rolesMapping.get(role)?.filter(each => visible.includes(each))
  // Looked up only if `advanced` is undefined. An empty list counts as present, so a role whose
  // advanced roles are hidden does not fall through to a base role.
  const base = advanced ? undefined : Roles.ROLE_CARDS_ROLE_MAPPING_REVERSE.get(role)
  // Two visible advanced roles give two tiles, a role with just a base gives one, and a role with
  // neither gives an empty list.
  const shown = advanced ?? (base ? [base] : [])
  // Stands below the queries on purpose of their order: returning before a hook would change the
  // number of hooks between renders.
  if (!playsCards || !shown.length) return null
  // The caption and the automatic choice follow `advanced`, so a base role is shown with its own
  // caption and without that choice. A tile opens the details of its role without passing on
  // `isRanked`.
  return (
    <View style={[styles.related, themed.related]}>
      <ThemedText variant="caption" secondary>
        {advanced ? strings.role_card_advanced_roles : strings.role_card_base_role}
      </ThemedText>
      <View style={styles.tiles}>
        {shown.map(each => (
          <Touchable
            key={each.id}
            onPress={() => dispatch(showModal(MODAL_ROLE_DETAILS, {role: each}))}
            accessibilityLabel={each.name}
            style={styles.tile}
          >
            <View style={[styles.ground, {backgroundColor: eventArt(each.event)?.roleRevealBackgroundColorDark}]}>
              <EquippedRoleIconImage role={each} style={styles.small} />
            </View>
            <ThemedText variant="small" numberOfLines={2} style={styles.tileName}>
              {breakableName(each.name)}
            </ThemedText>
          </Touchable>
        ))}
      </View>
      {advanced && <AutoPickAdvancedRole role={role} />}
    </View>
  )
}

/**
 * White at about 12% opacity (1f is 31 of 255), so the background of the head shows through the
 * tags.
 */
const GLASS = '#ffffff1f'
const styles = StyleSheet.create({
  head: {alignItems: 'center', gap: 8, padding: 18},
  picture: {width: 100, height: 100},
  white: {color: 'white', textAlign: 'center'},
  tags: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6},
  body: {gap: 14, paddingBottom: 16},
  text: {lineHeight: 22},
  related: {gap: 8, borderRadius: 16, padding: 12},
  tiles: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  // As wide as the longest word of a name.
  tile: {minWidth: 84, maxWidth: 118, alignItems: 'center', gap: 2, borderRadius: 12, padding: 2},
  ground: {borderRadius: 12, padding: 4},
  tileName: {textAlign: 'center'},
  small: {width: 40, height: 40},
})
/**
 * Kept apart from `styles` because this colour comes from the current look, while the others are
 * fixed when the module loads.
 */
const useStyles = themedStyles(({look}) => ({related: {backgroundColor: look.well}}))
