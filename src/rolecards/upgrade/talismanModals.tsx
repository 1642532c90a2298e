/*
 * Two dialogs about talismans: one announces a migration and clears its hint when confirmed, the
 * other names the advanced roles of a role card. The second takes its card from the data that its
 * dialog was opened with, and a press on the card's preview shows the details.
 */
import {StyleSheet} from 'react-native'
import {useDispatch} from '~/base/react'
import {oneOfText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {MODAL_TALISMAN_ADVANCED_ROLE_HELP} from '~/rolecards/dialogIds'
import {clearTalismansMigrationHint} from '~/rolecards/operations/talismans'
import {showCardDetails} from '~/rolecards/state/keys'
import {Stage} from '~/rolecards/upgrade/Stage'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'

/**
 * The hint is cleared in the handler of the OK button, so a way of closing that skips this handler
 * would leave the hint set.
 */
export function TalismanMigrationInfoModal() {
  const dispatch = useDispatch()
  return (
    <Dialog
      staysOpenOnTouchBeside
      maxWidth={400}
      header={<Picture name="role_cards_talisman_migration_promo" resizeMode="cover" style={styles.promo} />}
      title={strings.talismans_role_cards_migration_title}
      msg={strings.talismans_role_cards_migration_msg}
      positiveBtnText={strings.common_ok}
      handlePositive={() => dispatch(clearTalismansMigrationHint())}
    />
  )
}

export function TalismanAdvancedRoleHelpModal() {
  const dispatch = useDispatch()
  const {roleCard} = useDialogData(MODAL_TALISMAN_ADVANCED_ROLE_HELP)
  // Goes into the message as its second value, after the name of the base role.
  const advanced = oneOfText(roleCard.advancedRoles.map(({name}) => name))
  return (
    <Dialog
      header={
        <Stage style={styles.centre}>
          <RoleCardPreview roleCard={roleCard} onPress={() => dispatch(showCardDetails(roleCard))} />
        </Stage>
      }
      msg={strings.formatString(strings.inventory_talisman_advanced_role, roleCard.baseRole.name, advanced)}
      positiveBtnText={strings.common_ok}
    />
  )
}

const styles = StyleSheet.create({promo: {width: '100%', height: 200}, centre: {alignItems: 'center'}})
