import {createNavigatorFactory, TabRouter, useNavigationBuilder} from '@react-navigation/native'
import {Activity} from 'react'
import {View} from 'react-native'

/** The root: it shows one of its stacks. Those that were shown before wait beneath it; one that was left is gone. */
function Stacks({children}: {children: React.ReactNode}) {
  const {state, descriptors, NavigationContent} = useNavigationBuilder(TabRouter, {children, backBehavior: 'history'})
  const waiting = new Set(state.history.map(entry => ('key' in entry ? entry.key : '')))
  return (
    <NavigationContent>
      {state.routes.map(
        (route, index) =>
          (index === state.index || waiting.has(route.key)) && (
            <Activity key={route.key} mode={index === state.index ? 'visible' : 'hidden'}>
              <View style={{flex: 1}}>{descriptors[route.key]!.render()}</View>
            </Activity>
          ),
      )}
    </NavigationContent>
  )
}
export const createStacks = createNavigatorFactory(Stacks)
