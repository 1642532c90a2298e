/** Only browsers keep an app from reading its own pictures. */
export const hidesPictures = () => false
