/** The running quest, beside the own clan in wide windows. */
export function ActiveQuestPane() {
  return null
}
