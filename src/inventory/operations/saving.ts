/** Saves what was changed in the inventory. A change that could not be sent stays recorded, and is sent with the next save. */
import {forAccount, latest, succeeds} from '~/base/answers'
import {timeout} from '~/base/loads'
import {showAlert} from '~/base/modals'
import {LONGEST_WAIT_MS} from '~/base/resend'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {questionAnswered, questionAsked, type Question} from '~/dashboard/state'
import {send} from '~/game/send'
import {gameStatusIsLobbyOrIntro} from '~/game/state/queries/status'
import {initInventory} from '~/inventory/operations/dressing'
import {
  saveBackground,
  saveLoadingScreen,
  saveMarks,
  saveOutfit,
  saveProfileIcon,
  saveProfileIconBorder,
  type Result,
} from '~/inventory/operations/sending'

const KEPT = 'inventory-changes-kept'
const UNDONE = 'inventory-changes-undone'

function outfitNotice(result: Result): Question | undefined {
  const common = {id: KEPT, title: strings.inventory_save_avatar_failed_title, positiveBtnText: strings.common_ok}
  if (result === 'refused') return {...common, msg: strings.inventory_save_refused}
  return result === 'failed' ? {...common, msg: strings.inventory_save_failed} : undefined
}
function choicesNotice(results: readonly Result[]): Question | undefined {
  const common = {title: strings.inventory_save_failed_title, positiveBtnText: strings.common_ok}
  if (results.includes('refused')) return {...common, id: UNDONE, msg: strings.inventory_save_undone}
  return results.includes('failed') ? {...common, id: KEPT, msg: strings.inventory_save_failed} : undefined
}

/** For what needs a saved outfit. The player is told when it fails, or takes too long to wait for it. */
export const saveAvatarIfChanged = (): Operation<Promise<boolean>> => async dispatch => {
  let notice: Question | undefined
  const hasEnded = await succeeds(async () => {
    const tooLate = timeout(LONGEST_WAIT_MS).then((): Result => 'failed')
    notice = outfitNotice(await forAccount(Promise.race([dispatch(saveOutfit), tooLate])))
  })
  if (notice) dispatch(showAlert(notice))
  return hasEnded && !notice
}

/** Each is answered with the whole player, perhaps as they were before another of the changes. */
const saveLooks: Operation<Promise<readonly Result[]>> = async dispatch => {
  const all = [saveProfileIcon, saveProfileIconBorder, saveLoadingScreen, saveBackground]
  const results = await Promise.all(all.map(save => dispatch(save)))
  const savedCount = results.filter(result => result === 'saved').length
  if (savedCount > 1) await succeeds(() => dispatch(getAndSetPlayer(true)))
  return results
}

/** By the time that a save has failed, the player may be in a game. Home tells them, unless it has worked until then. */
const tellAtHome =
  (notice: Question): Operation =>
  dispatch =>
    void dispatch(questionAsked({question: notice}))

/** All at once: a page that is being closed sends nothing more after an answer. Resolves to what could not be saved. */
const saveAll: Operation<Promise<readonly Question[]>> = async (dispatch, getState) => {
  const [outfit, looks, marks] = await Promise.all([dispatch(saveOutfit), dispatch(saveLooks), dispatch(saveMarks)])
  // A game that was joined meanwhile may have seen the old outfit.
  if (outfit === 'saved' && gameStatusIsLobbyOrIntro(getState())) send('update-avatar')
  return [outfitNotice(outfit), choicesNotice([...looks, marks])].filter(notice => notice !== undefined)
}

const newest = latest()
/** Resolves to whether everything was saved. */
export const saveInventoryChanges =
  (tell: (notice: Question) => Operation = tellAtHome): Operation<Promise<boolean>> =>
  async dispatch => {
    let notices: readonly Question[] = []
    let isNewest = false
    const hasEnded = await succeeds(async () => {
      const saving = forAccount(dispatch(saveAll))
      isNewest = await newest(saving, () => {})
      notices = await saving
    })
    if (!hasEnded) return false

    // What was kept goes with the next save. If that has begun already, it tells of it.
    const kept = isNewest && notices.find(({id}) => id === KEPT)
    const undone = notices.find(({id}) => id === UNDONE)
    if (kept) dispatch(tell(kept))
    else if (isNewest) dispatch(questionAnswered({id: KEPT}))
    if (undone) dispatch(tell(undone))
    // Shows what the others see.
    if (kept || undone) void dispatch(initInventory())
    return !notices.length
  }
