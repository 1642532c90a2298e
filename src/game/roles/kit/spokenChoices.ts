/** Who confirms a choice to a screen reader: a text of the night panel, or the ability itself while there is none. */
let textsOnScreen = 0

export const choicesAreSpoken = () => textsOnScreen > 0

/** For a text that tells the choice aloud. Returns what to run when it goes. */
export function speakChoices() {
  textsOnScreen++
  return () => {
    textsOnScreen--
  }
}
