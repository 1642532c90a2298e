/** A navigator that only keeps its list of screens. */
import {NavigationService} from '~/base/navigation'
import type {Routes, Screen} from '~/base/routes'

/**
 * The last name is the screen in front: `openScreens('HOME', 'SHOP')` starts at index 1, with the
 * key `SHOP-at-1`. `routes` and `names` read the state at each call, so they follow a `resetRoot`.
 */
export function openScreens(...screens: Screen['name'][]) {
  let state: Routes = {index: screens.length - 1, routes: screens.map((name, i) => ({key: `${name}-at-${i}`, name}))}
  const navigator = {
    getRootState: () => state,
    resetRoot: (next: Routes) => {
      state = next
    },
  }
  NavigationService.setTopLevelNavigator(navigator)
  return {navigator, routes: () => state.routes, names: () => state.routes.map(({name}) => name)}
}
