/*
 * Gives roles that send a present their seat piece and their night text. Both take the present as
 * a prop and read its queries, while the role supplies the picture, the texts and the test for
 * what is in stock.
 */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useRiseCount} from '~/game/roles/kit/Announcement'
import {Invitation} from '~/game/roles/kit/NightText'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import type {Present} from '~/game/roles/santa/present'
import {Passing} from '~/game/board/overlays/Passing'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

interface PresentSeatProps {
  readonly present: Present
  readonly playerId: string
  readonly image: PictureName
  readonly label: string
}

/** Offers the present on a seat. Once sent, it shrinks away there. */
export function PresentSeat({present, playerId, image, label}: PresentSeatProps) {
  // The count doubles as the key below: when it goes from 1 to 2, React mounts Passing anew and
  // the animation plays again. At 0 nothing is drawn.
  const sentCount = useRiseCount(present.sentTo(playerId))
  return (
    <>
      <SeatTargets ability={present.give} playerId={playerId} image={image} label={label} />
      {sentCount > 0 && (
        <Passing key={sentCount} comes="popIn" goes="zoomOut" stays={2500} takes={1500} style={styles.sent}>
          <Picture name={image} style={styles.picture} />
        </Passing>
      )}
    </>
  )
}

interface PresentNightTextProps {
  readonly present: Present
  /** Anything that the role can still send. */
  readonly hasStock: Query<boolean>
  readonly invites: string
  readonly afterUse: string
}

/**
 * Having sent today outranks the stock, so afterUse appears even if something is left.
 */
export function PresentNightText({present, hasStock, invites, afterUse}: PresentNightTextProps) {
  const usedToday = useQuery(present.usedToday)
  const canSend = useQuery(hasStock)
  if (usedToday) return afterUse
  return canSend ? <Invitation invites={invites} /> : strings.role_night_no_action
}

/**
 * The sent picture ignores touches, so the seat beneath can still be tapped during the animation.
 */
const styles = StyleSheet.create({
  sent: {position: 'absolute', inset: '20%', pointerEvents: 'none'},
  picture: {width: '100%', height: '100%'},
})
