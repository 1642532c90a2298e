/** What has become of the own player, and of the votes of all: told over the whole board, one after the other. */
import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {shield, sword} from '~/game/roles/forger/holder'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {useIsCatchingUp} from '~/game/board/useSeatLife'
import {BoardCaption} from '~/game/board/scenes/BoardCaption'
import {Passing} from '~/game/board/overlays/Passing'
import {useBoardTurn} from '~/game/board/overlays/useBoardTurn'
import {selectList} from '~/game/state/lists'
import {otherLoverName} from '~/game/state/queries/bonds'
import {ownRole, selfIsAlive, selfIsLover, selfIsRecruit, selfIsSectMember} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'
import {isShadowWolfDoubleVotes, isStormWolfHideVotesAndVoting} from '~/game/state/queries/voting'
import {roleRules} from '~/game/state/roleRules'
import {KEY_RECOVER_FROM_CONNECTION_LOSS} from '~/game/state/status'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'
import {SOUNDS, type Sound} from '~assets/out/sounds'

interface News {
  /** The role that has caused it. */
  readonly role: Role
  /** Shown in place of the role's icon. */
  readonly picture?: PictureName
  /**
   * A query rather than a finished text, so it is evaluated when Banner shows it and not when
   * these tables are built.
   */
  readonly words: Query<string>
  readonly sound?: Sound | undefined
}
const {CUPID, FORGER, FORTUNE_TELLER, INSTIGATOR, SECT_LEADER, SHADOW_WOLF, STORM_WOLF, WEREWOLF, ZOMBIE} = Roles
/** News when it turns true. */
const ofAll: readonly (News & {readonly holds: Query<boolean>})[] = [
  {
    holds: isShadowWolfDoubleVotes,
    role: SHADOW_WOLF,
    picture: 'shadow_wolf_double_voting',
    words: () => strings.news_double_votes,
    sound: SOUNDS.SHADOW_WOLF_DOUBLE_VOTE,
  },
  {
    holds: isStormWolfHideVotesAndVoting,
    role: STORM_WOLF,
    picture: 'storm_wolf_hide_voting',
    words: () => strings.news_hidden_votes,
    sound: SOUNDS.STORM_WOLF_THUNDER,
  },
]
/**
 * Told only while the own player lives. One that turns true after death is still noted as seen, so
 * it does not surface later.
 */
const ofTheLiving: typeof ofAll = [
  {
    holds: shield.isUsable,
    role: FORGER,
    picture: 'forger_given_shield',
    words: () => strings.role_forger_received_shield,
    sound: SOUNDS.FORGER_GIVE,
  },
  {
    holds: sword.isUsable,
    role: FORGER,
    picture: 'forger_give_sword',
    words: () => strings.role_forger_received_sword,
    sound: SOUNDS.FORGER_GIVE,
  },
  {
    holds: selfIsLover,
    role: CUPID,
    picture: 'cupid_select_lovers_large',
    words: state => strings.formatString(strings.news_lover, otherLoverName(state) ?? ''),
    sound: SOUNDS.CUPID_BECOME_LOVER,
  },
  {
    holds: selfIsRecruit,
    role: INSTIGATOR,
    picture: 'instigator_recruit_large',
    words: () => strings.news_recruit,
    sound: SOUNDS.SECT_CONVERTED,
  },
  {holds: selfIsSectMember, role: SECT_LEADER, words: () => strings.news_sect_member, sound: SOUNDS.SECT_CONVERTED},
  {
    // Looks the rules up on each call, so rules put in place after this module has loaded are used
    // too.
    holds: state => roleRules().hasFortuneTellerCard(state),
    role: FORTUNE_TELLER,
    picture: 'fortune_teller_use_card_big',
    words: () => strings.news_fortune_teller_card,
    sound: SOUNDS.FORTUNE_TELLER_CARD,
  },
]
/**
 * Without a picture Banner falls back to the role's icon. Becoming a werewolf or a zombie has its
 * own sound; other roles arrive in silence.
 */
const newRole = (role: Role): News => ({
  role,
  words: () => strings.formatString(strings.news_role, role.name),
  sound: role === WEREWOLF ? SOUNDS.CURSED_CONVERT : role === ZOMBIE ? SOUNDS.ZOMBIE_CONVERTED : undefined,
})

/**
 * The order sets the positions in `situation` and the order in which news of the same moment is
 * shown.
 */
const all = [...ofAll, ...ofTheLiving]
/**
 * The own role is at 0 and the answer of `all[i]` at i + 1: the lover entry is `all[4]`, so its
 * answer is at 5. The overlay compares these lists by identity, so it relies on getting the same
 * array back while no entry differs.
 */
const situation = selectList([state => state], (state): readonly (Role | boolean | undefined)[] => [
  ownRole(state),
  ...all.map(({holds}) => holds(state)),
])

export function ReceivedOverlay() {
  const current = useQuery(situation)
  const runs = useQuery(gameIsRunning)
  const isAlive = useQuery(selfIsAlive)
  const hasRejoined = useQuery(state => KEY_RECOVER_FROM_CONNECTION_LOSS(state) === -1)
  // The hook stands first because it has to run on every render; behind `&&` it would be skipped
  // while `hasRejoined` is false. Changes that arrive in a quiet time go into `seen` without being
  // announced.
  const isQuiet = useIsCatchingUp() && hasRejoined
  const [seen, setSeen] = useState({current, runs})
  const [{waiting, shownCount}, setNews] = useState({waiting: [] as readonly News[], shownCount: 0})
  const next = waiting[0]
  // Until this answers true, news stays in the queue and later news lines up behind it.
  const isShown = useBoardTurn(!!next)
  // State is set during the render, so React renders again at once. Updating `seen` makes this
  // condition false on that second pass; without it the render would loop.
  if (seen.current !== current || seen.runs !== runs) {
    setSeen({current, runs})
    // Whoever opens a game, or comes back to it, is told how it stands: that is no news.
    if (seen.runs && runs && !isQuiet) {
      const [before, role] = [seen.current[0], current[0]] as readonly (Role | undefined)[]
      // Only a step from unset to set counts. The dead are still told what is in `ofAll`.
      const fresh: News[] = all.filter(
        (one, i) => current[i + 1] && !seen.current[i + 1] && (isAlive || ofAll.includes(one)),
      )
      // Learning a role for the first time is no change: the old and the new one must both be
      // known and differ.
      if (isAlive && before && role && before !== role) fresh.push(newRole(role))
      if (fresh.length) setNews({shownCount, waiting: [...waiting, ...fresh]})
    }
  }
  // The key mounts a new Banner for each piece of news. Shield and sword share one sound, so a
  // reused Banner would not run its effect again and the second would be mute. `onGone` works on
  // the latest queue, as news may have been added meanwhile.
  return (
    next &&
    isShown && (
      <Banner
        key={shownCount}
        {...next}
        onGone={() => setNews(news => ({shownCount: news.shownCount + 1, waiting: news.waiting.slice(1)}))}
      />
    )
  )
}

function Banner({role, picture, words, sound, onGone}: News & {readonly onGone: () => void}) {
  const text = useQuery(words)
  useEffect(() => {
    if (sound) void SoundEffectsManager.playEffect(sound)
  }, [sound])
  return (
    <Passing stays={2000} takes={1000} style={styles.board} onGone={onGone} testID="news">
      {picture ? (
        <Picture name={picture} style={styles.picture} />
      ) : (
        <GameRoleIconImage role={role} style={styles.picture} />
      )}
      <BoardCaption title={text} />
    </Passing>
  )
}
const styles = StyleSheet.create({
  board: {
    position: 'absolute',
    top: '25%',
    left: '10%',
    width: '80%',
    height: '50%',
    zIndex: 9999,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    pointerEvents: 'none',
  },
  picture: {flex: 1, minHeight: 0, aspectRatio: 1},
})
