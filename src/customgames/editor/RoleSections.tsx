/*
 * Draws the parts of the editor that deal with roles: the table of seats, the roles excluded from
 * random ones, and the host's own random roles. Roles are not edited in place. A tap opens a
 * dialog, which is given an index or a role if an existing entry is meant and nothing if one is to
 * be added. The number of players is the one setting that is changed directly from here.
 */
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {RoleTile, Section, Wrap} from '~/customgames/components/pieces'
import * as ids from '~/customgames/dialogIds'
import {edit, withPremium} from '~/customgames/editor/operations'
import {PremiumLock} from '~/customgames/editor/PremiumLock'
import {customRandomRoles, lobbyEditorGameSettings} from '~/customgames/editor/state'
import {USUAL_PLAYER_COUNT} from '~/customgames/records'
import {ownsCustomPremium} from '~/inventory/state/inventory'
import type {CustomRandomRole} from '~/play/records/customRandomRole'
import {RoleImageSlider} from '~/roles/components/RoleImageSlider'
import {teamTone} from '~/roles/components/teamTone'
import {Roles} from '~/roles/records/roles'
import {featureFlag} from '~/settings/featureFlags/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {Tabs} from '~/ui/inputs/Tabs'
import {inRows} from '~/ui/layout/rows'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {themedStyles} from '~/ui/theme'

const PLAYER_COUNTS = [9, USUAL_PLAYER_COUNT, 25]

/** The seats as they will stand in the game. A tap on a role replaces it, one on a free seat adds roles. */
export function RoleTable() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const settings = useQuery(lobbyEditorGameSettings)
  const canResize = useQuery(featureFlag('customPlayerCountEnabled'))
  // With `assassinsConvention` on, the roles on the table cannot be replaced: their tiles get no
  // handler, and the buttons for editing and sorting are left out.
  const {roles, assassinsConvention: isFixed} = settings
  const count = settings.getMaxPlayerCount()
  // Returns the handler instead of being one: `choose(2)` replaces the role on seat 2, `choose()`
  // opens the same dialog without an index to add roles. Passed uncalled as `onPress`, it would
  // merely return a function and open nothing.
  const choose = (replaceIndex?: number) => () => dispatch(showModal(ids.MODAL_ADD_ROLE_TO_CUSTOM_GAME, {replaceIndex}))

  // Counts seats, not roles. With 16 seats and 14 roles, the indexes 14 and 15 find no role and
  // become free seats. The place of a role in `roles` is thus its seat, and the same index is what
  // the dialog gets as `replaceIndex`.
  const seats = Array.from({length: count}, (_, index) => {
    const role = roles[index]
    return role ? (
      <RoleTile
        key={index}
        role={role}
        label={strings.formatString(strings.custom_games_replace_role, role.name)}
        onPress={isFixed ? undefined : choose(index)}
        style={[styles.seat, {borderBottomColor: teamTone(role).deep}]}
      />
    ) : (
      <Touchable
        key={index}
        accessibilityLabel={strings.custom_games_add_role}
        onPress={choose()}
        style={[styles.seat, styles.free]}
      >
        <ThemedIcon name="plus" size={18} accent />
      </Touchable>
    )
  })
  // Tab keys are text, so the chosen one is turned back into a number before it is compared and
  // stored. A tap on the present size dispatches nothing; any other size has to pass
  // `withPremium`. The flat list of seats is cut into rows last, so a seat's index does not depend
  // on the grid.
  return (
    <Section title={`${strings.common_roles} (${roles.length}/${count})`}>
      {canResize && (
        <Tabs
          accessibilityLabel={strings.common_players}
          tabs={PLAYER_COUNTS.map(each => ({
            key: String(each),
            title: strings.formatString(strings.custom_games_x_players, each),
          }))}
          value={String(count)}
          onChange={key =>
            Number(key) !== count && dispatch(withPremium(edit(old => old.withPlayerCount(Number(key)))))
          }
        />
      )}
      {canResize && <PremiumLock title={strings.premium_player_counts_required} />}
      <View style={styles.table}>
        {inRows(seats, settings.getGridRowNumber()).map((row, index) => (
          <View key={index} style={styles.row}>
            {row}
          </View>
        ))}
      </View>
      {!isFixed && (
        <View style={[styles.row, styles.wraps]}>
          <MainButton title={strings.common_edit} icon={{name: 'pen'}} style={styles.grows} onPress={choose()} />
          <MainButton
            title={strings.custom_games_sort_roles}
            icon={{name: 'sort'}}
            style={styles.grows}
            disabled={!roles.length}
            onPress={() => dispatch(showModal(ids.MODAL_SORT_CUSTOM_GAME_ROLES))}
          />
        </View>
      )}
    </Section>
  )
}

/**
 * Appears while at least one random role is among the chosen ones, as exclusions matter to those
 * alone. Hiding the section does not clear the list of excluded roles.
 */
export function ExcludedRoles() {
  const dispatch = useDispatch()
  const {roles, randomRolesExcludedRoles} = useQuery(lobbyEditorGameSettings)
  if (!roles.some(Roles.isRandomRole)) return null
  const choose = () => dispatch(showModal(ids.MODAL_ADD_EXCLUDED_ROLE))
  return (
    <Section title={strings.custom_games_excluded_roles}>
      {randomRolesExcludedRoles.length > 0 && (
        <RoleImageSlider roles={randomRolesExcludedRoles} sliderPressed={choose} />
      )}
      <MainButton title={strings.custom_games_exclude_role} icon={{name: 'ban'}} onPress={choose} />
    </Section>
  )
}

/**
 * The feature flag decides about the whole section, premium about its content: without premium the
 * title and the lock remain.
 */
export function OwnRandomRoles() {
  const dispatch = useDispatch()
  const roles = useQuery(customRandomRoles)
  const isPremium = useQuery(ownsCustomPremium)
  if (!useQuery(featureFlag('customRandomRolesEnabled'))) return null
  // `open(role)` hands an existing role to the dialog for editing, while `open()` leaves
  // `customRole` undefined for a new one.
  const open = (customRole?: CustomRandomRole) => () =>
    dispatch(showModal(ids.MODAL_ADD_CUSTOM_RANDOM_ROLE, {customRole}))
  return (
    <Section title={strings.custom_random_roles}>
      {isPremium && (
        <>
          <Wrap>
            {roles.map(role => (
              <RoleTile key={role.id} role={role} onPress={open(role)} />
            ))}
          </Wrap>
          <MainButton title={strings.custom_games_add_custom_random} icon={{name: 'dice'}} onPress={open()} />
        </>
      )}
      <PremiumLock />
    </Section>
  )
}

/**
 * `free` is laid over `seat` and has to name `borderBottomWidth` again. The 3 from `seat` is set
 * for that one side and would otherwise win over `borderWidth`, leaving the dashed frame thicker
 * at the bottom. `minWidth: 0` lets the seats of a row shrink evenly below the width of their
 * content.
 */
const useStyles = themedStyles(({look}) => ({
  table: {gap: 6},
  row: {flexDirection: 'row', gap: 6},
  wraps: {flexWrap: 'wrap'},
  grows: {flexGrow: 1, paddingHorizontal: 12},
  seat: {flex: 1, width: 'auto', minWidth: 0, minHeight: 80, borderBottomWidth: 3},
  free: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    borderWidth: 2,
    borderBottomWidth: 2,
    borderStyle: 'dashed',
    borderColor: look.wellEdge,
  },
}))
