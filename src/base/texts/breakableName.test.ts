/*
 * Checks, language by language, where long names may break. `breakableName` takes its language
 * from `strings` rather than from an argument, so `hyphenated` sets the mocked language before
 * each call. It then turns the invisible soft hyphens into bars, which makes a failed expectation
 * readable.
 */
import {expect, it, vi} from 'vitest'
import type {LanguageCode} from '~/base/texts/languages'
import {strings} from '~/base/texts/strings'
import {breakableName} from '~/base/texts/breakableName'

it('lets long names break where a reader would', () => {
  const language = vi.spyOn(strings, 'getLanguage')
  const hyphenated = (code: LanguageCode, name: string) => {
    language.mockReturnValue(code)
    return breakableName(name).replaceAll('\u00ad', '|')
  }
  expect(hyphenated('en', 'Shapeshifter')).toBe('Shape|shifter')
  expect(hyphenated('en', 'Headhunter')).toBe('Head|hunter')
  expect(hyphenated('de', 'Gestaltwandler')).toBe('Gestalt|wandler')
  expect(hyphenated('da', 'Landsbybo')).toBe('Landsby|bo')
  expect(hyphenated('da', 'Præsident')).toBe('Præ|si|dent')
  // "Те" ends after two letters, fewer than `SHORTEST_PART`, so the first break waits until
  // "Тело"; "хр" stays together as the start of a syllable.
  expect(hyphenated('ru', 'Телохранитель')).toBe('Тело|хра|ни|тель')
  expect(hyphenated('ru', 'Волк-провидец')).toBe('Волк-про|ви|дец')
  expect(hyphenated('sq', 'Ujkonjeri')).toBe('Ujko|njeri')
  expect(hyphenated('uk', 'Підривник')).toBe('Підрив|ник')
  expect(hyphenated('pl', 'Przyjaciel')).toBe('Przy|ja|ciel')
  expect(hyphenated('az', 'Cilddəyişən')).toBe('Cild|də|yi|şən')
  // The joint before "handelaar" comes first. Of the two halves only that one has eight letters or
  // more, so "Pompoen" stays whole.
  expect(hyphenated('nl', 'Pompoenhandelaar')).toBe('Pompoen|han|de|laar')
  // The syllables give "Cer|ral|leiro"; the last replacement then moves each break in front of the
  // double letter.
  expect(hyphenated('gl', 'Cerralleiro')).toBe('Ce|rra|lleiro')
  expect(hyphenated('nl_BE', 'Weerwolf')).toBe('Weer|wolf')
  expect(hyphenated('el', 'Λυκάνθρωπος')).toBe('Λυκάν|θρω|πος')
  expect(hyphenated('el', 'Καρυοθραύστης')).toBe('Καρυο|θραύ|στης')
  expect(hyphenated('it', 'Veggente')).toBe('Veg|gente')
  expect(hyphenated('lt', 'Žvėrių medžiotojas')).toBe('Žvėrių medžio|to|jas')
  expect(hyphenated('ka', 'შურისმაძიებელი')).toBe('შურის|მა|ძიე|ბელი')
  // Seven Georgian letters are enough to be split, where other scripts need eight.
  expect(hyphenated('ka', 'სოფლელი')).toBe('სოფ|ლელი')
  // With a space in the name a word needs ten letters, and "vlkodlak" has eight.
  expect(hyphenated('cs', 'Mladý vlkodlak')).toBe('Mladý vlkodlak')
  expect(hyphenated('it', 'Lupo alfa')).toBe('Lupo alfa')
})
