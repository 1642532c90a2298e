/*
 * Offers the ways on from the rewards: doubling the experience, free coins, home and another game.
 * What is offered comes from store queries and from useAdOffers, and each press dispatches an
 * operation.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {GameOverButton} from '~/game/over/GameOverButton'
import {playAgainTitle} from '~/game/over/offers'
import {useAdOffers} from '~/game/over/useAdOffers'
import {doubleXpByAd, goHome, goToFreeCoins, playAgain} from '~/game/over/operations'
import {PendingDoubleXp} from '~/game/over/PendingDoubleXp'
import {showWaitingForHost} from '~/game/state/queries/after'
import {AutoHeroButton} from '~/play/hero/AutoHeroButton'

/** The buttons under the rewards. */
export function RewardButtons() {
  const dispatch = useDispatch()
  // Fed back into useAdOffers, so the offers can take the press into account. It lives in this
  // component and is lost when it unmounts.
  const [doubleXpPressed, setDoubleXpPressed] = useState(false)
  // A key of `strings`, not the text itself. Without one there is no button to play again, and
  // home becomes the main button with its title written out.
  const title = useQuery(playAgainTitle)
  // While this holds, the button to play again stays in place but is disabled, shows a clock and
  // is no longer the main one.
  const isWaiting = useQuery(showWaitingForHost)
  const {showDoubleXp: canDouble, showCoins} = useAdOffers(doubleXpPressed)
  const double = () => {
    setDoubleXpPressed(true)
    dispatch(doubleXpByAd())
  }
  return (
    <View style={styles.ways}>
      {canDouble && <GameOverButton icon={{name: 'gift'}} title={strings.rewards_double_xp} onPress={double} />}
      <PendingDoubleXp />
      {showCoins && (
        <GameOverButton
          icon={{name: 'smile-wink'}}
          title={strings.rewards_free_coins}
          onPress={() => dispatch(goToFreeCoins())}
        />
      )}
      <View style={styles.row}>
        <GameOverButton
          icon={{name: 'home'}}
          title={strings.common_home}
          iconOnly={!!title}
          isMain={!title}
          onPress={() => dispatch(goHome())}
        />
        {title && (
          <GameOverButton
            icon={{name: isWaiting ? 'clock' : 'play'}}
            title={strings[title]}
            isMain={!isWaiting}
            isWide
            disabled={isWaiting}
            onPress={() => dispatch(playAgain())}
          />
        )}
        <AutoHeroButton />
      </View>
    </View>
  )
}
const styles = StyleSheet.create({
  ways: {alignItems: 'center', gap: 8, paddingTop: 10},
  row: {flexDirection: 'row', justifyContent: 'center', gap: 10, width: '100%'},
})
