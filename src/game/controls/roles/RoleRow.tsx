/*
 * Draws a role in two forms: a pressable row with its number and its deaths, and the details with
 * side, aura and description. The row places the details beneath its head when it is open, but
 * they can also stand alone, centred. The row gets its numbers from the entry passed in, while the
 * details look up in the store what the role could become or could have been.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {amountText, labelled, listText, oneOfText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {EquippedRoleCardRow} from '~/game/abilities/EquippedCard'
import {otherPossibleDeals, possibleRoles, unknownAuras, type RoleInGame} from '~/game/controls/roles/state'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'
import type {Role} from '~/roles/records/role'
import {RoleAura} from '~/roles/records/team'
import {getTeamString} from '~/roles/records/teamTexts'
import {Roles} from '~/roles/records/roles'
import {headhunterReworkActive} from '~/settings/featureFlags/state'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Touchable} from '~/ui/buttons/Touchable'
import {breakableName} from '~/base/texts/breakableName'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * `isOpen` has three meanings: undefined is a row that cannot unfold and has no arrow, false is
 * folded, true is open.
 */
interface RoleRowProps {
  readonly entry: RoleInGame
  readonly onPress: () => void
  readonly isOpen?: boolean | undefined
}
/** A role, how often it is in the game, and how many of them are dead. With `isOpen` it unfolds. */
export function RoleRow({entry: {role, count, dead, isOwn}, onPress, isOpen}: RoleRowProps) {
  const themed = useStyles()
  const isRunning = useQuery(gameIsRunning)
  // `count` comes from the setup's counts and `dead` from the players' present roles, so `>=` also
  // holds should the dead outnumber the listed.
  const isGone = isRunning && dead >= count
  // Empty before the game runs and while nobody with the role has died, and then no line is drawn.
  // With a count of 3 and one dead, the text gets 3 and then 1, in the order its placeholders
  // expect.
  const fate =
    !isRunning || !dead
      ? ''
      : isGone
        ? strings.roles_all_dead
        : strings.formatString(strings.roles_dead_of, count, dead)
  return (
    <View style={[styles.row, isOpen && themed.open]}>
      <Touchable onPress={onPress} aria-expanded={isOpen} style={styles.head} pressedStyle={themed.pressed}>
        <GameRoleIconImage role={role} style={[styles.icon, isGone && styles.gone]} />
        <View style={styles.words}>
          <ThemedText variant="heading" accent={isOwn} numberOfLines={2} style={isGone && styles.struck}>
            {breakableName(role.name)}
          </ThemedText>
          {fate !== '' && (
            <ThemedText variant="small" secondary>
              {fate}
            </ThemedText>
          )}
          {isOwn && (
            <ThemedText variant="caption" style={themed.own}>
              {strings.roles_yours}
            </ThemedText>
          )}
        </View>
        <ThemedText variant="heading" secondary>
          {amountText(count)}
        </ThemedText>
        {isOpen !== undefined && <ThemedIcon disabled size={16} name={isOpen ? 'angle-up' : 'angle-down'} />}
      </Touchable>
      {isOpen && (
        <View style={styles.details}>
          <RoleDetails role={role} />
        </View>
      )}
    </View>
  )
}

/** What a role does, and on whose side it is. */
export function RoleDetails({role, isCentred = false}: {readonly role: Role; readonly isCentred?: boolean}) {
  const themed = useStyles()
  // `possibleRoles(role)` is a new query at each render, and these queries may build a new array
  // each time. `sameRoles` compares the contents, so that an equal list does not count as a
  // change.
  const become = useQuery(possibleRoles(role), sameRoles)
  const otherDeals = useQuery(otherPossibleDeals(role), sameRoles)
  const rework = useQuery(headhunterReworkActive)
  // Only the aura seer needs this text; the others get an empty string without the search through
  // all roles.
  const unknown = useQuery(state => (role === Roles.AURA_SEER ? unknownAuras(state) : ''))
  // Compared by identity, as in the role lists, so `role` must be the very object that the store's
  // query gives.
  const isOwn = useQuery(ownRole) === role
  const names = become.map(({name}) => name)
  // A role that can still become others shows neither team nor aura, as these depend on the
  // outcome. Otherwise the filter drops whatever is missing, such as the aura of a role without
  // one. Each fact is also its own React key, so the two texts must differ.
  const facts = names.length
    ? []
    : [
        getTeamString(role, rework),
        role.aura && labelled(strings.common_aura_short, RoleAura.getAuraString(role.aura)),
      ].filter(fact => !!fact)
  return (
    <>
      {facts.length > 0 && (
        <View style={styles.facts}>
          {facts.map(fact => (
            <ThemedText key={fact} variant="caption" secondary style={themed.fact}>
              {fact}
            </ThemedText>
          ))}
        </View>
      )}
      <ThemedText style={[styles.text, isCentred && styles.centred]}>
        {strings.formatString(role.description ?? '', oneOfText(names))}
        {unknown}
      </ThemedText>
      {otherDeals.length > 0 && (
        <ThemedText variant="small" secondary style={isCentred && styles.centred}>
          {strings.formatString(strings.roles_random_could_have_been, listText(otherDeals.map(({name}) => name)))}
        </ThemedText>
      )}
      {isOwn && <EquippedRoleCardRow />}
    </>
  )
}
/**
 * Order counts: the same roles in another order are a different list, as they would read
 * differently on the screen.
 */
const sameRoles = (a: readonly Role[], b: readonly Role[]) =>
  a.length === b.length && a.every((role, i) => role === b[i])

/**
 * `minWidth: 0` lets the words become narrower than a long name, so the number and the arrow keep
 * their place.
 */
const styles = StyleSheet.create({
  row: {borderRadius: 16},
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 16,
  },
  icon: {width: 44, height: 44},
  gone: {opacity: 0.35},
  struck: {textDecorationLine: 'line-through', opacity: 0.6},
  words: {flex: 1, minWidth: 0},
  details: {paddingHorizontal: 14, paddingBottom: 14, gap: 8},
  facts: {flexDirection: 'row', flexWrap: 'wrap', gap: 6},
  text: {lineHeight: 21},
  centred: {textAlign: 'center'},
})
/**
 * Only styles with theme colours are here, so a row in the dark drawer and one in a light dialog
 * can differ.
 */
const useStyles = themedStyles(({look}) => ({
  open: {backgroundColor: look.well},
  pressed: {backgroundColor: look.well},
  own: {
    alignSelf: 'flex-start',
    color: look.card,
    backgroundColor: look.accent,
    borderRadius: 9,
    overflow: 'hidden',
    paddingHorizontal: 8,
    lineHeight: 19,
  },
  fact: {
    backgroundColor: look.card,
    borderRadius: 10,
    overflow: 'hidden',
    paddingHorizontal: 9,
    paddingVertical: 2,
    borderWidth: 1,
    borderColor: look.line,
  },
}))
