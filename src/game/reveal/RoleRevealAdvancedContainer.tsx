/** The player may take an advanced role in place of the dealt one. Each choice is sent at once; whoever does not choose keeps theirs. */
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {hideAllModals, showModal} from '~/base/modals'
import {useDispatch, useQuery, useStore} from '~/base/react'
import {useIsInFront} from '~/base/useIsInFront'
import {MODAL_CHALLENGES} from '~/challenges/dialogIds'
import {showChallengesInGame} from '~/challenges/state'
import {RoleRevealAdvancedComponent} from '~/game/reveal/RoleRevealAdvancedComponent'
import {listenToKeys} from '~/game/reveal/pickKeys'
import {roleForKey} from '~/game/reveal/pick'
import {secondsTillStart} from '~/game/reveal/state'
import {useCountdown} from '~/game/reveal/useCountdown'
import {send} from '~/game/send'
import {KEY_AUTO_PICKED_ROLE, KEY_ORIGINAL_ROLE} from '~/game/state/ownRole'
import {device} from '~/platform/current'
import type {Role} from '~/roles/records/role'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'

/** The server needs the last seconds, and whoever has not chosen by `DECIDES_AT_SECONDS` keeps the dealt role. */
const SPARE = 3
const DECIDES_AT_SECONDS = 3
const FROZEN_MS = 1000

export function RoleRevealAdvancedContainer(props: {readonly role: Role; readonly advancedRoles: readonly Role[]}) {
  const dispatch = useDispatch()
  const store = useStore()
  const autoPicked = useQuery(KEY_AUTO_PICKED_ROLE)
  const showChallengesButton = useQuery(showChallengesInGame)
  // What is offered stays as it was at first: the own role changes with the choice.
  const [advancedRoles] = useState(props.advancedRoles)
  // A player who rejoins may have picked already.
  const picked = advancedRoles.find(advanced => advanced === props.role)
  const [role] = useState(() => (picked && KEY_ORIGINAL_ROLE(store.getState())) ?? props.role)
  const [from] = useState(() => Math.max(0, secondsTillStart(store.getState()) - SPARE))
  const [selectedRole, setSelectedRole] = useState(picked)
  const frozen = useRef(false)
  const secondsTillZero = useCountdown(from, () => {
    hideKeyboard()
    dispatch(hideAllModals({except: [MODAL_CHALLENGES]}))
  })

  const handleInfoPressed = (chosen: Role) => {
    if (secondsTillZero <= 0 || frozen.current) return
    setSelectedRole(chosen)
    send('select-advanced-role', {role: advancedRoles.includes(chosen) ? chosen.id : undefined})
  }
  const decide = useEffectEvent(() => {
    if (!selectedRole) handleInfoPressed(role)
  })
  useEffect(() => {
    if (secondsTillZero <= DECIDES_AT_SECONDS) decide()
  }, [secondsTillZero])
  // The server has chosen, as the player has told it to do. Any other role it names counts as a tap.
  const [seen, setSeen] = useState<Role>()
  if (autoPicked !== seen) {
    setSeen(autoPicked)
    if (autoPicked && advancedRoles.includes(autoPicked)) setSelectedRole(autoPicked)
  }
  const take = useEffectEvent(handleInfoPressed)
  useEffect(() => {
    if (autoPicked && !advancedRoles.includes(autoPicked)) take(autoPicked)
  }, [autoPicked, advancedRoles])

  const press = useEffectEvent((key: string) => {
    const chosen = roleForKey(key, {role, advancedRoles, selectedRole})
    if (chosen) handleInfoPressed(chosen)
  })
  const isInFront = useIsInFront()
  useEffect(() => (isInFront ? listenToKeys(key => press(key)) : undefined), [isInFront])

  // The finger that swipes the app away touches a role on its way.
  const isChosen = useEffectEvent(() => !!selectedRole)
  useEffect(() => {
    let last = 'active'
    let timer: ReturnType<typeof setTimeout> | undefined
    const stop = device.onAppState(appState => {
      if (last.includes('active') && appState !== 'active' && isChosen() && !frozen.current) {
        frozen.current = true
        timer = setTimeout(() => {
          frozen.current = false
        }, FROZEN_MS)
      }
      last = appState
    })
    return () => {
      stop()
      clearTimeout(timer)
    }
  }, [])

  const handleChallengesPressed = showChallengesButton
    ? () => {
        dispatch(showModal(MODAL_CHALLENGES, {isInGame: true}))
      }
    : undefined
  return (
    <RoleRevealAdvancedComponent
      {...{secondsTillZero, role, advancedRoles, selectedRole, handleInfoPressed, handleChallengesPressed}}
    />
  )
}
