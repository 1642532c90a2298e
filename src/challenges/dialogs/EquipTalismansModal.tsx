/*
 * Offers the talismans that suit a challenge, so that the player can get or equip them without
 * going to the inventory. The ids come with the dialog's data and are resolved against the
 * catalogue, then drawn with the inventory's own cells, whose marks and tap behaviour are replaced
 * here. Ownership and equipment are read from the store, so the cells follow each change while the
 * dialog stays open.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_CHALLENGE_EQUIP_TALISMAN} from '~/challenges/dialogIds'
import type {Talisman} from '~/core/records/talisman'
import {talismansById} from '~/core/state/catalogue'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {KindCell} from '~/inventory/components/ItemsList'
import type {ItemKind} from '~/inventory/kinds/kind'
import {talismans} from '~/inventory/kinds/talismans'
import {handleClaimItem} from '~/inventory/operations/claiming'
import {unequipAllTalismans} from '~/inventory/operations/inventory'
import {toggleTalisman} from '~/inventory/operations/talismans'
import {ownedTalismansById} from '~/inventory/state/inventory'
import {equippedTalismans} from '~/inventory/state/outfit'
import {updateProfileSwitch} from '~/profile/operations/edit'
import {featureFlag} from '~/settings/featureFlags/state'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {EmptyState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/**
 * Shared by the cell and the name below it, so that the text wraps within the cell's width.
 */
const CELL_WIDTH = 120

/** The inventory's cells without its preview: the first tap already buys or switches. */
const challengeTalismans: ItemKind<Talisman> = {
  ...talismans,
  // Builds on the inventory's marks and overrides two of them. Nothing is ever selected, because
  // there is no preview to select for, and the price disappears once the player owns one: a count
  // of 2 hides it, a count of 0 keeps it.
  marks: talisman => state => {
    const marks = talismans.marks(talisman)(state)
    return {...marks, isSelected: false, silverPrice: marks.count ? undefined : marks.silverPrice}
  },
  // Reads the state at the moment of the tap, not of the last render. An entry whose count has
  // dropped to 0 is treated like a missing one and goes to claiming, which matches the price shown
  // by marks.
  tap: talisman => (dispatch, getState) => {
    const owned = ownedTalismansById(getState()).get(talisman.id)
    dispatch(owned && owned.count > 0 ? toggleTalisman(talisman) : handleClaimItem(talisman))
  },
}

function AutoEquipOption() {
  const dispatch = useDispatch()
  // Reads as off while there is no player in the store.
  const isEnabled = useQuery(state => !!KEY_PLAYER(state)?.challengeTalismanEquipEnabled)
  // Kept in the component alone, so the help is folded again the next time the dialog opens.
  const [showAutoHelp, setShowAutoHelp] = useState(false)
  return (
    <>
      <View style={styles.option}>
        <ThemedCheckBox
          title={strings.challenge_auto_equip_talismans}
          checked={isEnabled}
          onPress={() => void dispatch(updateProfileSwitch('challengeTalismanEquipEnabled', !isEnabled))}
          containerStyle={styles.checkBox}
        />
        <ThemedIcon name="question-circle" size={22} onPress={() => setShowAutoHelp(!showAutoHelp)} />
      </View>
      {showAutoHelp && (
        <ThemedText variant="small" secondary>
          {strings.challenge_auto_equip_talismans_info}
        </ThemedText>
      )}
    </>
  )
}

export function EquipTalismansModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {talismanIds} = useDialogData(MODAL_CHALLENGE_EQUIP_TALISMAN)
  // The set drops repeated ids, which would otherwise give two cells the same key, and ids unknown
  // to the catalogue vanish through the empty array. For ids a, b, a with b unknown, a single
  // talisman is left. As each run builds a new array, sameItems compares the contents, so that an
  // equal result does not cause another render.
  const offered = useQuery(
    state => [...new Set(talismanIds)].flatMap(id => talismansById(state)?.get(id) ?? []),
    sameItems,
  )
  // Looks at everything equipped, not just the talismans offered here, in line with the button,
  // which takes off all of them. When nothing is equipped, false takes the button's place in the
  // list.
  const hasEquipped = useQuery(state => equippedTalismans(state).length > 0)
  const hasAutoEquip = useQuery(featureFlag('season32ChangesEnabled'))
  // Closing is wired explicitly through handlePositive and handleNegative, since
  // doNotHideOnBtnTouch is set; the unequip button has no close call, so the player can go on
  // choosing.
  return (
    <Dialog
      title={strings.challenge_equip_talismans_title}
      positiveBtnText={strings.common_ok}
      handlePositive={close}
      buttons={[
        hasEquipped && {title: strings.challenge_talismans_unequip_all, onPress: () => dispatch(unequipAllTalismans())},
      ]}
      handleNegative={close}
      doNotHideOnBtnTouch
    >
      <View style={styles.talismans}>
        {offered.map(talisman => (
          <View key={talisman.id}>
            <KindCell kind={challengeTalismans} item={talisman} width={CELL_WIDTH} />
            <ThemedText variant="small" aria-hidden style={styles.name}>
              {talisman.name}
            </ThemedText>
          </View>
        ))}
      </View>
      {hasAutoEquip && <AutoEquipOption />}
      {!offered.length && <EmptyState text={strings.challenge_equip_talismans_non} />}
    </Dialog>
  )
}

const styles = StyleSheet.create({
  talismans: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-evenly'},
  name: {width: CELL_WIDTH, alignSelf: 'center', marginTop: 2, fontWeight: '700', textAlign: 'center'},
  option: {flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 14},
  checkBox: {flex: 1},
})
