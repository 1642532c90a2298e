/*
 * Loops a slow zoom on its children inside a fixed frame that takes no touches.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {Motion} from '~/ui/animation/Motion'

/**
 * Ends at the scale it began with, so the endless repeat shows no jump.
 */
const DRIFT = [{scale: 1}, {scale: 1.14}, {scale: 1}]

/** Brings a still picture to life: the view slowly draws near and back. */
export const Drifting = ({
  isPlaying,
  style,
  children,
}: {
  isPlaying?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}) => (
  <View style={[styles.frame, style]}>
    <Motion name={isPlaying ? DRIFT : undefined} duration={14_000} repeat={Infinity} style={StyleSheet.absoluteFill}>
      {children}
    </Motion>
  </View>
)

/**
 * Clips the children, which grow to 1.14 times the frame.
 */
const styles = StyleSheet.create({frame: {overflow: 'hidden', pointerEvents: 'none'}})
