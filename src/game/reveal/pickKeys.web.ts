/** Every key that is pressed on the page, as the browser names it. */
export function listenToKeys(press: (key: string) => void) {
  const pressed = ({key}: KeyboardEvent) => press(key)
  document.addEventListener('keydown', pressed)
  return () => document.removeEventListener('keydown', pressed)
}
