/*
 * Offers to invite the chat partner to the own clan, as a titled button on large windows and as a
 * bare picture otherwise. An effect asks for the partner's clan, the answer arrives through the
 * store, and the button follows from it.
 */
import {useEffect} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {getClanByPlayerId} from '~/clans/operations/search'
import {showInviteModal} from '~/clans/requests/operations'
import {canInviteToClan} from '~/clans/state/clan'
import {clanOfPlayer} from '~/clans/state/search'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'

/** Appears once the partner is known to have no clan. */
export function PrivateChatButtonInviteToClan({playerId, style}: {playerId: string; style: StyleProp<ViewStyle>}) {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const mayInvite = useQuery(canInviteToClan(playerId))
  // Only `null` means "no clan". An `undefined` result fails the strict comparison, so the button
  // stays hidden until there is an answer.
  const hasNoClan = useQuery(clanOfPlayer(playerId)) === null
  // No lookup is sent for a partner who may not be invited anyway; a change of partner starts a
  // new one.
  useEffect(() => {
    if (mayInvite) void dispatch(getClanByPlayerId(playerId))
  }, [dispatch, mayInvite, playerId])
  if (!mayInvite || !hasNoClan) return null

  const invite = () => void dispatch(showInviteModal(playerId))
  const title = strings.common_invite_clan
  if (isLarge) return <MainButton medium icon={{name: 'shield-heart'}} title={title} onPress={invite} style={style} />
  return (
    <Touchable onPress={invite} accessibilityLabel={title} style={style}>
      <Picture name="clan_overview_icon_dashboard" size={28} />
    </Touchable>
  )
}
