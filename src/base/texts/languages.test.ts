import {afterEach, expect, test, vi} from 'vitest'
import {english} from '~/texts/english'
import {languages, type LanguageCode} from '~/base/texts/languages'
import {LanguageUtils, strings} from '~/base/texts/strings'

afterEach(() => LanguageUtils.init('en'))
const places = (text: string) => [...new Set(text.match(/\{\d+(?=[|}])/g))].toSorted()

test.each(Object.keys(languages) as LanguageCode[])(
  'the texts of "%s" have the places of the English ones',
  async code => {
    const table = (await languages[code]!.load()) as Readonly<Record<string, string>>
    const wrong = Object.entries(table).filter(
      ([key, text]) => !text.trim() || `${places(text)}` !== `${places(english[key as keyof typeof english])}`,
    )
    expect(wrong).toEqual([])
  },
)

test.each(Object.keys(languages).filter(code => code !== 'en') as LanguageCode[])('"%s" lacks no text', async code => {
  const table = await languages[code]!.load()
  expect(Object.keys(english).filter(key => !(key in table))).toEqual([])
})

test('the language chosen last is the one that stays; one that does not arrive changes nothing', async () => {
  await Promise.all([LanguageUtils.downloadAndSetLanguage('fr'), LanguageUtils.downloadAndSetLanguage('en')])
  expect(strings.common_cancel).toBe(english.common_cancel)
  vi.spyOn(languages.de!, 'load').mockResolvedValueOnce({common_cancel: 'Abbrechen'})
  await LanguageUtils.init('de')
  expect([strings.common_cancel, strings.getString('common_cancel', 'en')]).toEqual(['Abbrechen', 'Cancel'])
  expect(strings.common_save).toBe(english.common_save)

  const lost = vi.spyOn(languages.es!, 'load').mockRejectedValue(new Error('offline'))
  await expect(LanguageUtils.downloadAndSetLanguage('es')).rejects.toThrow('offline')
  await LanguageUtils.init('es')
  lost.mockRestore()
  expect(strings.getLanguage()).toBe('de')
})

test.each([
  ['de', 'de'],
  ['de-at', 'de'],
  ['es_419', 'es'],
  ['pt', 'pt-BR'],
  ['PT_br', 'pt-BR'],
  ['ja', 'en'],
  ['', 'en'],
])('who asks for "%s" gets "%s"', async (asked, code) => {
  await LanguageUtils.init(asked)
  expect(strings.getLanguage()).toBe(code)
})
