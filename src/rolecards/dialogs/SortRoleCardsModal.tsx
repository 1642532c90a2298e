/*
 * Lets the player choose the order of the role cards and writes each tap straight to the settings.
 * The tiles are drawn from those same settings, so the OK button has nothing left to save.
 */
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {changeSettings} from '~/settings/operations'
import type {Settings} from '~/settings/records/settings'
import {setting} from '~/settings/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {ChoiceTile, ChoiceTiles} from '~/ui/inputs/ChoiceTile'

export function SortRoleCardsModal() {
  const dispatch = useDispatch()
  // Both radio tiles hang on this one flag, so exactly one of them is checked whatever
  // `sortRoleCardsByRole` holds.
  const byRarity = useQuery(setting('sortRoleCardsByRarity'))
  const byEquipped = useQuery(setting('sortRoleCardsByEquipped'))
  // Builds a press handler and dispatches nothing until the tap. The radio tiles pass both flags
  // in one change, which keeps role and rarity opposite.
  const change = (changes: Partial<Settings>) => () => void dispatch(changeSettings(changes))
  return (
    <Dialog title={strings.sort_role_cards} positiveBtnText={strings.common_ok}>
      <ChoiceTiles>
        <ChoiceTile
          radio
          icon="theater-masks"
          title={strings.cards_sort_role}
          checked={!byRarity}
          onPress={change({sortRoleCardsByRole: true, sortRoleCardsByRarity: false})}
        />
        <ChoiceTile
          radio
          icon="gem"
          title={strings.cards_sort_rarity}
          checked={byRarity}
          onPress={change({sortRoleCardsByRole: false, sortRoleCardsByRarity: true})}
        />
        <ChoiceTile
          icon="check"
          title={strings.cards_sort_equipped}
          checked={byEquipped}
          onPress={change({sortRoleCardsByEquipped: !byEquipped})}
        />
      </ChoiceTiles>
    </Dialog>
  )
}
