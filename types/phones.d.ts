/** Made by `npm run assets -- --phones`, when a bundle is built. */
declare module '~assets/out/phones/pictures' {
  export const shipped: Readonly<Record<string, number>>
}
declare module '~assets/out/phones/animations' {
  export const animationFiles: Readonly<Record<string, import('lottie-react-native').AnimationObject>>
}
declare module '~assets/out/phones/sounds' {
  export const soundFiles: Readonly<Record<string, number>>
}
