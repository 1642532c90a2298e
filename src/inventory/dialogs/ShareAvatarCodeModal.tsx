/** Shows an outfit's share code. With the own outfit, another code can be entered and its items put on. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {latest, succeeds} from '~/base/answers'
import {toggled} from '~/base/lists'
import {useDispatch, useQuery} from '~/base/react'
import {strings, type TextKey} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {AvatarImage} from '~/inventory/components/AvatarImage'
import {BodyPaintImagePreview} from '~/inventory/components/BodyPaintImagePreview'
import {InventoryItemCell} from '~/inventory/components/InventoryItemCell'
import {InventoryThemedBackground} from '~/inventory/components/InventoryThemedBackground'
import {ItemCell} from '~/inventory/components/ItemCell'
import {MODAL_SHARE_AVATAR_CODE} from '~/inventory/dialogIds'
import {
  equipAvatarItems,
  getSetSharedAvatarId,
  getSharedAvatar,
  outfitWithTakenItems,
} from '~/inventory/operations/slots'
import type {AvatarSlot} from '~/inventory/records/avatarSlot'
import {pictureOf} from '~/inventory/records/categories'
import type {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import {SLOTS} from '~/inventory/records/slots'
import {KEY_FASHIONED_AVATAR} from '~/inventory/state/dressing'
import {ownedAvatarItemIds, ownedBodyPaintIds} from '~/inventory/state/inventory'
import {activeSlot, KEY_AVATAR_SLOTS} from '~/inventory/state/slots'
import {device} from '~/platform/current'
import {getAvatarsAndBadgesForPlayer} from '~/profile/operations/load'
import {MainButton} from '~/ui/buttons/MainButton'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useSaveAndClose} from '~/ui/dialog/useSaveAndClose'
import {TextField} from '~/ui/inputs/Fields'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedBackground} from '~/ui/pictures/ThemedBackground'
import {ThemedText} from '~/ui/Text'

/**
 * Serves both as the input's maximum and as the exact length a look-up needs: five characters
 * leave the button disabled, and a seventh can't be typed.
 */
const CODE_LENGTH = 6
const CELL_WIDTH = 68

/**
 * Prefers the code the slot already carries and dispatches `getSetSharedAvatarId` only for a slot
 * without one. `playerId` matters in that second case alone.
 */
function ShareCode({slot, playerId, text}: {slot: AvatarSlot; playerId: string; text: TextKey}) {
  // The chain ends in false, so the loader never resolves to null or undefined, even if the
  // operation gives no code.
  const load = useLoad(
    async dispatch => slot.sharedAvatarId ?? (await dispatch(getSetSharedAvatarId(slot, playerId))) ?? false,
  )
  // Follows the answer of `device.copy`: tick and title change only once the copy has resolved to
  // true, and a later press that fails changes them back.
  const [isCopied, setIsCopied] = useState(false)
  // `||` rather than `??`, because a load that ended in false must also become a text here; both
  // the display and the copy button take a string.
  const code = load.value || ''
  return (
    <LoadState load={load} failedTitle={strings.share_avatar_code_failed}>
      <View style={styles.code}>
        <ThemedText variant="title" selectable testID="share-code" style={styles.letters}>
          {code}
        </ThemedText>
        <MainButton
          medium
          icon={{name: isCopied ? 'check' : 'clipboard'}}
          title={isCopied ? strings.share_avatar_copied : strings.common_copy}
          onPress={async () => setIsCopied(await device.copy(code))}
        />
      </View>
      <ThemedText variant="small" secondary style={styles.centred}>
        {strings[text]}
      </ThemedText>
    </LoadState>
  )
}

/**
 * Keeps the typed code and its error to itself and hands a found outfit up through `onFound`.
 * Looking up and typing both go through `takeNewest`, so an answer can't be applied to a code that
 * has since been edited.
 */
function CodeEntry({hint, onFound}: {hint?: string; onFound: (outfit: AvatarSlot) => void}) {
  const dispatch = useDispatch()
  const [code, setCode] = useState('')
  const [error, setError] = useState<TextKey>()
  // `latest` is passed as the initialiser, so it runs once and the same function stays for the
  // component's lifetime. A fresh one per render would know nothing of the searches started
  // before.
  const [takeNewest] = useState(latest)
  // A code refused as invalid can't be sent again until it is edited, since typing clears the
  // error. After a connection error the same code may be tried again at once.
  const canLookUp = code.length === CODE_LENGTH && error !== 'share_avatar_input_invalid'
  const lookUp = () => {
    setError(undefined)
    // Filled from inside the closure, because the search promise itself only tells whether the
    // call went through.
    let outfit: AvatarSlot | undefined
    const search = succeeds(async () => {
      outfit = await dispatch(getSharedAvatar(code))
    })
    // Three endings: an outfit goes to `onFound`; an answer without an outfit means the code is
    // invalid; no answer at all is shown as a missing connection.
    return takeNewest(search, isAnswered => {
      if (outfit) onFound(outfit)
      else setError(isAnswered ? 'share_avatar_input_invalid' : 'inventory_no_connection')
    })
  }
  // Clearing the error does more than hide the text: it also lifts the block that an invalid code
  // puts on `canLookUp`.
  const type = (text: string) => {
    setCode(text)
    setError(undefined)
    // An answer on its way is about the code before.
    void takeNewest(Promise.resolve(), () => {})
  }
  // Submitting from the keyboard goes past the button and its disabled state, so that handler
  // tests `canLookUp` itself.
  return (
    <TextField
      label={strings.share_avatar_enter_code}
      value={code}
      onChangeText={type}
      onSubmitEditing={() => canLookUp && void lookUp()}
      maxLength={CODE_LENGTH}
      autoCapitalize="none"
      autoCorrect={false}
      selectTextOnFocus
      error={error && strings[error]}
      hint={hint}
      // By its key no longer busy with the code before.
      right={
        <MainButton key={code} medium title={strings.share_avatar_look_up} disabled={!canLookUp} onPress={lookUp} />
      }
    />
  )
}

/** Without `onToggle` they are only shown. */
function OutfitItems({
  outfit,
  selectedIds,
  onToggle,
}: {
  outfit: FashionedAvatar
  /**
   * Ids of avatar items and of the body paint share this one list.
   */
  selectedIds: readonly string[]
  onToggle?: (id: string) => void
}) {
  const ownedItems = useQuery(ownedAvatarItemIds)
  const ownedPaints = useQuery(ownedBodyPaintIds)
  const {bodyPaint} = outfit
  // A paint the player lacks is still drawn, but faded and without a click handler, so it can't
  // enter the selection from here.
  const ownsPaint = !!bodyPaint && ownedPaints.has(bodyPaint.id)
  return (
    <View style={styles.items}>
      {SLOTS.map(({slot, field}) => {
        // `field` names the outfit's property for this slot. An empty one draws no cell, so the
        // row closes up instead of showing gaps.
        const item = outfit[field]
        return (
          item && (
            <ItemCell
              key={slot}
              avatarItem={item}
              size={CELL_WIDTH}
              categoryImage={pictureOf(slot)}
              playerOwnsItem={ownedItems.has(item.id)}
              selected={selectedIds.includes(item.id)}
              disabled={!onToggle}
              onPress={() => onToggle?.(item.id)}
            />
          )
        )
      })}
      {bodyPaint && (
        <InventoryItemCell
          rarity={bodyPaint.rarity}
          itemWidthOverwrite={CELL_WIDTH}
          isSelected={selectedIds.includes(bodyPaint.id)}
          accessibilityLabel={strings.common_avatar_item_body_paint}
          handleClick={onToggle && ownsPaint ? () => onToggle(bodyPaint.id) : undefined}
          containerInner={[styles.paint, !ownsPaint && styles.missing]}
        >
          <BodyPaintImagePreview bodyPaint={bodyPaint} />
        </InventoryItemCell>
      )}
    </View>
  )
}

/**
 * Compares by content, so an equal outfit built anew by a query counts as unchanged. Two missing
 * outfits are equal through `===`; a missing first one against a present second is not.
 */
const sameOutfit = (a?: FashionedAvatar, b?: FashionedAvatar) => a === b || !!a?.equals(b)

/**
 * Everything turns on `found`. While it is unset, the dialog shows the slot's code, if there is a
 * slot, and has one button that closes it. Once a look-up sets it, the code gives way, the items
 * can be toggled, the picture previews the result and a positive button puts them on.
 */
export function ShareAvatarCodeModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {playerId, avatarSlot} = useDialogData(MODAL_SHARE_AVATAR_CODE)
  const myId = useQuery(ownPlayerId)
  const worn = useQuery(KEY_FASHIONED_AVATAR)
  // Without an active slot the index is -1, which no array element has, so the result is undefined
  // rather than some other slot.
  const wornSlot = useQuery(state => KEY_AVATAR_SLOTS(state)?.[activeSlot(state) ?? -1])
  const ownedItems = useQuery(ownedAvatarItemIds)
  const ownedPaints = useQuery(ownedBodyPaintIds)
  // Fixed at the first render. A later change of the worn slot alters neither the code on show nor
  // the position that receives the items.
  const [slot] = useState(avatarSlot ?? wornSlot)
  const [found, setFound] = useState<AvatarSlot>()
  const [selectedIds, setSelectedIds] = useState<readonly string[]>([])

  const isOwn = !playerId || playerId === myId
  // The outfit looked up wins over the slot, and what is worn now stands in when there is no slot.
  const outfit = found ?? slot ?? worn
  // Starts a new selection with what the player owns: of items a, b and c with b not owned, a and
  // c are preselected. The paint is checked against its own set of ids, and a second look-up
  // replaces the selection of the first.
  const show = (shared: AvatarSlot) => {
    const paintId = shared.bodyPaint?.id ?? ''
    setFound(shared)
    setSelectedIds([
      ...shared.itemIds().filter(id => ownedItems.has(id)),
      ...(ownedPaints.has(paintId) ? [paintId] : []),
    ])
  }
  const toggle = (id: string) => setSelectedIds(toggled(selectedIds, id))
  // Stays undefined until an outfit is found. The paint is passed along only while its id is
  // selected, and without a slot `position` is undefined.
  const taken = found && {
    source: found,
    itemIds: selectedIds,
    bodyPaint: selectedIds.includes(found.bodyPaint?.id ?? '') ? found.bodyPaint : undefined,
    position: slot?.slot,
  }
  // Built from the same `taken` that `equip` sends, so the preview follows each toggle. `taken` is
  // a new object on every render, which is why the outfits are compared by content.
  const result = useQuery(state => taken && outfitWithTakenItems(taken)(state), sameOutfit)
  // Answers false when nothing was looked up or the items could not be put on; the profile is
  // reloaded only after success.
  const equip = useSaveAndClose(selectedIds, async () => {
    if (!taken || !(await dispatch(equipAvatarItems(taken)))) return false
    // The own profile lies below, and shows the slot as it was.
    if (playerId) void dispatch(getAvatarsAndBadgesForPlayer(playerId))
    // The reload is not awaited, so neither its duration nor its outcome affects this answer.
    return true
  })

  // The picture falls back from the preview to the plain outfit. Once something is found, a touch
  // beside the dialog no longer closes it, which would lose the selection.
  return (
    <Dialog
      accessibilityLabel={strings.share_avatar_code}
      header={
        <View style={styles.stage}>
          {avatarSlot ? (
            <ThemedBackground forceVertical background={avatarSlot.background} />
          ) : (
            <InventoryThemedBackground />
          )}
          <AvatarImage avatar={(result ?? outfit)?.asAvatar()} width={118} height={166} />
        </View>
      }
      doNotHideOnBtnTouch
      positiveBtnText={found && strings.share_avatar_equip}
      handlePositive={equip}
      negativeBtnText={found ? strings.common_cancel : strings.common_ok}
      handleNegative={close}
      staysOpenOnTouchBeside={!!found}
    >
      <View style={styles.body}>
        {!found && !slot && <ThemedText style={styles.centred}>{strings.share_avatar_no_slot}</ThemedText>}
        {!found && slot && (
          <ShareCode
            slot={slot}
            playerId={playerId ?? myId ?? ''}
            text={isOwn ? 'share_avatar_input_info' : 'share_avatar_input_info_other'}
          />
        )}
        {isOwn && <CodeEntry hint={found && strings.share_avatar_input_info_selected} onFound={show} />}
        {outfit && <OutfitItems outfit={outfit} selectedIds={selectedIds} onToggle={found && toggle} />}
      </View>
    </Dialog>
  )
}

/**
 * The avatar is 166 high and stands at the bottom of the 180 high stage, which leaves 14 above it;
 * whatever the background draws beyond the stage is cut off.
 */
const styles = StyleSheet.create({
  stage: {height: 180, alignItems: 'center', justifyContent: 'flex-end', overflow: 'hidden'},
  body: {gap: 10, paddingTop: 14},
  code: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 14},
  letters: {letterSpacing: 3},
  centred: {textAlign: 'center'},
  items: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  paint: {flex: 1},
  missing: {opacity: 0.3},
})
