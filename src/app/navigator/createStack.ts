import {createNativeStackNavigator} from '@react-navigation/native-stack'

/** Phones move between the screens of a stack as their system does. */
export const createStack = createNativeStackNavigator
