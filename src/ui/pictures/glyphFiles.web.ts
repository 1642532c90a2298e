import laterUrl from '~assets/out/later-glyphs.json?url'
import otherUrl from '~assets/out/other-glyphs.json?url'

/** As data: a script that was missing once is never requested again by Firefox. */
const fetchTable = (url: string) => async (): Promise<object> => {
  const response = await fetch(url)
  if (!response.ok) throw new Error(`${url}: ${response.status}`)
  return response.json()
}
export const glyphFiles = [laterUrl, otherUrl].map(fetchTable)
