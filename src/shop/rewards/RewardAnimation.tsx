/*
 * Shows pending rewards one at a time as a card that drops in, throws sparks and fades out.
 * RewardAnimation picks the reward from the store and remembers it, so that a later arrival does
 * not replace it. RewardCard runs the timers and finally dispatches the dismiss action that came
 * with the reward, which removes it from the store and lets the next one in. An open dialog or
 * alert holds new rewards back and hides the current card.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {View} from 'react-native'
import {KEY_ALERT, KEY_OPEN_DIALOGS} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Query} from '~/base/store'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RewardPicture, rewardText, useShownReward} from '~/core/components/RewardPicture'
import {lookUp} from '~/core/records/byId'
import {emojisById, KEY_CATALOGUE} from '~/core/state/catalogue'
import {ownGender} from '~/core/state/ownPlayer'
import {EmojiView} from '~/inventory/components/EmojiView'
import {RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {ownRoleCardsById} from '~/rolecards/state/collection'
import {pendingRewardAfter, type GrantedReward, type PendingReward} from '~/shop/rewards/state'
import {ShopOfferBanner} from '~/shop/screen/ShopOfferBanner'
import {Motion} from '~/ui/animation/Motion'
import type {Step} from '~/ui/animation/motions'
import {Touchable} from '~/ui/buttons/Touchable'
import {useInsets} from '~/ui/layout/safeArea'
import {colors} from '~/ui/palette'
import {Icon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useAnnounced} from '~/ui/useAnnounced'
import {painted} from '~/ui/webStyle'
import {SOUNDS} from '~assets/out/sounds'

const SHOWN_MS = 3200
/**
 * A card that was visible this long counts as seen and is not shown again after a dialog covers
 * it.
 */
const SEEN_MS = 1000
const FADE_OUT_MS = 200
/**
 * Falls from 320 above its place, overshoots by 14, springs back 5 above and settles.
 */
const DROP: readonly Step[] = [{y: -320, opacity: 0}, {y: 14, opacity: 1}, {y: -5}, {y: 0}]
const SPARKS = Array.from({length: 10}, (_, index): readonly Step[] => {
  // Ten sparks stand 36 degrees apart. The factor 1.3 stretches their circle into an ellipse: at
  // radius 100 the first one ends 130 to the right, at the height of the centre.
  const angle = (index / 10) * 2 * Math.PI
  const at = (radius: number) => ({x: Math.cos(angle) * radius * 1.3, y: Math.sin(angle) * radius})
  return [
    {...at(0), scale: 0.2, opacity: 0},
    {...at(70), scale: 1.2, opacity: 1},
    {...at(100), scale: 0.6, opacity: 0},
  ]
})

/**
 * The layer spans the full width, but box-none lets touches beside the card reach the screen
 * below. The banner's negative margin makes it overlap the top edge of the card.
 */
const useStyles = themedStyles(({look}) => ({
  layer: {position: 'absolute', left: 0, right: 0, zIndex: 55, alignItems: 'center', pointerEvents: 'box-none'},
  banner: {zIndex: 1, marginBottom: -22},
  card: {
    alignSelf: 'center',
    alignItems: 'center',
    minWidth: 190,
    padding: 16,
    paddingTop: 24,
    borderWidth: 4,
    borderRadius: 24,
    backgroundColor: look.card,
    boxShadow: '0px 16px 40px rgba(6, 8, 28, 0.45)',
  },
  stage: {
    width: 130,
    height: 120,
    alignItems: 'center',
    justifyContent: 'center',
    ...painted('radial-gradient(circle closest-side, #ffd98acc, #ffd98a00)'),
  },
  emoji: {width: 120},
  spark: {position: 'absolute', opacity: 0},
}))

/**
 * An item id that fits everybody wins over the two gendered ones, and an unknown gender gets the
 * male cut. The result is a copy, so pending.reward keeps the identity by which it is recognised.
 */
function forGender(reward: GrantedReward, gender: string | undefined) {
  const cut = gender === 'FEMALE' ? reward.avatarItemIdFemale : reward.avatarItemIdMale
  return {...reward, type: reward.type ?? '', avatarItemId: reward.avatarItemId ?? cut}
}

/** A dialog may cover it: then it goes if it has been seen, and otherwise comes back without a sound. */
function RewardCard({pending, isCovered}: {pending: PendingReward; isCovered: boolean}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const {top} = useInsets()
  const reward = forGender(pending.reward, useQuery(ownGender))
  const {title} = useShownReward(reward)
  useAnnounced(useQuery(state => rewardText(state, reward, reward.amount)))
  const emoji = useQuery(state => lookUp(emojisById(state), reward.emojiId))
  const roleCard = useQuery(state => ownRoleCardsById(state).get(reward.ownedRoleCardId ?? ''))
  const [isLeaving, setIsLeaving] = useState(false)
  // A ref, because being seen must not cause a render, and the value has to outlast the effect
  // that sets it.
  const isSeen = useRef(false)
  // Reads the newest pending action without being a dependency of the effect. Otherwise a reward
  // queued meanwhile could renew the action and restart the timers.
  const dismiss = useEffectEvent(() => dispatch(pending.dismiss))

  // Runs once per mounted card. A covered card stays mounted and merely draws nothing, which is
  // why it returns silently.
  useEffect(() => void SoundEffectsManager.playEffect(SOUNDS.REWARD), [])
  useEffect(() => {
    if (isCovered) {
      if (isSeen.current) dismiss()
      return undefined
    }
    const seen = setTimeout(() => (isSeen.current = true), SEEN_MS)
    // Two runs of the effect make up a normal life: 3200 ms on show, then isLeaving flips and 200
    // ms of fading end in dismiss. A tap flips isLeaving early. After being covered unseen, the
    // card gets its full time again, as the cleanup cleared the old timers.
    const timer = isLeaving ? setTimeout(() => dismiss(), FADE_OUT_MS) : setTimeout(() => setIsLeaving(true), SHOWN_MS)
    return () => {
      clearTimeout(seen)
      clearTimeout(timer)
    }
  }, [isLeaving, isCovered])

  // This has to come after all hooks, whose number must not change between renders.
  if (isCovered) return null
  const {amount = 1} = reward
  return (
    <View style={[styles.layer, {top: top + 72}]}>
      <Motion name={isLeaving ? 'fadeOut' : DROP} duration={isLeaving ? FADE_OUT_MS : 520}>
        <Touchable noSound testID="reward-animation" onPress={() => setIsLeaving(true)}>
          {pending.banner && (
            <View style={styles.banner}>
              <ShopOfferBanner title={strings[pending.banner]} />
            </View>
          )}
          <View style={[styles.card, {borderColor: pending.isFromBattlePass ? colors.lightGreen : colors.accent}]}>
            <View style={styles.stage}>
              {SPARKS.map((flight, index) => (
                <Motion key={index} name={flight} delay={320} duration={800} style={styles.spark}>
                  <Icon name="star" size={16} color={colors.accent} />
                </Motion>
              ))}
              <Motion name="swing" delay={400} duration={700}>
                {roleCard ? (
                  <RoleCardPreview roleCard={roleCard} width={82} hideEquippedBanner />
                ) : emoji ? (
                  <View style={styles.emoji}>
                    <EmojiView emoji={emoji} autoPlay loop />
                  </View>
                ) : (
                  <RewardPicture reward={reward} size={96} />
                )}
              </Motion>
            </View>
            {amount > 1 && <ThemedText variant="title">{amountText(amount)}</ThemedText>}
            <ThemedText secondary>{title}</ThemedText>
          </View>
        </Touchable>
      </Motion>
    </View>
  )
}

/**
 * Numbers rewards by object identity, so two different objects with equal content get separate
 * cards, each with its own sound and timers. The weak map does not keep dismissed rewards in
 * memory.
 */
const keys = new WeakMap<GrantedReward, number>()
let lastKey = 0
function keyOf(reward: GrantedReward) {
  if (!keys.has(reward)) keys.set(reward, ++lastKey)
  return keys.get(reward)
}

/** The layer lies below the dialogs and the alert, where a reward would pass unseen. */
const isBelowOthers: Query<boolean> = state => KEY_OPEN_DIALOGS(state).length > 0 || !!KEY_ALERT(state)

/** Drops the next pending reward over the screen, until it is tapped or its time is up. */
export function RewardAnimation() {
  const [shown, setShown] = useState<GrantedReward>()
  const pending = useQuery(pendingRewardAfter(shown))
  const isCovered = useQuery(isBelowOthers)
  const hasPictures = useQuery(state => !!KEY_CATALOGUE(state))
  // While covered, a new reward waits, but the one already shown keeps its card mounted so that it
  // can decide whether to leave. While rewards are held nothing is pending: the card unmounts
  // without dismissing, and its reward stays in the store.
  if (!pending || !hasPictures || (isCovered && pending.reward !== shown)) return null
  // Setting state during render is allowed here because the condition turns false in the repeated
  // render, when the query finds the same reward again.
  if (pending.reward !== shown) setShown(pending.reward)
  return <RewardCard key={keyOf(pending.reward)} pending={pending} isCovered={isCovered} />
}
