/*
 * Starts the role board in a browser with one store, shared by the React tree and the console
 * helper.
 */
import {createAvatar} from '@dicebear/core'
import * as avataaars from '@dicebear/avataaars'
import {createRoot} from 'react-dom/client'
import {createStore} from '~/base/createStore'
import {Provider} from '~/base/react'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import {Board} from '~/game/roles/showroom/Board'

const store = createStore()
/**
 * The name is the seed, so a player keeps the same face on each render.
 */
const face = (seed: string) => createAvatar(avataaars, {seed}).toDataUri()
/** What the game server would say, from the browser's console: `tell('seer-result', {roleId: 'werewolf'})`. */
Object.assign(globalThis, {tell: (event: string, payload: object) => receive(store, event, JSON.stringify(payload)), store})

/**
 * Without parameters the board opens as seer at night. Only phase=day opens the vote; other values
 * mean night.
 */
const asked = new URLSearchParams(location.search)
createRoot(document.getElementById('root')!).render(
  <Provider store={store}><Board face={face} role={asked.get('role') ?? 'seer'} phase={asked.get('phase') === 'day' ? 'day-voting' : 'night'} /></Provider>)
