/*
 * Resumes the hero search when the query for automatic searching says so, and shows a bobbing
 * button that opens the hero dialog. The search runs from an effect, so it needs no tap; the
 * button just gives access to it.
 */
import {useEffect} from 'react'
import {StyleSheet} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {autoSearchNewHeroGameAtEndOfGame} from '~/game/state/queries/ownPlayer'
import {MODAL_HERO_GAME} from '~/play/dialogIds'
import {searchAsLastTime} from '~/play/hero/operations'
import {Motion} from '~/ui/animation/Motion'
import {Card} from '~/ui/layout/Card'
import {Picture} from '~/ui/pictures/Picture'

/** After a hero's game, the search for the next seat starts by itself. */
export function AutoHeroButton() {
  const dispatch = useDispatch()
  const autoSearch = useQuery(autoSearchNewHeroGameAtEndOfGame)
  // Runs on mount and again when `autoSearch` changes, not on other renders, so a redraw does not
  // start another search. It has to stay above the early return, as hooks must run in the same
  // order.
  useEffect(() => {
    if (autoSearch) void dispatch(searchAsLastTime())
  }, [dispatch, autoSearch])
  if (!autoSearch) return null
  return (
    <Card
      flush
      style={styles.button}
      accessibilityLabel={strings.join_hero_game_title}
      onPress={() => dispatch(showModal(MODAL_HERO_GAME))}
    >
      <Motion name="bob" repeat={Infinity}>
        <Picture name="icon_hero" size={28} />
      </Motion>
    </Card>
  )
}

const styles = StyleSheet.create({
  button: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
})
