/*
 * Lets the player switch between saved outfits, dispatching each choice and showing an alert text
 * if it fails. While one change is under way, further taps are ignored. Outside the friends lobby
 * a successful change also has to reach the game, which is told after a pause so that quick
 * changes end in one update. In the lobby a random choice can be turned on instead, and the cells
 * are then disabled.
 */
import {useEffect, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {gameStatusIsLobby} from '~/game/state/queries/status'
import {RandomSlotButton, SlotCell} from '~/inventory/components/AvatarSlots'
import {updateAvatar} from '~/inventory/operations/inGame'
import {changeAvatarLobby} from '~/inventory/operations/slots'
import type {AvatarSlot} from '~/inventory/records/avatarSlot'
import {activeSlot, KEY_AVATAR_SLOTS} from '~/inventory/state/slots'
import {setting} from '~/settings/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'

const UPDATE_DELAY_MS = 2000

/** Tells the game of the new outfit once the player has stopped choosing, or at once when the dialog is gone. */
function useGameUpdate() {
  // A ref, since the timer and the flag must be shared by the cleanup and the returned function
  // without causing a render.
  const pending = useRef<{timer?: ReturnType<typeof setTimeout>; isClosed?: boolean}>({})
  useEffect(() => {
    const update = pending.current
    // React can run an effect again after its cleanup, as Strict Mode does in development; without
    // this the flag would stay true and every choice would skip the delay.
    update.isClosed = false
    return () => {
      update.isClosed = true
      // A timer still set means an update is owed, so it is sent now instead of being lost with
      // the dialog.
      if (update.timer) updateAvatar()
      clearTimeout(update.timer)
    }
  }, [])
  // Each call starts the wait afresh: choices at 0 and 1.5 seconds lead to a single update at 3.5
  // seconds.
  return () => {
    const update = pending.current
    // The change may be answered after the dialog has gone. No cleanup will follow then, so
    // waiting would serve nothing.
    if (update.isClosed) return updateAvatar()
    clearTimeout(update.timer)
    update.timer = setTimeout(() => {
      // Marks the update as sent; otherwise closing the dialog later would send it a second time.
      update.timer = undefined
      updateAvatar()
    }, UPDATE_DELAY_MS)
  }
}

export function SwitchAvatarModal() {
  const dispatch = useDispatch()
  const slots = useQuery(KEY_AVATAR_SLOTS)
  const active = useQuery(activeSlot)
  const isFriendsLobby = useQuery(gameStatusIsLobby)
  // The setting counts only in the lobby, so elsewhere the cells stay usable even with it on.
  const isRandom = !!useQuery(setting('randomAvatarSlot')) && isFriendsLobby
  const scheduleGameUpdate = useGameUpdate()
  const [isChanging, setIsChanging] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)

  const choose = async (slot: AvatarSlot, position: number) => {
    if (isChanging) return
    setIsChanging(true)
    setHasFailed(false)
    const isWorn = await dispatch(changeAvatarLobby(slot, position))
    setIsChanging(false)
    setHasFailed(!isWorn)
    if (isWorn && !isFriendsLobby) scheduleGameUpdate()
  }

  return (
    <Dialog title={strings.lobby_pick_avatar_title} positiveBtnText={strings.common_ok}>
      {isFriendsLobby && (
        <View style={styles.random}>
          <ThemedText accent={isRandom} style={styles.randomText}>
            {isRandom ? strings.warning_random_slot_enabled : strings.inventory_random_avatar_slot_title}
          </ThemedText>
          <RandomSlotButton />
        </View>
      )}
      <View aria-busy={isChanging} style={styles.cells}>
        {slots?.map((slot, position) => (
          <SlotCell
            key={position}
            slot={slot}
            isSelected={position === active}
            disabled={isRandom}
            onPress={() => void choose(slot, position)}
            style={styles.cell}
          />
        ))}
      </View>
      {hasFailed && (
        <ThemedText role="alert" style={styles.failure}>
          {strings.inventory_switch_avatar_failed}
        </ThemedText>
      )}
    </Dialog>
  )
}

const styles = StyleSheet.create({
  random: {flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 12},
  randomText: {flex: 1, fontWeight: '800'},
  cells: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, padding: 2},
  cell: {width: 90, height: 104},
  failure: {marginTop: 10, textAlign: 'center'},
})
