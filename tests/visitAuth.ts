/** For tests: the app's sign-in against the real local server, with a player hub that stands on nothing else. */
import {beforeEach, vi} from 'vitest'
import {createStore, type Store} from '~/base/createStore'
import {connectAccount} from '~/auth/operations/connect'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {MODAL_GET_2FA_CODE} from '~/auth/dialogIds'
import {ServerError} from '~/base/http/requests'
import {frontDialog} from '~/base/modals'
import {SCREEN_LOGIN_CHOOSER} from '~/base/screenIds'
import {slice, type Operation} from '~/base/store'
import {Player} from '~/core/records/player'
import {READY_PLAYER, type Accounts, type AccountsOptions} from '../server/auth/accounts.ts'
import {World, type Planned} from '../server/world.ts'
import {openScreens} from './screens'
import {answerFrom, type Asked} from './visitWorld'

const player = slice('player-of-tests')
export const KEY_PLAYER = player.key<Player>('player')
const setPlayer = player.sets('SET_PLAYER_OF_TESTS', {player: KEY_PLAYER})

export const world = {
  store: createStore(),
  wait: (ms: number) => {
    ahead += ms
  },
} as {
  /** Moves the clock of server and app. */
  readonly wait: (ms: number) => void
  accounts: Accounts
  /** What the authentication server was asked. */
  asked: Asked[]
  /** The next requests to this path are answered so, one each; status 0 cuts the line. */
  next: (path: string, ...answers: readonly Partial<Planned>[]) => void
  store: Store
  /** What the core server refuses the player with. */
  refusal?: ServerError | Error
  /** What the player types when asked for a code. */
  code?: () => string | undefined
  codesAsked: number
}
const succeed = (): Operation<Promise<undefined>> => async () => undefined

connectAccount(((action: never) => world.store.dispatch(action)) as Store['dispatch'], {
  saveChanges: vi.fn(succeed),
  getAndSetPlayer: () => async dispatch => {
    if (world.refusal) throw world.refusal
    const account = world.accounts.verify(await AuthTokenManager.getIdToken())
    if (!account) throw new ServerError(401, 'Credentials are required to access this resource')
    const own = new Player({id: account.id})
    dispatch(setPlayer({player: own}))
    return own
  },
  setPlayer: own => async dispatch => {
    dispatch(setPlayer({player: own}))
  },
  getAndCheckLatestAppVersion: succeed,
  setNoResponse: vi.fn(succeed),
  clearInvitedByFriendId: succeed,
  getInvitedByFriendId: succeed,
  appLanguage: () => 'it',
  isAppUpdateRequired: () => false,
  registerUser:
    ({username}) =>
    async dispatch => {
      if (username === 'taken') throw new ServerError(409, 'registration/username-duplicate')
      dispatch(setPlayer({player: new Player({id: 'new', username})}))
    },
  changeUserProfile: succeed,
})

const now = Date.now
let ahead = 0
Date.now = () => now() + ahead

/** An answer that comes when the test says so. */
export function later<T>() {
  let come!: (value: T) => void
  return {
    promise: new Promise<T>(resolve => {
      come = resolve
    }),
    come,
  }
}

/** Before each test: a new world, and nobody signed in. */
export function visitAuth(options: AccountsOptions = {}) {
  beforeEach(async () => {
    ahead = 0
    const local = new World({seed: 7, ...options, now: () => Date.now()})
    world.accounts = local.accounts
    world.asked = answerFrom(local)
    world.next = (path, ...answers) => {
      local.planned.push(...answers.map(answer => ({path: `/auth${path}`, times: 1, ...answer})))
    }
    world.refusal = world.code = undefined
    world.codesAsked = 0
    world.store = createStore()
    world.store.subscribe(() => {
      const shown = frontDialog(world.store.getState()) as
        | {modalId?: string; onInputFinished?: (code?: string) => void}
        | undefined
      if (shown?.modalId !== MODAL_GET_2FA_CODE || answeredDialog === shown) return
      answeredDialog = shown
      world.codesAsked++
      shown.onInputFinished!(world.code?.())
    })
    let answeredDialog: unknown
    openScreens(SCREEN_LOGIN_CHOOSER)
    await AuthTokenManager.signOut()
  })
}
export const {email: EMAIL, password: PASSWORD} = READY_PLAYER
