/*
 * Draws the king's button and seats, the same pair for a player who holds a bucket, the button to
 * send it back, and the announcement of an arrival. Giving and passing on have separate abilities,
 * each shared by its button and its seats. The announcement is set off by the arrivals counter and
 * takes its image from the candies in the bucket that came last.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import * as bucket from '~/game/roles/pumpkinKing/state'
import {introIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

const FULL_BUCKET = 'pumpkinking_candybucket_5_sticker'
/**
 * The position in the list is the number of candies, so the counts must stay in order from 0
 * without gaps.
 */
const BUCKETS_BY_CANDIES = ([0, 1, 2, 3, 4] as const).map(count => `pumpkinking_candybucket_${count}_sticker` as const)

const PumpkinKingControlBarItemGive = () => (
  <AbilityButton
    ability={bucket.giveBucket}
    image={FULL_BUCKET}
    label={strings.role_pumpkin_king_give}
    introId={introIds.PUMPKIN_KING_GIVE_VISITED}
  />
)

const PumpkinKingPlayerOwnsBucketItem = () => (
  <AbilityButton
    ability={bucket.passOn}
    image={FULL_BUCKET}
    label={strings.role_pumpkin_king_pass_on}
    introId={introIds.PUMPKIN_KING_PLAYER_GIVE_VISITED}
  />
)

const PumpkinKingSendBucketBack = () => (
  <AbilityButton
    ability={bucket.sendBack}
    image="pumpkinking_sendback_sticker"
    label={strings.common_send_back}
    introId={introIds.PUMPKIN_KING_SEND_BACK_VISITED}
  />
)

const PumpkinKingSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets
    ability={bucket.giveBucket}
    playerId={playerId}
    image={FULL_BUCKET}
    label={strings.role_pumpkin_king_seat_give}
  />
)

const PlayerOwnsBucketSeatOverlay = ({playerId}: SeatPieceProps) => (
  <SeatTargets
    ability={bucket.passOn}
    playerId={playerId}
    image={FULL_BUCKET}
    label={strings.role_pumpkin_king_seat_give}
  />
)

function PumpkinKingOverlay() {
  const candies = useQuery(bucket.KEY_PUMPKIN_KING_COUNT_CANDIES_IN_BUCKET)
  // An unknown count becomes index -1, which finds nothing and falls back to the full bucket, as
  // do 5 candies or more. With 3 candies the image is 'pumpkinking_candybucket_3_sticker'.
  const image = BUCKETS_BY_CANDIES[candies ?? -1] ?? FULL_BUCKET
  return <Announcement when={bucket.arrivals.count} imgSrc={image} size="60%" stays={1500} sound={SOUNDS.REWARD} />
}

/**
 * The holder's three pieces come and go together with holdsBucket. The overlay has no such
 * condition, because a bucket that comes back also raises the arrivals counter without setting the
 * count that holdsBucket reads.
 */
export const pumpkinKing: RoleViews = {
  controlItem: PumpkinKingControlBarItemGive,
  seatOverlay: PumpkinKingSeat,
  everybody: {
    PumpkinKingOverlay,
    PumpkinKingPlayerOwnsBucketItem: {Piece: PumpkinKingPlayerOwnsBucketItem, while: bucket.holdsBucket},
    PumpkinKingSendBucketBack: {Piece: PumpkinKingSendBucketBack, while: bucket.holdsBucket},
    PlayerOwnsBucketSeatOverlay: {Piece: PlayerOwnsBucketSeatOverlay, while: bucket.holdsBucket},
  },
}
