/*
 * Wraps the icon picker in a dialog titled with the role's name, and renders nothing when the
 * dialog data holds no role icon or an icon without a role.
 */
import {strings} from '~/base/texts/strings'
import {RoleIconPicker} from '~/inventory/components/RoleIconPicker'
import {MODAL_ROLE_ICON_INFO} from '~/inventory/dialogIds'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'

export function RoleIconPickerModal() {
  const role = useDialogData(MODAL_ROLE_ICON_INFO).roleIcon?.role
  if (!role) return null
  return (
    <Dialog title={strings.formatString(strings.role_icons_for_role, role.name)} positiveBtnText={strings.common_ok}>
      <RoleIconPicker role={role} />
    </Dialog>
  )
}
