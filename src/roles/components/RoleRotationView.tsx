/*
 * Draws a role rotation as wrapping tiles, one for each place in the game. `byTeam` puts the
 * places in order, `RoleRotationView` makes a tile of each, and `Alternative` draws one choice
 * within a tile and opens the details of a role when it is pressed. `isRanked` travels down to
 * those details, while `isRoomy` affects sizes and names.
 */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import type {RoleRotationForGameMode} from '~/play/records/activeGameModes'
import {breakableName} from '~/base/texts/breakableName'
import {MODAL_ROLE_DETAILS} from '~/roles/dialogIds'
import type {Role} from '~/roles/records/role'
import type {RoleRotationRole} from '~/roles/records/roleRotation'
import {sortByTeam} from '~/roles/records/sorting'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

type Place = RoleRotationForGameMode['roles'][number]
/**
 * The first alternative stands for the whole place when sorting: its single `role`, or else the
 * first of its `roles`. An empty place gives undefined.
 */
const firstRoleOf = ([first]: Place) => first?.role ?? first?.roles?.[0]

function byTeam(places: readonly Place[]) {
  // Places without a role drop out, because `flatMap` flattens `[]` to nothing. The wider element
  // type lets `indexOf` below accept undefined.
  const order: readonly (Role | undefined)[] = sortByTeam(places.flatMap(place => firstRoleOf(place) ?? []))
  // Places are compared by the position of their role in `order`; one without a role gets -1 and
  // comes first. With the order [seer, wolf], the places wolf, empty, seer score 1, -1, 0 and
  // become empty, seer, wolf. Equal scores keep their order, and `toSorted` leaves the rotation
  // itself unchanged.
  return places.toSorted((a, b) => order.indexOf(firstRoleOf(a)) - order.indexOf(firstRoleOf(b)))
}

/** The places of a game with the roles that can stand there: "/" between alternatives, "+" between roles that come together. */
export function RoleRotationView({
  roleRotation,
  isRanked,
  isRoomy,
}: {
  /**
   * While this is undefined, nothing is drawn.
   */
  readonly roleRotation: RoleRotationForGameMode | undefined
  readonly isRanked?: boolean
  /** Large pictures, each with its name. */
  readonly isRoomy?: boolean
}) {
  const themed = useStyles()
  return (
    roleRotation && (
      <View style={styles.places}>
        {byTeam(roleRotation.roles).map((place, at) => (
          <View key={at} style={[styles.place, themed.place, isRoomy && styles.roomyPlace]}>
            {place.map((alternative, index) => (
              <Alternative
                key={index}
                alternative={alternative}
                isFirst={!index}
                isRanked={isRanked}
                isRoomy={isRoomy}
              />
            ))}
          </View>
        ))}
      </View>
    )
  )
}

function Alternative({
  alternative: {role, roles},
  isFirst,
  isRanked,
  isRoomy,
}: {
  readonly alternative: RoleRotationRole
  readonly isFirst: boolean
  readonly isRanked: boolean | undefined
  readonly isRoomy: boolean | undefined
}) {
  const dispatch = useDispatch()
  // `roles` takes precedence over `role`, and gaps in it are removed before sorting. If neither is
  // given the list is empty, and a blank box of icon size holds the space.
  const together = roles ? sortByTeam(roles.filter(each => each !== undefined)) : role ? [role] : []
  // Spreading false or undefined adds nothing, so `isRanked` is present in the dialog's data only
  // when it is true.
  const explain = (shown: Role) => dispatch(showModal(MODAL_ROLE_DETAILS, {role: shown, ...(isRanked && {isRanked})}))
  return (
    <>
      {!isFirst && (
        <ThemedText variant="heading" secondary>
          /
        </ThemedText>
      )}
      {together.length === 0 && <View style={styles.icon} />}
      {together.map((each, index) => (
        <View key={each.id} style={styles.row}>
          {index > 0 && (
            <ThemedText variant="heading" secondary>
              +
            </ThemedText>
          )}
          <Touchable onPress={() => explain(each)} accessibilityLabel={each.name} style={isRoomy && styles.named}>
            <EquippedRoleIconImage role={each} style={isRoomy ? styles.largeIcon : styles.icon} />
            {isRoomy && (
              <ThemedText variant="caption" style={styles.name}>
                {breakableName(each.name)}
              </ThemedText>
            )}
          </Touchable>
        </View>
      ))}
    </>
  )
}
const styles = StyleSheet.create({
  places: {flexDirection: 'row', flexWrap: 'wrap', gap: 6},
  place: {flexDirection: 'row', alignItems: 'center', gap: 3, padding: 5, borderRadius: 14},
  row: {flexDirection: 'row', alignItems: 'center', gap: 3},
  icon: {width: 44, height: 44},
  roomyPlace: {flexGrow: 1, flexShrink: 1, flexWrap: 'wrap', justifyContent: 'center', paddingTop: 12},
  named: {width: 96, minHeight: 108, alignItems: 'center', gap: 4},
  largeIcon: {width: 68, height: 68},
  name: {textAlign: 'center'},
})
const useStyles = themedStyles(({look}) => ({place: {backgroundColor: look.well}}))
