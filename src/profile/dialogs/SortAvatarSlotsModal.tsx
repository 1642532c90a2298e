/*
 * Lets the player reorder and hide rows of the own profile, with one dialog serving three lists.
 * The mode picks an arrangement, which supplies loading, saving and the rules on what may be moved
 * or hidden, while this code only draws and edits generic rows. Edits are kept in local state as
 * whole new arrays, and saving hands the complete list back to the arrangement.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {AvatarImage} from '~/inventory/components/AvatarImage'
import {AvatarItemImage} from '~/inventory/components/AvatarItemImage'
import {TextHideInfo} from '~/profile/components/TextHideInfo'
import {MODAL_SORT_AVATAR_SLOTS} from '~/profile/dialogIds'
import {ARRANGEMENTS, type Row} from '~/profile/operations/arranging'
import {getNextVisibility, PROFILE_ENTRIES} from '~/profile/records/entries'
import {MoveButtons} from '~/ui/buttons/MoveButtons'
import {useDialogData} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {useSaveAndClose} from '~/ui/dialog/useSaveAndClose'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** Order and visibility of the own avatar slots, profile entries or badges. Nothing changes before Save. */
export function SortAvatarSlotsModal() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const {mode = 'AVATAR_SLOTS'} = useDialogData(MODAL_SORT_AVATAR_SLOTS)
  const arrangement = ARRANGEMENTS[mode]
  const load = useLoad(arrangement.load, mode)
  // Rows above this position have no move buttons. With 2 the first two rows are fixed and the
  // third is the topmost that moves; Infinity means that none can be moved.
  const firstMovable = useQuery(arrangement.firstMovable)
  const canHide = useQuery(arrangement.canHide)
  // Undefined until the first change, which tells an untouched list from an edited one. From then
  // on the edited rows win over whatever the load returns.
  const [edited, setEdited] = useState<readonly Row[]>()
  // A failed load gives `false`, which `??` would let through; `||` turns it into an empty list.
  const rows = edited ?? (load.value || [])

  // Swaps a row with the one before it: for A, B, C and position 2, two rows are taken out at
  // index 1 and C, B put in, which gives A, C, B. The position must be at least 1 and within the
  // list. Moving a row down is the same swap, asked for from the row after it.
  const pushUp = (position: number) => setEdited(rows.toSpliced(position - 1, 2, rows[position]!, rows[position - 1]!))
  // The hook receives `edited`, which is undefined without changes, while the operation sends the
  // full list. The order counts, because arrangements derive slot or order numbers from it.
  const save = useSaveAndClose(edited, () => dispatch(arrangement.save(rows)))
  // An avatar slot has no title and is named by its current place, so its name changes as it
  // moves. The row id, which does not change, serves as the key.
  const drawRow = (row: Row, position: number) => {
    const title = row.title ?? strings.formatString(strings.inventory_avatar_slot, position + 1)
    return (
      <View key={row.id} style={styles.row}>
        {row.slot && (
          <AvatarImage
            avatar={row.slot.asSmallAvatar()}
            isLarge={false}
            width={52}
            height={62}
            containerStyle={styles.avatar}
          />
        )}
        {row.picture && <AvatarItemImage imageInfo={row.picture} style={styles.badge} />}
        <View style={styles.words}>
          {canHide ? (
            <TextHideInfo
              title={title}
              infoVisibility={row.visibility}
              isVisibleFromOtherClanMembers={row.id === PROFILE_ENTRIES.clan.type}
              onPress={() => setEdited(rows.with(position, {...row, visibility: getNextVisibility(row.visibility)}))}
            />
          ) : (
            <ThemedText variant="heading">{title}</ThemedText>
          )}
        </View>
        {position >= firstMovable && (
          <MoveButtons
            title={title}
            isFirst={position === firstMovable}
            isLast={position === rows.length - 1}
            onMove={by => pushUp(by < 0 ? position : position + 1)}
          />
        )}
      </View>
    )
  }
  // Without rows there is no Save button. That covers a failed load too, where saving an empty
  // list could overwrite what is stored.
  return (
    <FormDialog
      title={strings[arrangement.title]}
      showDivider
      positiveBtnText={rows.length ? strings.common_save : undefined}
      handlePositive={save}
    >
      <LoadState load={load} isEmpty={!rows.length} empty={mode === 'BADGES' ? strings.profile_no_badges : undefined}>
        <View style={styles.rows}>
          {canHide && (
            <ThemedText variant="small" secondary style={styles.hint}>
              {strings.profile_visibility_hint}
            </ThemedText>
          )}
          {rows.map(drawRow)}
        </View>
      </LoadState>
    </FormDialog>
  )
}

const useStyles = themedStyles(({look}) => ({
  rows: {gap: 6, paddingVertical: 10},
  hint: {textAlign: 'center', paddingBottom: 4},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 54,
    paddingHorizontal: 6,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: look.well,
  },
  avatar: {alignSelf: 'flex-end', marginTop: 6},
  badge: {width: 48, height: 48},
  words: {flex: 1},
}))
