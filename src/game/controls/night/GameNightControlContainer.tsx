/** The own role and what it can do now. On phones this is the heart of the night; wide windows show it at all times. */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {DefaultNightControlView, NightText} from '~/game/controls/night/DefaultNightControlView'
import {showRoleInGame} from '~/game/controls/roles/operations'
import {Invitation} from '~/game/roles/kit/NightText'
import {useRoleViews} from '~/game/roles/shown'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {useHasThreeColumns} from '~/game/screen/layouts/columns'
import {KEY_DAY} from '~/game/state/phase'
import {playerIsAsleep, playerIsConcussed} from '~/game/state/queries/effects'
import {ownRole, selfHuntsWithPack, selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameOver, isNight} from '~/game/state/queries/status'
import {Card} from '~/ui/layout/Card'
import type {Role} from '~/roles/records/role'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {TransparentPressable} from '~/ui/buttons/Pressable'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {painted} from '~/ui/webStyle'
import {useIsLargeWindow} from '~/ui/layout/window'

type Moment = 'night' | 'day' | 'dead'
const moment: Query<Moment> = state =>
  !selfIsAlive(state) && !gameOver(state) ? 'dead' : isNight(state) ? 'night' : 'day'

/** In narrower wide windows the chat lies below, and needs the room. */
function useSharesColumn() {
  const isLarge = useIsLargeWindow()
  const hasThree = useHasThreeColumns()
  return isLarge && !hasThree
}

export function GameNightControlContainer() {
  const role = useQuery(ownRole)
  const asleep = useQuery(playerIsAsleep)
  const concussed = useQuery(playerIsConcussed)
  const isBesideChat = useSharesColumn()
  if (!role) return null
  return (
    <Card style={[styles.panel, isBesideChat && styles.short]} testID="night-panel">
      {asleep && <Mishap icon="moon" title={strings.night_asleep_title} msg={strings.night_asleep_msg} />}
      {concussed && <Mishap icon="spinner" title={strings.night_concussed_title} msg={strings.night_concussed_msg} />}
      {!asleep && !concussed && <GameNightControlComponent role={role} />}
    </Card>
  )
}

function GameNightControlComponent({role}: {readonly role: Role}) {
  const dispatch = useDispatch()
  const {look, gameColors} = useTheme()
  const now = useQuery(moment)
  const isLarge = useIsLargeWindow()
  const isBesideChat = useSharesColumn()
  return (
    <>
      <Motion
        name="popIn"
        duration={260}
        key={role.id}
        style={[styles.medal, isLarge && styles.largeMedal, isBesideChat && styles.smallMedal]}
      >
        {now === 'night' && (
          <View
            style={[
              styles.light,
              painted(`radial-gradient(circle closest-side, ${gameColors.accent}66, ${gameColors.accent}00)`),
            ]}
          />
        )}
        <View style={styles.icon}>
          <GameRoleIconImage role={role} style={styles.icon} />
        </View>
      </Motion>
      <ThemedText variant="title" style={styles.name}>
        {role.name}
      </ThemedText>
      {now === 'night' ? (
        <OwnNight />
      ) : (
        <NightText>{now === 'dead' ? strings.day_dead_msg : role.description}</NightText>
      )}
      <TransparentPressable
        style={styles.info}
        onPress={() => dispatch(showRoleInGame(role))}
        accessibilityLabel={strings.night_own_role}
      >
        <Icon name="info-circle" size={20} color={look.muted} />
      </TransparentPressable>
    </>
  )
}

/** What the role itself says; those who have nothing of their own hunt with their pack or sleep. */
function OwnNight() {
  const {nightText: Words} = useRoleViews()
  const day = useQuery(KEY_DAY)
  const hunts = useQuery(selfHuntsWithPack)
  return Words ? (
    <NightText>
      <Words />
    </NightText>
  ) : hunts ? (
    <NightText>
      <Invitation invites={strings.night_pack_votes} />
    </NightText>
  ) : (
    <DefaultNightControlView day={day} />
  )
}

function Mishap({icon, title, msg}: {readonly icon: string; readonly title: string; readonly msg: string}) {
  const {gameColors} = useTheme()
  return (
    <>
      <Motion name="bob" duration={3200} repeat={Infinity}>
        <Icon name={icon} size={44} color={gameColors.accent} />
      </Motion>
      <ThemedText variant="title">{title}</ThemedText>
      <NightText>{msg}</NightText>
    </>
  )
}

const styles = StyleSheet.create({
  panel: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingVertical: 12,
    overflow: 'hidden',
  },
  short: {flexGrow: 0, flexShrink: 0},
  medal: {flexShrink: 1, minHeight: 36, height: 92, aspectRatio: 1, marginBottom: 4},
  largeMedal: {height: 124},
  smallMedal: {height: 60},
  /** Of the lantern. */
  light: {position: 'absolute', top: '-45%', right: '-45%', bottom: '-45%', left: '-45%'},
  icon: {width: '100%', height: '100%'},
  name: {marginTop: 2},
  info: {position: 'absolute', top: 2, right: 2, padding: 12},
})
