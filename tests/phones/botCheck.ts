/** Where no page runs, the token is read from the text of the world's bot check. Gives the message of that page. */
export async function messageOfBotCheck(address: string) {
  const page = await (await fetch(address)).text()
  const token = /token: (".*?")/.exec(page)?.[1]
  return token && `{"token": ${token}}`
}
