/** The buttons under the board: what the player can do now. They scroll when they are too many. */
import {ScrollView, StyleSheet} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {panelChatType} from '~/game/chat/state'
import {ControlBarItemCommon} from '~/game/controls/ControlBarItemCommon'
import {ControlBarItemsLeft} from '~/game/controls/ControlBarItemsLeft'
import {ControlBarItemsRight} from '~/game/controls/ControlBarItemsRight'
import {showFullScreenChatForType} from '~/game/controls/operations'
import {ChoosingRose} from '~/game/controls/roses/ChoosingRose'
import {showChatSummary} from '~/game/screen/state'
import {selfIsSorcerer, selfIsWarden} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import {KEY_IS_TUTORIAL} from '~/game/state/status'
import {chatTypes} from '~/ui/chat/ids'
import {useIsLargeWindow} from '~/ui/layout/window'

export function GameControlBarContainer() {
  const isLarge = useIsLargeWindow()
  return (
    <>
      <ChoosingRose />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        testID="control-bar"
        style={[styles.bar, isLarge && styles.large]}
        contentContainerStyle={[styles.items, isLarge && styles.largeItems]}
      >
        <ControlBarItemsLeft />
        {!isLarge && <ChatButton />}
        <ControlBarItemsRight />
      </ScrollView>
    </>
  )
}

type Listens = 'role_warden_eavesdrop' | 'role_sorcerer_chat_listen'
const listens: Query<Listens | undefined> = state =>
  !isNight(state)
    ? undefined
    : selfIsWarden(state) && panelChatType(state) === chatTypes.WARDEN
      ? 'role_warden_eavesdrop'
      : selfIsSorcerer(state)
        ? 'role_sorcerer_chat_listen'
        : undefined

/** Opens the chat that goes on now, to write or only to listen. */
function ChatButton() {
  const dispatch = useDispatch()
  const showChat = useQuery(state => showChatSummary(state) && !KEY_IS_TUTORIAL(state))
  const key = useQuery(listens)
  return (
    showChat && (
      <ControlBarItemCommon
        icon={key ? 'headphones' : 'comments'}
        label={strings[key ?? 'common_send_message']}
        onPress={() => dispatch(showFullScreenChatForType())}
      />
    )
  )
}

const TIPS = 34
const styles = StyleSheet.create({
  bar: {height: 62, flexGrow: 0, flexShrink: 0},
  /** What a button says of itself stands over the board. */
  large: {height: 82 + TIPS, marginTop: -TIPS, pointerEvents: 'box-none'},
  items: {minWidth: '100%', alignItems: 'center', justifyContent: 'space-evenly', gap: 10, paddingHorizontal: 12},
  largeItems: {justifyContent: 'center', gap: 14, paddingTop: TIPS, pointerEvents: 'box-none'},
})
