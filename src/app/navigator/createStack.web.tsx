import {createNavigatorFactory, StackRouter, useNavigationBuilder} from '@react-navigation/native'
import {Activity, useEffect, useRef} from 'react'
import {enterPage} from '~/app/navigator/pageFocus.web'
import {device} from '~/platform/current'
import {ThemeContext, useTheme} from '~/ui/theme'

const RISE = [
  {opacity: 0, transform: 'translateY(24px)'},
  {opacity: 1, transform: 'none'},
]

/** React Navigation's own options, and one for screens whose timers must go on while they are covered. */
interface Options {
  readonly keepsRunning?: boolean
  readonly presentation?: string
}

/** A covered screen stands still and is not seen, but for one behind a screen that can be seen through. */
function Stack({children}: {children: React.ReactNode}) {
  const {state, descriptors, NavigationContent} = useNavigationBuilder(StackRouter, {children})
  const optionsOf = ({key}: {readonly key: string}) => descriptors[key]!.options as Options
  const lowest = state.routes.findLastIndex(
    (route, index) => index <= state.index && optionsOf(route).presentation !== 'transparentModal',
  )
  return (
    <NavigationContent>
      {state.routes.map((route, index) => {
        const {render} = descriptors[route.key]!
        const covered = index < lowest || index > state.index
        const screen = (
          <Page key={route.key} screen={route.name} rises={index > 0} covered={covered}>
            {render()}
          </Page>
        )
        return optionsOf(route).keepsRunning ? (
          screen
        ) : (
          <Activity key={route.key} mode={covered ? 'hidden' : 'visible'}>
            {screen}
          </Activity>
        )
      })}
    </NavigationContent>
  )
}

/** The theme is handed on here because a change of it does not reach all of a covered screen. */
interface PageProps {
  readonly screen: string
  readonly rises: boolean
  readonly covered: boolean
  readonly children: React.ReactNode
}
function Page({screen, rises, covered, children}: PageProps) {
  const page = useRef<HTMLDivElement>(null)
  const theme = useTheme()
  const isNew = useRef(true)
  useEffect(() => {
    if (rises && isNew.current && !device.reducedMotion)
      page.current!.animate?.(RISE, {duration: 180, easing: 'ease-out'})
    isNew.current = false
  }, [rises])
  useEffect(() => (covered ? undefined : enterPage(page.current!, screen)), [covered, screen])
  return (
    <div
      ref={page}
      role={covered ? undefined : 'main'}
      style={{position: 'absolute', inset: 0, display: covered ? 'none' : 'flex', flexDirection: 'column'}}
    >
      <ThemeContext value={theme}>{children}</ThemeContext>
    </div>
  )
}
export const createStack = createNavigatorFactory(Stack) as unknown as typeof import('./createStack').createStack
