import {useEffect, useEffectEvent, useState, type ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import {Motion} from '~/ui/animation/Motion'
import type {MotionName} from '~/ui/animation/motions'

interface PassingProps {
  /** How long it is there, in ms, from its first sight until it begins to leave. */
  readonly stays: number
  /** How long its coming and its going take. */
  readonly takes?: number
  readonly comes?: MotionName
  readonly goes?: MotionName
  readonly onGone?: () => void
  readonly style?: StyleProp<ViewStyle>
  readonly testID?: string
  readonly children: ReactNode
}
/** Something that a seat shows once and takes away again. A new `key` shows it anew. */
export function Passing({stays, takes = 300, comes = 'fadeIn', goes = 'fadeOut', onGone, ...rest}: PassingProps) {
  const [step, setStep] = useState<'there' | 'leaving' | 'gone'>('there')
  const end = useEffectEvent(() => {
    setStep('gone')
    onGone?.()
  })
  useEffect(() => {
    const timers = [setTimeout(() => setStep('leaving'), stays), setTimeout(end, stays + takes)]
    return () => timers.forEach(clearTimeout)
  }, [stays, takes])
  return step !== 'gone' && <Motion {...rest} name={step === 'there' ? comes : goes} duration={takes} />
}
