/*
 * Shows a spinner until the voice state is `stateInMatch`, then a microphone drawn from two facts:
 * whether the player may talk, and whether they have muted themselves. A tap only asks `Vivox` for
 * the opposite; the picture follows the state.
 */
import {Logger} from '~/base/logger'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ControlBarItemCommon} from '~/game/controls/ControlBarItemCommon'
import {voiceCanSelfUnmute} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {KEY_VOICE_SELF_MUTED, KEY_VOICE_VIVOX_STATE} from '~/game/state/voice'
import {State, Vivox} from '~/game/voice/Vivox'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'

/** The own microphone. It changes when the voice service says so, not with the tap; at night it stays as it is. */
export function ControlBarItemVoice() {
  const isConnected = useQuery(KEY_VOICE_VIVOX_STATE) === State.stateInMatch
  const muted = useQuery(KEY_VOICE_SELF_MUTED)
  const mayTalk = useQuery(voiceCanSelfUnmute)
  // At night `onPress` is left out, which makes the common item a picture instead of a button.
  const night = useQuery(isNight)
  if (!isConnected) return <ThemedActivityIndicator size="small" accessibilityLabel={strings.voice_connecting} />
  // Not being muted is not enough: whoever may not talk sees the struck-out microphone too.
  const isOpen = mayTalk && !muted
  return (
    <ControlBarItemCommon
      icon={isOpen ? 'microphone' : 'microphone-slash'}
      highlight={isOpen}
      disabled={!mayTalk}
      label={!mayTalk ? strings.voice_muted : muted ? strings.voice_unmute : strings.voice_mute}
      caption={strings.control_voice}
      onPress={night ? undefined : () => Vivox.muteMyself(!muted).catch(Logger.logFailure)}
    />
  )
}
