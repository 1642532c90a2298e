import {createNavigatorFactory, StackRouter, useNavigationBuilder} from '@react-navigation/native'
import {Activity, useEffect, useRef} from 'react'
import {device} from '~/platform/current'

const RISE = [{opacity: 0, transform: 'translateY(24px)'}, {opacity: 1, transform: 'none'}]

/** A covered screen stands still, unless its option `keepsRunning` says that its timers must go on. */
function Stack({children}: {children: React.ReactNode}) {
  const {state, descriptors, NavigationContent} = useNavigationBuilder(StackRouter, {children})
  return (
    <NavigationContent>
      {state.routes.map((route, index) => {
        const {options, render} = descriptors[route.key]!, covered = index !== state.index
        const screen = <Page key={route.key} rises={index > 0} covered={covered}>{render()}</Page>
        return (options as {keepsRunning?: boolean}).keepsRunning ? screen : <Activity key={route.key} mode={covered ? 'hidden' : 'visible'}>{screen}</Activity>
      })}
    </NavigationContent>
  )
}

function Page({rises, covered, children}: {rises: boolean; covered: boolean; children: React.ReactNode}) {
  const page = useRef<HTMLDivElement>(null)
  const isNew = useRef(true)
  useEffect(() => {
    if (rises && isNew.current && !device.reducedMotion) page.current!.animate?.(RISE, {duration: 180, easing: 'ease-out'})
    isNew.current = false
  }, [rises])
  return <div ref={page} style={{position: 'absolute', inset: 0, display: covered ? 'none' : 'flex', flexDirection: 'column'}}>{children}</div>
}
export const createStack = createNavigatorFactory(Stack) as unknown as typeof import('./createStack').createStack
