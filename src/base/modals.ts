/** Everything that lies over the screens: the stack of dialogs, the alert and the reward preview. */
import {accountEpoch} from '~/base/account'
import {NavigationService} from '~/base/navigation'
import {frontScreen, KEY_SCREENS, screensChanged, type Route} from '~/base/routes'
import {paragraphs} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {PlatformServices} from '~/platform/current'
import {select, slice, type Operation, type Query} from '~/base/store'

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
  {
    modalId: ModalId<any>
    /** The key of the screen it was opened on: it is seen when that one is in front, and goes with it. */
    openedOn?: string
  } & Pick<Opening, 'onClosed'> &
    FrameData &
    D
>
export interface Alert extends Readonly<Buttons>, Opening {
  readonly title?: string
  readonly msg?: string
  readonly hintEmojiId?: string
  /** It says why something has failed: whoever has asked for that need not report it again. */
  readonly explainsFailure?: boolean
  /** The paragraphs of a late alert. */
  readonly lines?: readonly string[]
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

function renewed(old: ModalData, data: ModalData) {
  stackKeys.set(data, stackKeyOf(old))
  return data
}

const modal = slice('modal', {ofDevice: true})
type Stack = readonly ModalData[]
const NONE: Stack = []
/** Those of all screens, from the bottom up. */
export const KEY_DIALOGS = modal.key<Stack>('dialogs', NONE)
export const KEY_ALERT = modal.key<Alert | undefined>('modal-data-alert')
export const KEY_REWARD_PREVIEW = modal.key<RewardPreview | undefined>('modal-reward-preview')

/** Gone with the account that they concern. */
const late = slice('late-alerts')
const KEY_LATE_ALERTS = late.key<readonly Alert[]>('waiting', [])
const lateAlertsSet = late.sets('LATE_ALERTS_SET', {waiting: KEY_LATE_ALERTS})

const dialogsChanged = modal.sets('DIALOGS_CHANGED', {dialogs: KEY_DIALOGS})
const alertSet = modal.sets('SET_ALERT_MODAL_DATA', {alert: KEY_ALERT})
const rewardPreviewSet = modal.sets('SET_REWARD_PREVIEW_MODAL_DATA', {reward: KEY_REWARD_PREVIEW})

/** Those that are seen: of the screen in front, and of none. */
export const KEY_OPEN_DIALOGS = select([KEY_DIALOGS, frontScreen], (dialogs, front) =>
  dialogs.filter(({openedOn}) => !openedOn || openedOn === front?.key),
)
export const frontDialog: Query<ModalData | undefined> = state => KEY_OPEN_DIALOGS(state).at(-1)
export const isDialogOpen =
  (id: ModalId<any>): Query<boolean> =>
  state =>
    KEY_OPEN_DIALOGS(state).some(({modalId: openId}) => openId === id)

/**
 * `NavigationService.rememberPlace()` for work that opens something over the screen: false also once the player has closed
 * the dialog in front or opened another one.
 */
export const rememberFront: Operation<() => boolean> = (_, getState) => {
  const isSamePlace = NavigationService.rememberPlace()
  const frontKey = () => {
    const dialog = frontDialog(getState())
    return dialog && stackKeyOf(dialog)
  }
  const before = frontKey()
  return () => isSamePlace() && frontKey() === before
}

/** Whether this opening of a dialog is still there, be it on a covered screen. */
export const isStillOpen =
  (dialog: ModalData): Query<boolean> =>
  state =>
    KEY_DIALOGS(state).some(data => stackKeyOf(data) === stackKeyOf(dialog))

const changeDialogs =
  (change: (dialogs: Stack) => Stack): Operation =>
  (dispatch, getState) => {
    const before = KEY_DIALOGS(getState())
    const dialogs = change(before)
    dispatch(dialogsChanged({dialogs}))
    const left = new Set(dialogs.map(stackKeyOf))
    for (const data of before) if (!left.has(stackKeyOf(data))) void data.onClosed?.()
  }

/** Dialogs go with their screen, but for those in front at a reset: they stay in front. */
export const followScreens =
  (open: readonly Route[]): Operation =>
  (dispatch, getState) => {
    const before = frontScreen(getState())?.key
    const known = new Set(KEY_SCREENS(getState()).map(({key}) => key))
    const keys = new Set(open.map(({key}) => key))
    const front = open.at(-1)!.key
    dispatch(screensChanged({open}))
    dispatch(
      changeDialogs(dialogs =>
        dialogs.flatMap(data => {
          if (!data.openedOn || keys.has(data.openedOn)) return data
          return data.openedOn === before && !known.has(front) ? renewed(data, {...data, openedOn: front}) : []
        }),
      ),
    )
  }

type Needed<D extends object> = {} extends D
  ? [params?: D & FrameData, opening?: Opening]
  : [params: D & FrameData, opening?: Opening]

/** Opens a dialog over the others. Each is open once on a screen: the new one takes the place of an earlier one with its id. */
export const showModal =
  <D extends object>(id: ModalId<D>, ...[params, {onClosed} = {}]: Needed<D>): Operation<ModalData<D>> =>
  (dispatch, getState) => {
    // The spinner covers work, whatever screen is in front.
    const openedOn = id === MODAL_LOADING ? undefined : frontScreen(getState())?.key
    const data = {
      ...params,
      ...(onClosed && {onClosed}),
      ...(openedOn && {openedOn}),
      modalId: id,
    } as unknown as ModalData<D>
    PlatformServices.crashReporting.addBreadcrumb({message: 'open-modal', category: 'modal', data: {modalId: id}})
    dispatch(
      changeDialogs(dialogs => [...dialogs.filter(other => other.modalId !== id || other.openedOn !== openedOn), data]),
    )
    return data
  }

/** Closes a dialog by its id; by its data when only this opening of it is meant. */
export const hideModal =
  (which: ModalData<any> | ModalId<any>): Operation =>
  (dispatch, getState) => {
    const isMeant = (data: ModalData) =>
      typeof which === 'string' ? data.modalId === which : stackKeyOf(data) === stackKeyOf(which)
    if (KEY_DIALOGS(getState()).some(isMeant))
      dispatch(changeDialogs(dialogs => dialogs.filter(data => !isMeant(data))))
  }

/** Closes the dialogs, and an alert that asks something. It stays when it only tells, or when work waits for its answer. */
export const hideAllModals =
  ({except = []}: {except?: readonly ModalId<any>[]} = {}): Operation =>
  (dispatch, getState) => {
    const gone = new Set(KEY_OPEN_DIALOGS(getState()).filter(data => !except.includes(data.modalId)))
    if (gone.size) dispatch(changeDialogs(dialogs => dialogs.filter(data => !gone.has(data))))
    const alert = KEY_ALERT(getState())
    if (alert?.handlePositive && !alert.onClosed) dispatch(hideAlert())
  }

/** Covers the app with a spinner while `run` works: for work that begins where no button is left to be busy. */
export const behindSpinner =
  <R>(run: Operation<Promise<R>>): Operation<Promise<R>> =>
  async dispatch => {
    const spinner = dispatch(showModal(MODAL_LOADING))
    try {
      return await dispatch(run)
    } finally {
      dispatch(hideModal(spinner))
    }
  }

const replaceAlert =
  (alert?: Alert): Operation =>
  (dispatch, getState) => {
    const before = KEY_ALERT(getState())
    dispatch(alertSet({alert}))
    // The button that has closed it does its work first.
    if (before !== alert) void Promise.resolve().then(before?.onClosed)
    if (before && !alert) void Promise.resolve().then(() => dispatch(showNextLateAlert))
  }
/** A question or a notice above everything else, in place of the one before. */
export const showAlert = (alert: Alert) => replaceAlert(alert)
export const hideAlert = () => replaceAlert()
/** The alert that says what has failed. */
export const showError = (msg: string) => showAlert({title: strings.common_error, msg})
const showNextLateAlert: Operation = (dispatch, getState) => {
  const [next, ...waiting] = KEY_LATE_ALERTS(getState())
  if (!next || KEY_ALERT(getState())) return
  dispatch(lateAlertsSet({waiting}))
  dispatch(showAlert(next))
}
interface LateAlert extends Pick<Alert, 'title' | 'explainsFailure'> {
  readonly msg: string
  /** The title of late alerts that are outdated by this one. */
  readonly replaces?: string
}
/**
 * For what comes by itself, perhaps long after the press that has caused it. It waits until the alert that is open has
 * been closed, which may be a question; those with the same title stand in one.
 */
export const showLateAlert =
  ({msg, replaces, ...alert}: LateAlert): Operation =>
  (dispatch, getState) => {
    if (replaces) {
      const isCurrent = ({title}: Alert) => title !== replaces
      dispatch(lateAlertsSet({waiting: KEY_LATE_ALERTS(getState()).filter(isCurrent)}))
      if (KEY_ALERT(getState())?.title === replaces) dispatch(hideAlert())
    }
    const withLine = ({lines = []}: Alert): Alert => {
      const all = [...new Set([...lines, msg])]
      return {...alert, lines: all, msg: paragraphs(...all)}
    }
    const isSameKind = (other: Alert | undefined) => !!other?.lines && other.title === alert.title
    const open = KEY_ALERT(getState())
    const waiting = KEY_LATE_ALERTS(getState())
    if (open && isSameKind(open)) dispatch(showAlert(withLine(open)))
    else if (!open) dispatch(showAlert(withLine({})))
    else if (waiting.some(isSameKind))
      dispatch(lateAlertsSet({waiting: waiting.map(other => (isSameKind(other) ? withLine(other) : other))}))
    else dispatch(lateAlertsSet({waiting: [...waiting, withLine({})]}))
  }

/** Whether an alert that is open, or comes next, says why something has failed. */
export const isFailureExplained: Query<boolean> = state =>
  [KEY_ALERT(state), ...KEY_LATE_ALERTS(state)].some(alert => alert?.explainsFailure)
/** Says what has failed, unless an alert has explained it already. */
export const reportFailure =
  (notice: Operation): Operation =>
  (dispatch, getState) => {
    if (!isFailureExplained(getState())) dispatch(notice)
  }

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
    dispatch(reportFailure(notice))
    if (reload) await dispatch(reload)
    return false
  }

export const showRewardPreviewModal = (reward: RewardPreview) => rewardPreviewSet({reward})
export const hideRewardPreviewModal = () => rewardPreviewSet({})
