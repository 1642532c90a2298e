/*
 * Shows a foldable list of role card abilities in which a checked box means blocked, not allowed.
 * The outer component reads the blocked ids from the edited settings and hands them down; a press
 * on a box writes a new list back through `setValues`. Boxes and the count in the title therefore
 * follow the same stored list, and nothing but the open state is kept here.
 */
import {useState} from 'react'
import {toggled} from '~/base/lists'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {setValues} from '~/customgames/editor/operations'
import {lobbyEditorGameSettings} from '~/customgames/editor/state'
import {getRoleCardAbilities} from '~/rolecards/operations/collection'
import type {AbilityBaseId} from '~/rolecards/records/ability'
import {KEY_ROLE_CARD_ABILITIES} from '~/rolecards/state/keys'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {LoadState} from '~/ui/layout/LoadState'

/** Those that are used at the table. The others only change rewards. */
const BLOCKABLE: readonly AbilityBaseId[] = [
  'whisper',
  'highlight-chat-msg',
  'last-will',
  'discussion-time-increase-decrease',
  'voting-history',
  'vote-when-dead',
  'chat-stats',
  'autopsy-results',
  'player-note',
]

function AbilityList({blocked}: {readonly blocked: readonly string[]}) {
  const dispatch = useDispatch()
  const load = useLoad(getRoleCardAbilities())
  const table = useQuery(KEY_ROLE_CARD_ABILITIES)
  // An ability whose key, such as `whisper-01`, is not in the table adds an empty array, which
  // `flatMap` drops. Before the table is there the list is simply empty.
  const abilities = BLOCKABLE.flatMap(baseId => table?.get(`${baseId}-01`) ?? [])
  return (
    <LoadState load={load}>
      {abilities.map(({baseId, name}) => (
        <ThemedCheckBox
          key={baseId}
          title={name}
          checked={blocked.includes(baseId)}
          onPress={() => dispatch(setValues({disabledRoleCardAbilities: toggled(blocked, baseId)}))}
        />
      ))}
    </LoadState>
  )
}

/** Single abilities of role cards that nobody may use in this game. */
export function BlockedAbilities() {
  const [isOpen, setOpen] = useState(false)
  const {roleCardsDisabled, disabledRoleCardAbilities: blocked = []} = useQuery(lobbyEditorGameSettings)
  // Stands after the hooks, which must run at each render whether or not role cards are disabled.
  if (roleCardsDisabled) return null
  const count = blocked.length ? ` (${blocked.length})` : ''
  return (
    <ShowDetails type={!isOpen} title={strings.custom_games_blocked_abilities + count} show={isOpen} toggle={setOpen}>
      <AbilityList blocked={blocked} />
    </ShowDetails>
  )
}
