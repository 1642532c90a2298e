/** Everything that lies over the screens: the stack of dialogs, the single dialog, the alert and the reward preview. */
import {strings} from '~/base/texts/strings'
import {PlatformServices} from '~/platform/current'
import {slice, get, set, update, type Operation} from '~/base/store'

declare const DATA: unique symbol
declare const ON_STACK: unique symbol
declare const SINGLE: unique symbol
/** The id of a dialog; it carries the type of the dialog's data. */
export type ModalId<D extends object = {}> = string & {readonly [DATA]?: (data: D) => void}
/** Opened with `showModal`, on top of the dialogs that are open. */
export type StackModalId<D extends object = {}> = ModalId<D> & {readonly [ON_STACK]: true}
/** Opened with `showModalDeprecated`, in place of the last single dialog. */
export type SingleModalId<D extends object = {}> = ModalId<D> & {readonly [SINGLE]: true}

/** Declares a dialog's id with its kind, so that the wrong opener does not compile. */
export const modalId = {
  stack: <D extends object = {}>(id: string) => id as StackModalId<D>,
  single: <D extends object = {}>(id: string) => id as SingleModalId<D>,
  both: <D extends object = {}>(id: string) => id as StackModalId<D> & SingleModalId<D>,
}

type Handler = () => unknown
type Neutral = 1 | 2 | 3 | 4 | 5
export interface Buttons
  extends Partial<Record<`neutral${Neutral}BtnText`, string>>, Partial<Record<`handleNeutral${Neutral}`, Handler>> {
  positiveBtnText?: string
  handlePositive?: Handler
  showPositiveBtnAsGems?: boolean
  showPositiveBtnAsBattlePassCoins?: boolean
  showPositiveBtnAsRoses?: boolean
  showPositiveBtnAsGold?: boolean
  doNotHideOnBtnTouch?: boolean
  negativeBtnText?: string
  handleNegative?: Handler
  handleNegativeOnBackgroundTouch?: boolean
  hintId?: string
  hintImage?: unknown
}
/** What the frame of every dialog reads of its data. */
export interface FrameData extends Buttons {
  title?: string
  msg?: string
  showNeutral5BtnAsGold?: boolean
  allowBackgroundTouchesAndHideOutline?: boolean
  isLoading?: boolean
  showDivider?: boolean
  scrollDisabled?: boolean
  hintIcon?: unknown
  popModalOnBack?: boolean
  buttonTextColor?: string
  buttonContainerBackgroundColor?: string
}
export type ModalData<D extends object = {}> = Readonly<{modalId: ModalId<any>} & FrameData & D>
export interface Alert extends Readonly<Buttons> {
  readonly title?: string
  readonly msg?: string
  readonly hintEmojiId?: string
}
/** A reward as the preview shows it: its type and the id of what is given. */
export type RewardPreview = {readonly type: string; readonly [id: string]: unknown}

export const modalIds = {
  MODAL_DEFAULT_DEPRECATED: modalId.single('MODAL_DEFAULT_DEPRECATED'),
  MODAL_LOADING: modalId.both('MODAL_LOADING'),
  MODAL_BATTLE_PASS: modalId.both<{highlightIndex?: number}>('MODAL_BATTLE_PASS'),
  MODAL_LEARN_ROLE_OVERVIEW: modalId.stack('MODAL_LEARN_ROLE_OVERVIEW'),
}

const stackKeys = new WeakMap<ModalData<any>, number>()
let lastStackKey = 0
/** Identifies an entry of the stack for as long as it is open, also across `updateModalData`. */
export function stackKeyOf(data: ModalData): number {
  if (!stackKeys.has(data)) stackKeys.set(data, ++lastStackKey)
  return stackKeys.get(data)!
}

const modal = slice('modal', {ofDevice: true})
type Stack = readonly ModalData[]
const NONE: Stack = []
export const KEY_OPEN_DIALOGS = modal.key<Stack>('visible-modals', NONE)
const KEY_HIDDEN_MODALS = modal.key<Stack>('hidden-modals', NONE)
/** An empty record and an absent one both mean that no single dialog is shown. */
export const KEY_SINGLE_DIALOG_DEPRECATED = modal.key<Partial<ModalData> | undefined>('modal-data-deprecated')
const KEY_PREVIOUS_SINGLE_DIALOG = modal.key<Partial<ModalData> | undefined>('modal-data-previous')
export const KEY_IS_LOADING_DEPRECATED = modal.key('modal-is-loading', false)
export const KEY_ALERT = modal.key<Alert | undefined>('modal-data-alert')
export const KEY_REWARD_PREVIEW = modal.key<RewardPreview | undefined>('modal-reward-preview')

const PUSH_VISIBLE_MODAL = modal.on<ModalData>('PUSH_VISIBLE_MODAL', (state, data) =>
  update(state, KEY_OPEN_DIALOGS, stack => [...stack, data]),
)
const POP_VISIBLE_MODAL = modal.on<ModalData>('POP_VISIBLE_MODAL', (state, data) => {
  const stack = get(state, KEY_OPEN_DIALOGS)
  const at = stack.lastIndexOf(data)
  return at < 0 ? state : set(state, KEY_OPEN_DIALOGS, stack.toSpliced(at, 1))
})
const POP_ALL_VISIBLE_MODALS = modal.on('POP_ALL_VISIBLE_MODALS', state => set(state, KEY_OPEN_DIALOGS, NONE))
const HIDE_VISIBLE_MODALS = modal.on('HIDE_VISIBLE_MODALS', state =>
  set(set(state, KEY_HIDDEN_MODALS, get(state, KEY_OPEN_DIALOGS)), KEY_OPEN_DIALOGS, NONE),
)
const SET_VISIBLE_MODALS = modal.sets('SET_VISIBLE_MODALS', {visibleModals: KEY_OPEN_DIALOGS})
const RESTORE_HIDDEN_MODALS = modal.on('RESTORE_HIDDEN_MODALS', state =>
  set(set(state, KEY_OPEN_DIALOGS, get(state, KEY_HIDDEN_MODALS)), KEY_HIDDEN_MODALS, NONE),
)
const CLEAR_HIDDEN_MODALS = modal.on('CLEAR_HIDDEN_MODALS', state => set(state, KEY_HIDDEN_MODALS, NONE))

const SHOW_MODAL_DEPRECATED = modal.on<{modalData: ModalData}>('SHOW_MODAL', (state, {modalData}) =>
  set(
    set(state, KEY_PREVIOUS_SINGLE_DIALOG, get(state, KEY_SINGLE_DIALOG_DEPRECATED)),
    KEY_SINGLE_DIALOG_DEPRECATED,
    modalData,
  ),
)
const SET_IS_LOADING_DEPRECATED = modal.sets('SET_IS_LOADING_MODAL', {isLoading: KEY_IS_LOADING_DEPRECATED})
const POP_MODAL_DEPRECATED = modal.on('POP_MODAL', state => {
  const previous = get(state, KEY_PREVIOUS_SINGLE_DIALOG)
  return previous?.modalId && previous.modalId !== get(state, KEY_SINGLE_DIALOG_DEPRECATED)?.modalId
    ? set(state, KEY_SINGLE_DIALOG_DEPRECATED, previous)
    : set(set(state, KEY_IS_LOADING_DEPRECATED, undefined), KEY_SINGLE_DIALOG_DEPRECATED, undefined)
})
const HIDE_MODAL_DEPRECATED = modal.on<{modalId?: string}>('HIDE_MODAL', (state, {modalId}) =>
  modalId && get(state, KEY_SINGLE_DIALOG_DEPRECATED)?.modalId !== modalId
    ? state
    : [KEY_IS_LOADING_DEPRECATED, KEY_SINGLE_DIALOG_DEPRECATED, KEY_PREVIOUS_SINGLE_DIALOG].reduce(
        (next, key) => set(next, key as typeof KEY_ALERT, undefined),
        state,
      ),
)
const SET_ALERT_MODAL_DATA = modal.sets('SET_ALERT_MODAL_DATA', {modalData: KEY_ALERT})
const SET_REWARD_PREVIEW_MODAL_DATA = modal.sets('SET_REWARD_PREVIEW_MODAL_DATA', {
  modalData: KEY_REWARD_PREVIEW,
})

const ALERT_FIELDS = [
  'title',
  'msg',
  'positiveBtnText',
  'handlePositive',
  'showPositiveBtnAsGems',
  'showPositiveBtnAsBattlePassCoins',
  'showPositiveBtnAsRoses',
  'showPositiveBtnAsGold',
  'doNotHideOnBtnTouch',
  'negativeBtnText',
  'handleNegative',
  ...([1, 2, 3, 4, 5] as const).flatMap(n => [`neutral${n}BtnText`, `handleNeutral${n}`] as const),
  'handleNegativeOnBackgroundTouch',
  'hintId',
  'hintImage',
  'hintEmojiId',
] as const satisfies readonly (keyof Alert)[]

type Needed<D extends object> = {} extends D ? [params?: D & FrameData] : [params: D & FrameData]

export const showModal =
  <D extends object>(id: StackModalId<D>, ...[params]: Needed<D>): Operation<ModalData<D>> =>
  dispatch => {
    const data = {...params, modalId: id} as unknown as ModalData<D>
    dispatch(PUSH_VISIBLE_MODAL(data))
    return data
  }
export const hideModal = (data: ModalData) => POP_VISIBLE_MODAL(data)
export const hideAllModals = () => POP_ALL_VISIBLE_MODALS()
/** A dialog keeps its own choices in its data before it navigates away, so that it comes back with them. */
export const updateModalData =
  (data: ModalData): Operation =>
  (dispatch, getState) => {
    const stack = KEY_OPEN_DIALOGS(getState())
    const at = stack.findLastIndex(({modalId}) => modalId === data.modalId)
    if (at >= 0) stackKeys.set(data, stackKeyOf(stack[at]!))
    dispatch(SET_VISIBLE_MODALS({visibleModals: at < 0 ? [...stack] : stack.with(at, data)}))
  }
export const backupModalStackAndHideAll = () => HIDE_VISIBLE_MODALS()
export const restoreBackupModalStack = () => RESTORE_HIDDEN_MODALS()
export const clearBackupModalStack = () => CLEAR_HIDDEN_MODALS()
export const showModalDeprecated =
  <D extends object = {}>(params: FrameData & {modalId?: SingleModalId<D>} & D): Operation =>
  dispatch => {
    const modalData: ModalData = {...params, modalId: params.modalId ?? modalIds.MODAL_DEFAULT_DEPRECATED}
    PlatformServices.crashReporting.addBreadcrumb({
      message: 'open-modal',
      category: 'modal',
      data: {modalId: modalData.modalId},
    })
    dispatch(SHOW_MODAL_DEPRECATED({modalData}))
  }
export const hideModalDeprecated = () => HIDE_MODAL_DEPRECATED()
export const hideModalWithIdDeprecated = (modalId: string) => HIDE_MODAL_DEPRECATED({modalId})
export const popModalDeprecated = () => POP_MODAL_DEPRECATED()
export const setIsLoadingDeprecated = (isLoading: boolean) => SET_IS_LOADING_DEPRECATED({isLoading})
export const showAlert = (alert: Alert) =>
  SET_ALERT_MODAL_DATA({
    modalData: Object.fromEntries(
      ALERT_FIELDS.flatMap(field => (alert[field] === undefined ? [] : [[field, alert[field]]])),
    ),
  })
export const hideAlert = () => SET_ALERT_MODAL_DATA({})
export const showRewardPreviewModal = (modalData: RewardPreview) => SET_REWARD_PREVIEW_MODAL_DATA({modalData})
export const hideRewardPreviewModal = () => SET_REWARD_PREVIEW_MODAL_DATA({})

/** The alert that says what has failed. */
export const showError = (msg: string) => showAlert({title: strings.common_error, msg})
