/*
 * Greets the player with a fan of sample cards and a short text, and leads on to the longer
 * explanation through a second button.
 */
import {useEffect} from 'react'
import {showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {CardFan} from '~/rolecards/components/CardFan'
import {MODAL_ROLE_CARDS_INFO} from '~/rolecards/dialogIds'
import {SHOWCASE_CARDS} from '~/rolecards/records/examples'
import {Dialog} from '~/ui/dialog/Dialog'

export function RoleCardsIntroModal() {
  const dispatch = useDispatch()
  // Runs on mount, so the visit counts however the dialog is left. `void` keeps the dispatch
  // result from being taken for an effect cleanup.
  useEffect(() => void dispatch(markVisited(introIds.ROLE_CARDS_INTRO_VISITED)), [dispatch])
  return (
    <Dialog
      header={<CardFan cards={SHOWCASE_CARDS} />}
      title={strings.role_cards_intro_title}
      msg={strings.role_cards_intro}
      positiveBtnText={strings.common_ok}
      buttons={[{title: strings.common_more_info, onPress: () => dispatch(showModal(MODAL_ROLE_CARDS_INFO))}]}
    />
  )
}
