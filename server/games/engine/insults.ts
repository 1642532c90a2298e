/** What is censored in games, and gets players banned. */
const INSULTS = /\b(idiot|moron|stupid|loser)s?\b/gi

export const isInsult = (message: string) => message.search(INSULTS) >= 0
/** A message as chats carry it: censored, with what was written beside it. */
export function spoken(message: string) {
  const msg = message.replace(INSULTS, insult => '*'.repeat(insult.length))
  return msg === message ? {msg} : {msg, uncensoredMsg: message}
}
