/*
 * One button casts the own vote to skip and takes it back; its icon, label and caption follow the
 * vote in the state. Pressing dispatches `voteToSkip` with a callback that starts the rest.
 */
import {useEffect, useState} from 'react'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ControlBarItemCommon} from '~/game/controls/ControlBarItemCommon'
import {voteToSkip} from '~/game/controls/operations'
import {selfIsBlockedByRoleAction, selfIsMuted} from '~/game/state/queries/effects'
import {KEY_VOTED_TO_SKIP} from '~/game/state/votes'
import {introIds} from '~/intros/ids'

/** Rests for some seconds after each vote, so that nobody changes their mind ten times a second. */
export function ControlBarItemSkip() {
  const dispatch = useDispatch()
  const voted = useQuery(KEY_VOTED_TO_SKIP)
  const [rests, setRests] = useState(false)
  const isSilenced = useQuery(state => selfIsBlockedByRoleAction(state) || selfIsMuted(state))
  useEffect(() => {
    // The effect runs only when `rests` changes, so a second call during the rest does not prolong
    // it. The setting is in seconds: 3 would give 3000 ms. Unmounting clears the timer.
    if (!rests) return
    const timer = setTimeout(() => setRests(false), config.spamProtectionBarButtonIconInSeconds * 1000)
    return () => clearTimeout(timer)
  }, [rests])
  return (
    <ControlBarItemCommon
      icon={voted ? 'hourglass' : 'forward'}
      label={voted ? strings.vote_to_skip_take_back : strings.vote_to_skip}
      caption={voted ? strings.control_talk : strings.control_skip}
      disabled={isSilenced || rests}
      introId={introIds.VOTE_TO_SKIP_VISITED}
      onPress={() => dispatch(voteToSkip(() => setRests(true)))}
    />
  )
}
