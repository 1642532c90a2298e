/** Texts for the night panel: a role's instruction, and its result. */
import {useEffect} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {speakChoices} from '~/game/roles/kit/spokenChoices'
import {useLastCall} from '~/game/screen/useLastCall'
import {KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {selfIsJailedByJailer, selfIsJailedByWarden, selfIsRoleBlocked} from '~/game/state/queries/effects'
import {playerById} from '~/game/state/queries/people'
import {findRoleById} from '~/roles/records/all'
import {Team} from '~/roles/records/team'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {useAnnounced} from '~/ui/useAnnounced'
import {useIsLate} from '~/ui/useIsLate'

interface Choice {
  /** The player who is chosen tonight. */
  readonly target: Query<string | undefined>
  /** The instruction. */
  readonly invites: string
}

/** With the seat number: "5 Robin". */
export const usePlayerName = (target: Query<string | undefined>) =>
  useQuery(state => playerById(target(state))(state))?.getUsernameWithGridIndex()

const obstacle: Query<TextKey | undefined> = state => {
  if (selfIsJailedByJailer(state)) return 'night_jailed'
  if (selfIsJailedByWarden(state)) return 'night_jailed_by_warden'
  if (selfIsRoleBlocked(state)) return 'night_blocked'
  return KEY_PHASE_ACTION_TIME_IS_OVER(state) ? 'night_too_late' : undefined
}

interface InvitationProps extends Pick<Choice, 'invites'> {
  /** The team's chat says the same, and a screen reader reads that one. */
  readonly isInChat?: boolean
}

/** The server tells whom the night has brought together, and whom it stops, only after it has begun. */
const NIGHT_SETTLES_MS = 500

/** The instruction, or the reason why the player cannot act tonight. It stands there until the player has chosen. */
export function Invitation({invites, isInChat = false}: InvitationProps) {
  const reason = useQuery(obstacle)
  const isSettled = useIsLate(NIGHT_SETTLES_MS)
  const words = reason ? strings[reason] : invites
  // Dawn is near then, and its deaths matter more.
  const isSpoken = reason ? reason !== 'night_too_late' : !isInChat
  useAnnounced(isSettled && isSpoken ? words : undefined, {isUrgent: true})
  useLastCall(() => !reason && !isInChat && invites !== strings.role_night_no_action)
  return words
}

/** For a role that chooses one player; `tells` confirms the choice: 'You watch over {0} tonight.' */
export function ChoiceText({target, invites, tells}: Choice & {readonly tells: string}) {
  const player = usePlayerName(target)
  const confirmation = player && strings.formatString(tells, player)
  useAnnounced(confirmation, {isUrgent: true})
  useEffect(speakChoices, [])
  return confirmation ?? <Invitation invites={invites} />
}

/** For a role that learns another one's. A translated role name is followed by the English one. */
export function FoundRole({target, role: found, invites}: Choice & {readonly role: Query<string | undefined>}) {
  const player = usePlayerName(target)
  const role = findRoleById(useQuery(found))
  const {look} = useTheme()
  if (player === undefined || !role) return <Invitation invites={invites} />
  const kills = role.team === Team.WEREWOLF || Team.SOLO_TEAMS.includes(role.team)
  const color = kills ? look.danger : look.success
  const [before, after = ''] = strings.formatString(strings.seer_result_name_and_role, player).split('{1}')
  return (
    <>
      {before}
      <ThemedText variant="span" style={{color}}>
        {role.name}
        {role.isTranslated && (
          <>
            {' ('}
            <ThemedText variant="span" lang="en" style={{color}}>
              {role.nameEn}
            </ThemedText>
            )
          </>
        )}
      </ThemedText>
      {after}
    </>
  )
}
