/*
 * Draws one open game as a card: name and host, how full it is, its roles, tags for what is
 * special about it, and buttons for details and joining. Joining from the card and from the
 * details dialog runs the same `join`, so both ways behave alike.
 */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {RoleMedals, Wrap} from '~/customgames/components/pieces'
import {MODAL_CUSTOM_GAME_DETAILS_MODAL} from '~/customgames/dialogIds'
import {joinCustomGame} from '~/customgames/openGames'
import type {CustomGameOverview} from '~/customgames/records'
import {MainButton} from '~/ui/buttons/MainButton'
import {Tag} from '~/ui/indicators/Tag'
import {Card} from '~/ui/layout/Card'
import {ThemedText} from '~/ui/Text'
import type {GlyphName} from '~assets/out/glyphs'

/** An open game in the list. */
export function GameView({game}: {readonly game: CustomGameOverview}) {
  const dispatch = useDispatch()
  // A missing name or host becomes an empty text, so the labels built from them below never read
  // "undefined".
  const {name = '', hostName = '', roles, playerCount, crazyGameMode: mode, gameIdAndServerUrl} = game
  const join = () => dispatch(joinCustomGame(game))
  // The dialog requires an address, so the `!` takes for granted that a listed game has one.
  const showDetails = () =>
    dispatch(
      showModal(MODAL_CUSTOM_GAME_DETAILS_MODAL, {
        gameIdAndServerUrl: gameIdAndServerUrl!,
        onJoin: join,
      }),
    )
  // Each role stands for one seat: 5 players and 16 roles show "5/16". The times get a tag only
  // when they are not the default ones. The buttons have the same titles on every card, so their
  // accessibility labels add the game's name to tell them apart.
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <View style={styles.fill}>
          <ThemedText variant="heading" numberOfLines={1}>
            {name}
          </ThemedText>
          <ThemedText variant="small" secondary numberOfLines={1}>
            {strings.formatString(strings.custom_games_hosted_by, hostName)}
          </ThemedText>
        </View>
        <Tag icon="users" text={`${playerCount}/${roles.length}`} />
      </View>
      <RoleMedals roles={roles} size={33} />
      <Wrap>
        {game.hasPassword && <Tag icon="lock" text={strings.common_password} />}
        {mode?.iconName && <Tag icon={mode.iconName as GlyphName} text={mode.name} />}
        {game.regularXp && <Tag icon="star" text={strings.custom_games_xp_short} />}
        {game.voiceEnabled && <Tag icon="microphone" text={strings.custom_games_voice} />}
        {!game.hasDefaultTimes() && <Tag icon="clock" text={game.getTimesString()} />}
      </Wrap>
      <View style={[styles.row, styles.bottom]}>
        <MainButton
          title={strings.custom_games_details}
          accessibilityLabel={strings.formatString(strings.custom_games_details_of, name)}
          noBorder
          onPress={showDetails}
        />
        <MainButton
          title={strings.common_join}
          accessibilityLabel={strings.formatString(strings.custom_games_join_name, name)}
          isAccent
          style={styles.fill}
          onPress={join}
        />
      </View>
    </Card>
  )
}

/**
 * `bottom` takes up the free height, which keeps the buttons at the lower edge of a card that is
 * stretched. `minWidth: 0` lets the column of texts shrink below the width of a long name, so the
 * name is cut and the player count keeps its place.
 */
const styles = StyleSheet.create({
  card: {flexGrow: 1, gap: 8},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  bottom: {marginTop: 'auto'},
  fill: {flex: 1, minWidth: 0},
})
