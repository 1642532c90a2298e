/** The dealt role above, the advanced ones below, on a table that stands a little askew. The chosen half gets the room and says what its role can do. */
import {useState} from 'react'
import {StatusBar, StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {StartsIn} from '~/game/reveal/RevealPieces'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {teamTone} from '~/roles/components/teamTone'
import type {Role} from '~/roles/records/role'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {fill} from '~/ui/styleConstants'
import {breakableName} from '~/base/texts/breakableName'
import {ThemedText} from '~/ui/Text'
import {useInsets} from '~/ui/layout/safeArea'
import {useIsCramped, useIsWideLayout, useShape} from '~/game/screen/layouts/shape'

/** Straight up and down, though the table is turned. */
const at = (y: number) => ({y, x: -0.176 * y})
/**
 * Start and end of one movement. `move(0, 150)` runs from the middle to y 150 and x -26.4.
 */
const move = (from: number, to: number) => [at(from), at(to)]
/** `room`: how far the table moves to give the chosen half its room. */
const movesBy = (room: number) => ({
  first: {top: move(0, room), bottom: move(0, -room)},
  then: {top: move(-room, room), bottom: move(room, -room)},
})
/**
 * A positive y moves the table down, which gives the upper half more room. `first` starts in the
 * middle, `then` at the place where the other half's choice has left the table: from top to bottom
 * it runs from 150 to -150.
 */
const MOVES = movesBy(150)
/**
 * For cramped windows, where a change of half covers only 56 in all.
 */
const SHORT_MOVES = movesBy(28)

interface AdvancedProps {
  readonly secondsTillZero: number
  readonly role: Role
  /**
   * Must not be empty: the first one lends the lower half its colour as long as none of them is
   * chosen.
   */
  readonly advancedRoles: readonly Role[]
  /**
   * Compared by identity, so it has to be the very object passed as `role` or in `advancedRoles`,
   * not a copy.
   */
  readonly selectedRole: Role | undefined
  readonly handleInfoPressed: (role: Role) => void
  /**
   * Left undefined, the button is not drawn at all.
   */
  readonly handleChallengesPressed?: (() => void) | undefined
}
export function RoleRevealAdvancedComponent({
  secondsTillZero,
  role,
  advancedRoles,
  selectedRole,
  handleInfoPressed,
  handleChallengesPressed,
}: AdvancedProps) {
  const {top, bottom} = useInsets()
  const isCramped = useIsCramped()
  const isSideways = useShape() === 'sideways'
  const {first, then} = isCramped ? SHORT_MOVES : MOVES
  // Undefined until something is chosen, which also keeps the prompt up and the table still. Any
  // choice other than the dealt role counts as the lower half.
  const half = selectedRole && (selectedRole === role ? 'top' : 'bottom')
  // With A and B on offer, choosing B shows B; choosing the dealt role, or nothing yet, shows A.
  // Only its colour is seen then, since the words wait for a selection in the lower half.
  const shown = half === 'bottom' ? selectedRole! : advancedRoles[0]!
  // Between two advanced roles nothing moves.
  const [{last, moves}, setMoved] = useState<{last?: 'top' | 'bottom'; moves?: typeof MOVES.first}>({})
  // Set during render, so React renders again before anything is drawn with the old movement.
  // `last` then equals `half`, which ends the repetition. Choosing top first plays `first.top`, 0
  // to 150; choosing bottom next plays `then.bottom`, 150 to -150. The movement is kept in the
  // state, so a window that becomes cramped later does not swap it until the next change of half.
  if (half && half !== last) setMoved({last: half, moves: last ? then : first})
  // Prompt, button and countdown are siblings of the table, so they neither tilt nor move with it.
  // The safe area is added to their distance: an inset of 40 puts the button at 56.
  return (
    <View style={styles.screen} testID="advanced-roles">
      <StatusBar barStyle="light-content" />
      <View style={styles.table}>
        <BackgroundTile />
        <Motion name={half && moves?.[half]} duration={750} style={styles.inner}>
          <View
            style={[
              styles.half,
              isCramped && styles.lowHalf,
              styles.top,
              {backgroundColor: `${teamTone(role).deep}d9`},
            ]}
          >
            <Choice
              role={role}
              isSelected={half === 'top'}
              isFaded={half === 'bottom'}
              onPress={handleInfoPressed}
              enters="fadeInLeftBig"
            />
            <Words role={role} isSelected={half === 'top'} />
          </View>
          <View
            style={[
              styles.half,
              isCramped && styles.lowHalf,
              styles.bottom,
              {backgroundColor: `${teamTone(shown).deep}80`},
            ]}
          >
            <View style={styles.several}>
              {advancedRoles.map(each => (
                <Choice
                  key={each.id}
                  role={each}
                  isSelected={each === selectedRole}
                  isFaded={!!half && each !== selectedRole}
                  onPress={handleInfoPressed}
                  enters="fadeInRightBig"
                  isOneOf={advancedRoles.length}
                />
              ))}
            </View>
            <Words role={shown} isSelected={half === 'bottom'} />
          </View>
        </Motion>
      </View>
      {!half && (
        <View style={styles.prompt}>
          <ThemedText variant="title" style={styles.question}>
            {strings.reveal_choose_role}
          </ThemedText>
        </View>
      )}
      {handleChallengesPressed && (
        <Touchable
          onPress={handleChallengesPressed}
          accessibilityLabel={strings.common_challenges}
          style={[styles.challenges, {top: 16 + top}]}
        >
          <Picture name="daily_challenges_icon_lobby" size={44} />
        </Touchable>
      )}
      <View style={[styles.count, isSideways && styles.cornerCount, {marginBottom: bottom}]}>
        <StartsIn seconds={secondsTillZero} pace={1} text={strings.reveal_choose_within} />
      </View>
    </View>
  )
}

interface ChoiceProps {
  readonly role: Role
  readonly isSelected: boolean
  /**
   * Not simply the opposite of `isSelected`: before the first choice, no role is selected and none
   * is faded.
   */
  readonly isFaded: boolean
  readonly onPress: (role: Role) => void
  readonly enters: 'fadeInLeftBig' | 'fadeInRightBig'
  /**
   * How many roles share the row, which decides the size of icon and name. The dealt role stands
   * alone and leaves it out.
   */
  readonly isOneOf?: number
}
function Choice({role, isSelected, isFaded, onPress, enters, isOneOf = 1}: ChoiceProps) {
  const isLarge = useIsWideLayout()
  const isCramped = useIsCramped()
  // The order counts: a wide window gives 170 however many roles there are, and a cramped one 64.
  // Otherwise three roles get 80 each; with names 102 wide and gaps of 8 the row takes 322, which
  // fits a phone.
  const size = isLarge ? 170 : isCramped ? 64 : isOneOf > 2 ? 80 : 124
  // The name gets a fixed width only when several share the row, so that a long one wraps instead
  // of pushing its neighbours away. The largest type is for a single role in a wide window.
  return (
    <Motion name={enters} duration={700}>
      <Touchable
        onPress={() => onPress(role)}
        role="radio"
        aria-checked={isSelected}
        accessibilityLabel={role.name}
        style={[styles.choice, isFaded && styles.faded]}
      >
        <View style={[styles.ring, {borderRadius: size}, isSelected && styles.chosen]}>
          <GameRoleIconImage role={role} style={{width: size, height: size}} />
        </View>
        <ThemedText
          variant="heading"
          numberOfLines={2}
          style={[
            styles.name,
            isOneOf > 1 || isCramped
              ? [styles.smallName, isOneOf > 1 && {width: size + 22}]
              : isLarge && styles.largeName,
          ]}
        >
          {breakableName(role.name)}
        </ThemedText>
      </Touchable>
    </Motion>
  )
}
/**
 * The key mounts the text anew for each role. Without it, going from one advanced role to another
 * would swap the words with no fade, as the same `Motion` would stay.
 */
const Words = ({role, isSelected}: {readonly role: Role; readonly isSelected: boolean}) =>
  isSelected && (
    <Motion key={role.id} name="fadeIn" duration={750}>
      <ThemedText style={styles.words}>{role.description}</ThemedText>
    </Motion>
  )

/**
 * How far the table reaches past the window on each side, so that its tilted edges stay out of
 * sight, also while it moves. A window of 400 by 800 gets a table of 800 by 1800.
 */
const BEYOND = {y: 500, x: 200}
/**
 * The tilt of -10 degrees belongs to the factor 0.176 in `at`, the tangent of 10 degrees; change
 * one and the table drifts sideways as it moves. The halves add `BEYOND.x` to their padding to
 * bring the content back into the window. The uneven 52 and 24 shift the upper half's content 14
 * to the right and the lower one's 14 to the left. Unchosen rings have a transparent border, so
 * choosing moves nothing.
 */
const styles = StyleSheet.create({
  screen: {...fill, zIndex: 10_000, overflow: 'hidden', backgroundColor: '#171a41'},
  table: {
    position: 'absolute',
    top: -BEYOND.y,
    bottom: -BEYOND.y,
    left: -BEYOND.x,
    right: -BEYOND.x,
    transform: [{rotate: '-10deg'}],
  },
  inner: fill,
  half: {flex: 1, alignItems: 'center', gap: 12, paddingHorizontal: BEYOND.x + 24, paddingVertical: 44},
  lowHalf: {gap: 4, paddingVertical: 26},
  top: {justifyContent: 'flex-end', paddingLeft: BEYOND.x + 52, borderBottomWidth: 3, borderColor: '#f2cf93'},
  bottom: {justifyContent: 'flex-start', paddingRight: BEYOND.x + 52, borderTopWidth: 3, borderColor: '#f2cf93'},
  several: {flexDirection: 'row', gap: 8, justifyContent: 'center'},
  choice: {alignItems: 'center', gap: 6},
  faded: {opacity: 0.55},
  ring: {padding: 4, borderWidth: 4, borderColor: 'transparent'},
  chosen: {borderColor: '#ffd79a'},
  name: {color: 'white', fontSize: 30, lineHeight: 36, textAlign: 'center'},
  smallName: {fontSize: 16, lineHeight: 20},
  largeName: {fontSize: 42, lineHeight: 50},
  words: {color: 'white', fontSize: 16, lineHeight: 22, textAlign: 'center', maxWidth: 640, paddingHorizontal: 16},
  prompt: {...fill, alignItems: 'center', justifyContent: 'center', zIndex: 1, pointerEvents: 'none'},
  question: {
    color: 'white',
    fontSize: 26,
    lineHeight: 34,
    backgroundColor: '#171a41',
    borderRadius: 12,
    overflow: 'hidden',
    paddingHorizontal: 18,
    paddingVertical: 6,
  },
  challenges: {position: 'absolute', right: 16, zIndex: 2},
  count: {position: 'absolute', bottom: 32, left: 0, right: 0, pointerEvents: 'none'},
  cornerCount: {bottom: 12, left: '66%'},
})
