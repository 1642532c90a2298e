/*
 * Draws one slide: a picture in a halo, the title, the figures counting up and a remark, in sizes
 * that depend on the window. A slide without a picture shows the reward instead, with
 * `ClaimControl` below it. A successful claim marks the summary in the state, and the new `data`
 * that arrives from there turns the button into a status text.
 */
import {StyleSheet, View} from 'react-native'
import {showAlert, showOnFailure} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {RewardPicture} from '~/core/components/RewardPicture'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {painted} from '~/ui/webStyle'
import {AnimatedCounter} from '~/wrapped/components/AnimatedCounter'
import {claimWrappedReward} from '~/wrapped/operations'
import type {WrappedData} from '~/wrapped/records'
import type {Slide} from '~/wrapped/slides'

/**
 * The button needs an active summary whose reward is not yet owned. A reward that is owned reads
 * as claimed even after the offer has ended; what remains has expired.
 */
function ClaimControl({data, index}: {data: WrappedData; index: number}) {
  const dispatch = useDispatch()
  const claim = () => {
    // The notice is only prepared here and goes along with the claim, to be shown if that fails.
    const notice = showAlert({title: strings.reward_claim_failed, msg: strings.load_failed_advice})
    return dispatch(showOnFailure(claimWrappedReward(index), notice))
  }
  if (data.isActive && !data.alreadyOwnsReward)
    return <MainButton isFilled large title={strings.common_claim} onPress={claim} style={styles.claim} />
  return (
    <ThemedText role="status" style={styles.caption}>
      {data.alreadyOwnsReward ? strings.wrapped_reward_claimed : strings.wrapped_reward_expired}
    </ThemedText>
  )
}

/** Mounted anew whenever its slide comes into view, which replays the animations. Only the claim takes taps. */
export function SlideContent({slide, data, index}: {slide: Slide; data: WrappedData; index: number}) {
  const isLow = useIsLowWindow()
  // Low wins over large: a wide but low window gets the small sizes, though its figures still
  // stand side by side.
  const isLarge = useIsLargeWindow() && !isLow
  const {picture, title, figures = [], remark} = slide
  // A low window gets 72 whatever the slide holds. Elsewhere two or more figures stacked in a
  // narrow window shrink the picture to 110, and otherwise it has 170.
  const pictureSize = isLow ? 72 : figures.length > 1 && !isLarge ? 110 : 170
  // Each figure takes 12 off the size of all: three friends in a large window get 96 - 36 = 60,
  // and a single figure in a small one gets 72 - 12 = 60.
  const fontSize = (isLarge ? 96 : 72) - 12 * figures.length
  return (
    <View style={styles.slide}>
      <View style={styles.content}>
        <Motion name="popIn" duration={500} style={[styles.halo, {padding: pictureSize / 5}]}>
          {picture ? (
            <Picture name={picture} size={pictureSize} />
          ) : (
            <View style={styles.medal}>
              <RewardPicture reward={{type: 'AVATAR_ITEM', avatarItemId: data.rewardAvatarItemId}} size={pictureSize} />
            </View>
          )}
        </Motion>
        <ThemedText variant={figures.length ? 'title' : 'display'} style={styles.text}>
          {title}
        </ThemedText>
        <View style={[styles.figures, (isLarge || isLow) && styles.sideBySide]}>
          {figures.map(({value, caption}) => (
            <View key={caption}>
              <AnimatedCounter value={value} style={[styles.number, {fontSize, lineHeight: fontSize * 1.1}]} />
              <ThemedText style={styles.caption}>{caption}</ThemedText>
            </View>
          ))}
        </View>
        {!!remark && <ThemedText style={styles.caption}>{remark}</ThemedText>}
      </View>
      {!picture && <ClaimControl data={data} index={index} />}
    </View>
  )
}

/**
 * `slide` and `content` let touches fall through to the touchable beneath them, which turns the
 * page. `slide` is `box-none` and not `none`, or the claim button inside it would get no taps
 * either.
 */
const styles = StyleSheet.create({
  slide: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 24, pointerEvents: 'box-none'},
  content: {alignItems: 'center', gap: 8, pointerEvents: 'none'},
  halo: painted('radial-gradient(circle closest-side, #ffd98a66, #ffd98a00)'),
  medal: {overflow: 'hidden', borderRadius: 999, borderWidth: 6, borderColor: '#f4b25b', backgroundColor: '#fff6e0'},
  text: {color: 'white', textAlign: 'center'},
  figures: {gap: 12},
  sideBySide: {flexDirection: 'row', gap: 56},
  number: {color: '#ffd98a', fontWeight: '800', textAlign: 'center', fontVariant: ['tabular-nums']},
  caption: {color: 'white', fontSize: 18, textAlign: 'center'},
  claim: {maxWidth: 260},
})
