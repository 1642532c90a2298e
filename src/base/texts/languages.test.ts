/*
 * Checks the translations against the English keys and placeholders, then how a language is
 * chosen, loaded and replaced. The chosen language is state shared through `strings`, so the tests
 * that change it depend on the reset after each one.
 */
import {afterEach, expect, test, vi} from 'vitest'
import {english} from '~/texts/english'
import {languages} from '~/base/texts/languages'
import {LanguageUtils, strings} from '~/base/texts/strings'
import {faultsOf, readTexts, translations} from '../../../scripts/texts/tables.ts'

// Without this, a test that ends in German would leave its texts to the next.
afterEach(() => LanguageUtils.init('en'))

test.each(translations)('the texts of "%s" fit the English ones', language => {
  expect(faultsOf(language, readTexts(language))).toEqual([])
})

test.each(translations)('no two buttons of home have the same name in "%s"', language => {
  const names = Object.entries(readTexts(language)).flatMap(([key, text]) => (key.startsWith('home_') ? [text] : []))
  // Keeps each name whose first place is not its own: of ['A', 'B', 'A'] the last 'A' remains, and
  // a failure shows it.
  expect(names.filter((name, at) => names.indexOf(name) !== at)).toEqual([])
})

// The last column is part of the expected fault, or empty where the text is right.
test.each([
  ['ru', 'currency_gems', '{0|# самоцвет|few:# самоцвета|# самоцветов}', ''],
  ['ru', 'currency_gems', '{0|# самоцвет|# самоцветов}', 'lacks a form'],
  ['ru', 'currency_gems', '{0|# самоцвет|two:# самоцвета|# самоцветов}', 'has the form "two"'],
  ['ja', 'currency_gems', 'ジェム{0}個', ''],
  ['de', 'currency_gems', 'Edelsteine', 'must have the same {…}'],
  ['de', 'currency_gems', '{0} Edelsteine}', 'has a { or }'],
  ['de', 'common_cancel', ' ', 'is empty'],
  ['de', 'no_such_key', 'Abbrechen', 'is no English key'],
])('in %s, %s: "%s" %s', (language, key, text, fault) => {
  // Every string contains the empty one, so for a right text only the count below decides.
  expect(faultsOf(language, {[key]: text}).join()).toContain(fault)
  expect(faultsOf(language, {[key]: text})).toHaveLength(fault ? 1 : 0)
})

test('the language chosen last is the one that stays; one that does not arrive changes nothing', async () => {
  // Both start at once, so French may arrive after English and must still not replace it.
  await Promise.all([LanguageUtils.downloadAndSetLanguage('fr'), LanguageUtils.downloadAndSetLanguage('en')])
  expect(strings.common_cancel).toBe(english.common_cancel)
  // A table of one key: `common_save` below has to come from English.
  vi.spyOn(languages.de!, 'load').mockResolvedValueOnce({default: {common_cancel: 'Abbrechen'}})
  await LanguageUtils.init('de')
  expect([strings.common_cancel, strings.getString('common_cancel', 'en')]).toEqual(['Abbrechen', 'Cancel'])
  expect(strings.common_save).toBe(english.common_save)

  // Rejects until restored, for both calls: `downloadAndSetLanguage` passes the error on, while
  // `init` swallows it.
  const lost = vi.spyOn(languages.es!, 'load').mockRejectedValue(new Error('offline'))
  await expect(LanguageUtils.downloadAndSetLanguage('es')).rejects.toThrow('offline')
  await LanguageUtils.init('es')
  lost.mockRestore()
  expect(strings.getLanguage()).toBe('de')
})

test('a variant without texts of its own spells those below it, but not the names put into them', async () => {
  // `srCyrl` has no `load`: it takes the texts of `sr` and spells them with `inCyrillic`. The name
  // is put in afterwards and keeps its Latin letters.
  await LanguageUtils.downloadAndSetLanguage('srCyrl')
  expect(strings.formatString(strings.gate_ready_player, 'Maren')).toBe('Играј као Maren')
})

// Case and the kind of dash do not matter, an unknown region falls back to its language, and an
// unknown language to English.
test.each([
  ['de', 'de'],
  ['de-at', 'de-at'],
  ['es_419', 'es_419'],
  ['pt-PT', 'pt'],
  ['PT_br', 'pt-BR'],
  ['eo', 'en'],
  ['', 'en'],
])('who asks for "%s" gets "%s"', async (asked, code) => {
  await LanguageUtils.init(asked)
  expect(strings.getLanguage()).toBe(code)
})
