/** Phones have no keys to go from one radio button to the next. */
export {}
