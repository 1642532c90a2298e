/** For the measures, which run the game's events in Node without React Native. */
export const hideKeyboard = () => {}
