/** Everything that lies over the screens: the stack of dialogs, the alert and the reward preview. */
import {accountEpoch} from '~/base/account'
import {strings} from '~/base/texts/strings'
import {PlatformServices} from '~/platform/current'
import {slice, type Operation, type Query} from '~/base/store'

declare const DATA: unique symbol
/** The id of a dialog; it carries the type of the dialog's data. */
export type ModalId<D extends object = {}> = string & {readonly [DATA]?: (data: D) => void}
export const modalId = <D extends object = {}>(id: string) => id as ModalId<D>

type Handler = () => unknown
/** What a button's title is an amount of: its picture stands beside it. */
export type PriceCurrency = 'gold' | 'gems' | 'roses' | 'battlePassCoins'
export interface DialogButton {
  readonly title?: string | undefined
  readonly onPress?: Handler | undefined
  readonly currency?: PriceCurrency | undefined
  readonly price?: number | undefined
}
/** A button without a title is left out, as is what `condition && {title}` leaves. */
export interface Buttons {
  /** The main thing to do. */
  positiveBtnText?: string
  handlePositive?: Handler
  currency?: PriceCurrency | undefined
  price?: number | undefined
  /** The way out. A touch beside the dialog does the same. */
  negativeBtnText?: string
  handleNegative?: Handler
  /** All further buttons. */
  buttons?: readonly (DialogButton | false | 0 | '' | null | undefined)[]
  doNotHideOnBtnTouch?: boolean
  hintId?: string
  hintImage?: unknown
}
/** What the frame of every dialog reads of its data. */
export interface FrameData extends Buttons {
  title?: string
  msg?: string
  /** Where a slip would lose something, or a decision is needed. */
  staysOpenOnTouchBeside?: boolean
  allowBackgroundTouchesAndHideOutline?: boolean
  isLoading?: boolean
  showDivider?: boolean
  scrollDisabled?: boolean
}
interface Opening {
  /** Runs when the dialog has gone, whoever closed it. */
  readonly onClosed?: () => unknown
}
export type ModalData<D extends object = {}> = Readonly<
  {modalId: ModalId<any>} & Pick<Opening, 'onClosed'> & FrameData & D
>
export interface Alert extends Readonly<Buttons> {
  readonly title?: string
  readonly msg?: string
  readonly hintEmojiId?: string
}
/** A reward as the preview shows it: its type and the id of what is given. */
export type RewardPreview = {readonly type: string; readonly [id: string]: unknown}

export const MODAL_LOADING = modalId('MODAL_LOADING')

const stackKeys = new WeakMap<ModalData<any>, number>()
let lastStackKey = 0
/** Identifies an open dialog, also when its data has been renewed. */
export function stackKeyOf(data: ModalData): number {
  if (!stackKeys.has(data)) stackKeys.set(data, ++lastStackKey)
  return stackKeys.get(data)!
}

const modal = slice('modal', {ofDevice: true})
type Stack = readonly ModalData[]
const NONE: Stack = []
/** From the bottom up. */
export const KEY_OPEN_DIALOGS = modal.key<Stack>('visible-modals', NONE)
/** Those that wait for the return to their screen. */
const KEY_DIALOGS_PUT_ASIDE = modal.key<Stack>('hidden-modals', NONE)
export const KEY_ALERT = modal.key<Alert | undefined>('modal-data-alert')
export const KEY_REWARD_PREVIEW = modal.key<RewardPreview | undefined>('modal-reward-preview')

const stackChanged = modal.sets('DIALOGS_CHANGED', {open: KEY_OPEN_DIALOGS, aside: KEY_DIALOGS_PUT_ASIDE})
const alertSet = modal.sets('SET_ALERT_MODAL_DATA', {alert: KEY_ALERT})
const rewardPreviewSet = modal.sets('SET_REWARD_PREVIEW_MODAL_DATA', {reward: KEY_REWARD_PREVIEW})

export const frontDialog: Query<ModalData | undefined> = state => KEY_OPEN_DIALOGS(state).at(-1)
export const isDialogOpen =
  (id: ModalId<any>): Query<boolean> =>
  state =>
    KEY_OPEN_DIALOGS(state).some(({modalId: openId}) => openId === id)

const changeStack =
  (change: (open: Stack, aside: Stack) => {open: Stack; aside?: Stack}): Operation =>
  (dispatch, getState) => {
    const open = KEY_OPEN_DIALOGS(getState())
    const aside = KEY_DIALOGS_PUT_ASIDE(getState())
    const next = {aside, ...change(open, aside)}
    dispatch(stackChanged(next))
    const left = new Set([...next.open, ...next.aside].map(stackKeyOf))
    for (const data of [...open, ...aside]) if (!left.has(stackKeyOf(data))) void data.onClosed?.()
  }

type Needed<D extends object> = {} extends D
  ? [params?: D & FrameData, opening?: Opening]
  : [params: D & FrameData, opening?: Opening]

/** Opens a dialog over the others. Each is open once: the new one takes the place of an earlier one with its id. */
export const showModal =
  <D extends object>(id: ModalId<D>, ...[params, {onClosed} = {}]: Needed<D>): Operation<ModalData<D>> =>
  dispatch => {
    const data = {...params, ...(onClosed && {onClosed}), modalId: id} as unknown as ModalData<D>
    PlatformServices.crashReporting.addBreadcrumb({message: 'open-modal', category: 'modal', data: {modalId: id}})
    dispatch(changeStack(open => ({open: [...open.filter(other => other.modalId !== id), data]})))
    return data
  }

/** Closes a dialog by its id; by its data when only this opening of it is meant. */
export const hideModal =
  (which: ModalData<any> | ModalId<any>): Operation =>
  (dispatch, getState) => {
    const isMeant = (data: ModalData) =>
      typeof which === 'string' ? data.modalId === which : stackKeyOf(data) === stackKeyOf(which)
    if (KEY_OPEN_DIALOGS(getState()).some(isMeant))
      dispatch(changeStack(open => ({open: open.filter(data => !isMeant(data))})))
  }

/** Closes the dialogs, and an alert that asks something. One that only tells stays until it has been read. */
export const hideAllModals =
  ({except = []}: {except?: readonly ModalId<any>[]} = {}): Operation =>
  (dispatch, getState) => {
    const left = KEY_OPEN_DIALOGS(getState()).filter(data => except.includes(data.modalId))
    if (left.length < KEY_OPEN_DIALOGS(getState()).length) dispatch(changeStack(() => ({open: left})))
    if (KEY_ALERT(getState())?.handlePositive) dispatch(hideAlert())
  }

/** A dialog keeps its own choices in its data before it navigates away, so that it comes back with them. */
export const updateModalData = (data: ModalData): Operation =>
  changeStack(open => {
    const at = open.findLastIndex(({modalId: openId}) => openId === data.modalId)
    if (at >= 0) stackKeys.set(data, stackKeyOf(open[at]!))
    return {open: at < 0 ? open : open.with(at, data)}
  })

export const backupModalStackAndHideAll = () => changeStack(open => ({open: NONE, aside: open}))
export const restoreBackupModalStack = () => changeStack((_, aside) => ({open: aside, aside: NONE}))
export const clearBackupModalStack = () => changeStack(open => ({open, aside: NONE}))

/** Covers the app with a spinner while `run` works: for work that begins where no button is left to be busy. */
export const behindSpinner =
  <R>(run: Operation<Promise<R>>): Operation<Promise<R>> =>
  async dispatch => {
    const spinner = dispatch(showModal(MODAL_LOADING, {isLoading: true, staysOpenOnTouchBeside: true}))
    try {
      return await dispatch(run)
    } finally {
      dispatch(hideModal(spinner))
    }
  }

/** A question or a notice above everything else, in place of the one before. */
export const showAlert = (alert: Alert) => alertSet({alert})
export const hideAlert = () => alertSet({})
/** The alert that says what has failed. */
export const showError = (msg: string) => showAlert({title: strings.common_error, msg})

/** When `run` fails, shows the notice and reloads, unless that is after a sign-out: it does not concern the next player. */
export const showOnFailure =
  (
    run: Operation<Promise<boolean>>,
    notice: ReturnType<typeof showAlert>,
    reload?: Operation<unknown>,
  ): Operation<Promise<boolean>> =>
  async dispatch => {
    const epoch = accountEpoch()
    const hasSucceeded = await dispatch(run)
    if (hasSucceeded || epoch !== accountEpoch()) return hasSucceeded
    dispatch(notice)
    if (reload) await dispatch(reload)
    return false
  }

export const showRewardPreviewModal = (reward: RewardPreview) => rewardPreviewSet({reward})
export const hideRewardPreviewModal = () => rewardPreviewSet({})
