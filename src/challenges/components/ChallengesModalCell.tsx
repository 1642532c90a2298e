/*
 * Draws one challenge as a card: icons, description, progress bar, rewards and whichever action is
 * open to the player. Claiming and shuffling are dispatched from the card's own buttons, while the
 * smaller button beside the description and the rewards open further dialogs. The card keeps no
 * copy of the challenge; it draws the record handed in by its parent, so a new state shows once
 * the parent passes a new record.
 */
import {View} from 'react-native'
import {showModal, showRewardPreviewModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ChallengeIcon} from '~/challenges/components/ChallengeIcon'
import {MODAL_CHALLENGE_DETAILS, MODAL_CHALLENGE_EQUIP_TALISMAN} from '~/challenges/dialogIds'
import {claimChallengeRewards, shuffleChallenge, singleRoseId} from '~/challenges/operations/claim'
import type {ChallengeProgress} from '~/challenges/records'
import {RewardPicture} from '~/core/components/RewardPicture'
import {featureFlag} from '~/settings/featureFlags/state'
import {useBusy} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {XPBarSimple} from '~/ui/indicators/Progress'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

const useStyles = themedStyles(({look}) => ({
  cell: {gap: 8, padding: 8, borderRadius: 16, borderWidth: 2, borderColor: look.line, backgroundColor: look.raised},
  callsForAction: {borderColor: look.accent},
  row: {flexDirection: 'row', alignItems: 'center', gap: 10},
  secondIcon: {position: 'absolute', start: 22, top: 10},
  twoIcons: {width: 60, height: 48},
  task: {flex: 1, gap: 5},
  description: {flex: 1, fontWeight: '700'},
  more: {width: 30, height: 30, alignItems: 'center', justifyContent: 'center', marginVertical: -4},
  reward: {minWidth: 46, alignItems: 'center'},
  amount: {fontWeight: '800'},
}))

/**
 * Without a first icon nothing is drawn, even if a second one is named. Two icons overlap in a box
 * of fixed size and are small there, whatever the small prop says.
 */
function Icons({challenge: {iconName, icon2Name}, small}: {challenge: ChallengeProgress; small: boolean}) {
  const styles = useStyles()
  const isNarrow = useIsNarrowWindow()
  if (!iconName) return null
  // The smallest phones need the room for the words.
  if (!icon2Name || isNarrow) return <ChallengeIcon iconName={iconName} small={small || isNarrow} />
  return (
    <View style={styles.twoIcons}>
      <ChallengeIcon iconName={iconName} small />
      <View style={styles.secondIcon}>
        <ChallengeIcon iconName={icon2Name} small />
      </View>
    </View>
  )
}

function Rewards({challenge}: {challenge: ChallengeProgress}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const {look} = useTheme()
  // Handed to getRewards below, which needs it to build the list of rewards.
  const roseId = useQuery(singleRoseId)
  const {claimed, isCompleted, rewardInXp} = challenge
  // An XP challenge gets its tick on completion, without waiting for a claim: 50 XP, completed and
  // unclaimed shows the tick. A completed challenge without XP keeps showing its rewards until
  // claimed is set.
  if (claimed || (rewardInXp && isCompleted))
    return (
      <View role="img" accessibilityLabel={strings.challenges_done} style={styles.reward}>
        <Icon name="check-circle" size={28} color={look.success} />
      </View>
    )
  // The double negation keeps an XP reward of 0 from being rendered as a bare number, which React
  // Native does not accept outside a text element. Amounts above 1 get a smaller picture to make
  // room for the number under it. The reward's type serves as key, so it has to be unique within
  // one challenge.
  return (
    <>
      {!!rewardInXp && (
        <View style={styles.reward}>
          <Picture name="challenge_xp" size={30} />
          <ThemedText variant="caption" style={styles.amount}>
            {strings.formatString(strings.challenges_xp, rewardInXp)}
          </ThemedText>
        </View>
      )}
      {challenge.getRewards(roseId).map(reward => (
        <Touchable key={reward.type} onPress={() => dispatch(showRewardPreviewModal(reward))} style={styles.reward}>
          <RewardPicture reward={reward} size={reward.amount > 1 ? 30 : 44} />
          {reward.amount > 1 && (
            <ThemedText variant="caption" style={styles.amount}>
              {numberText(reward.amount)}
            </ThemedText>
          )}
        </Touchable>
      ))}
    </>
  )
}

/** Opens the challenge's details or, without those, its talismans. */
function MoreButton({challenge}: {challenge: ChallengeProgress}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const {challengeTypeForDetails: hasDetails, talismanIds} = challenge
  // Details take precedence over talismans and stay available after completion, whereas talismans
  // are offered just while the challenge is open. An empty talisman list still counts as present
  // here; the dialog then shows its empty text.
  if (!hasDetails && (!talismanIds || challenge.isCompleted)) return null
  // The empty fallback serves the type checker: without details, the return above has already
  // ruled out missing talisman ids.
  const open = () =>
    hasDetails
      ? dispatch(showModal(MODAL_CHALLENGE_DETAILS, {challengeProgress: challenge}))
      : dispatch(showModal(MODAL_CHALLENGE_EQUIP_TALISMAN, {talismanIds: talismanIds ?? []}))
  return (
    <Touchable
      accessibilityLabel={hasDetails ? strings.challenge_details : strings.challenge_equip_talismans_title}
      onPress={() => void open()}
      hitSlop={7}
      style={styles.more}
    >
      {hasDetails ? <ThemedIcon name="info-circle" size={20} accent /> : <Picture name="lobby_talisman" size={28} />}
    </Touchable>
  )
}

interface ChallengesModalCellProps {
  challengeProgress: ChallengeProgress
  /** In the dialog, where there is room for larger icons. */
  isModal?: boolean
  /**
   * Set by the parent while the player is picking the daily challenge to swap.
   */
  shuffleSelectionActive?: boolean
  disableTalismanClick?: boolean
}

export function ChallengesModalCell({
  challengeProgress: challenge,
  isModal,
  shuffleSelectionActive,
  disableTalismanClick,
}: ChallengesModalCellProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const talismansEnabled = useQuery(featureFlag('equipChallengeTalismansEnabled'))
  // The busy flag belongs to this card, so the loading state appears on the challenge being
  // swapped and not on its neighbours.
  const [isShuffling, shuffle] = useBusy(() => dispatch(shuffleChallenge(challenge.id)))
  // Progress can run past the target, so the bar below gets the smaller of the two: 7 of 5 is
  // drawn as 5 of 5.
  const {description, challengeProgress, challengeTarget, isCompleted} = challenge
  // A completed challenge is not offered for swapping. The busy flag is checked separately so that
  // the button stays, with its loading state, even if selection mode ends while the request is
  // still running.
  const canShuffle = (shuffleSelectionActive && !isCompleted) || isShuffling
  // The accent border marks cards that wait for a tap, either to claim or to swap.
  return (
    <View testID="challenge" style={[styles.cell, (canShuffle || challenge.isClaimable()) && styles.callsForAction]}>
      <View style={styles.row}>
        <Icons challenge={challenge} small={!isModal} />
        <View style={styles.task}>
          <View style={styles.row}>
            <ThemedText variant="small" style={styles.description}>
              {description}
            </ThemedText>
            {talismansEnabled && !disableTalismanClick && <MoreButton challenge={challenge} />}
          </View>
          <XPBarSimple
            currentXP={Math.min(challengeProgress, challengeTarget)}
            endXP={challengeTarget}
            completed={isCompleted}
          />
        </View>
        <Rewards challenge={challenge} />
      </View>
      {challenge.isClaimable() && (
        <MainButton
          isFilled
          medium
          title={strings.common_claim}
          onPress={() => dispatch(claimChallengeRewards(challenge))}
        />
      )}
      {canShuffle && (
        <MainButton
          isFilled
          medium
          icon={{name: 'random'}}
          title={strings.challenges_shuffle_this}
          loading={isShuffling}
          onPress={shuffle}
        />
      )}
    </View>
  )
}
