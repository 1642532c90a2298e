/*
 * Draws the browser's stack of screens as pages laid over one another. The router's state gives
 * the routes; the stack works out which of them are covered, and each page hides or shows itself
 * accordingly. Covered pages stay mounted, so they keep their state until the player comes back.
 */
import {createNavigatorFactory, StackRouter, useNavigationBuilder} from '@react-navigation/native'
import {useEffect, useRef, useState} from 'react'
import {enterPage} from '~/app/navigator/pageFocus.web'
import {device} from '~/platform/current'

const RISE = [
  {opacity: 0, transform: 'translateY(24px)'},
  {opacity: 1, transform: 'none'},
]

interface Options {
  readonly presentation?: string
}
interface Props {
  readonly children: React.ReactNode
  readonly initialRouteName?: string
}

/** A covered screen is not seen, but for one behind a screen that can be seen through. */
function Stack(props: Props) {
  const {state, descriptors, NavigationContent} = useNavigationBuilder(StackRouter, props)
  // The topmost page that cannot be seen through; those below it are covered. With home, settings
  // and an alert as transparent modal this is 1: home is hidden, settings and the alert are shown.
  const lowest = state.routes.findLastIndex(
    ({key}) => (descriptors[key]!.options as Options).presentation !== 'transparentModal',
  )
  return (
    <NavigationContent>
      {state.routes.map(({key, name}, index) => (
        <Page key={key} screen={name} rises={index > 0} covered={index < lowest}>
          {descriptors[key]!.render()}
        </Page>
      ))}
    </NavigationContent>
  )
}

interface PageProps {
  readonly screen: string
  readonly rises: boolean
  readonly covered: boolean
  readonly children: React.ReactNode
}
function Page({screen, rises, covered, children}: PageProps) {
  const page = useRef<HTMLDivElement>(null)
  // Keeps the value of the first render, so that a page rises once at most, when it is mounted.
  const [risesAtFirst] = useState(rises)
  useEffect(() => {
    if (risesAtFirst && !device.reducedMotion) page.current!.animate?.(RISE, {duration: 180, easing: 'ease-out'})
  }, [risesAtFirst])
  // The function that `enterPage` returns is the effect's cleanup: it runs when the page is
  // covered or removed.
  useEffect(() => (covered ? undefined : enterPage(page.current!, screen)), [covered, screen])
  return (
    <div
      ref={page}
      role={covered ? undefined : 'main'}
      style={{position: 'absolute', inset: 0, display: covered ? 'none' : 'flex', flexDirection: 'column'}}
    >
      {children}
    </div>
  )
}
export const createStack = createNavigatorFactory(Stack) as unknown as typeof import('./createStack').createStack
