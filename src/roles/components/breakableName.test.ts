/*
 * Checks where `breakableName` puts soft hyphens, made visible as `|`: at an English joint,
 * between Russian syllables, and not in words that are short enough.
 */
import {expect, it} from 'vitest'
import {breakableName} from '~/roles/components/breakableName'

const hyphenated = (name: string) => breakableName(name).replaceAll('\u00ad', '|')

it('lets long names break where a reader would', () => {
  expect(hyphenated('Shapeshifter')).toBe('Shape|shifter')
  expect(hyphenated('Телохранитель')).toBe('Те|ло|хра|ни|тель')
  expect(hyphenated('Чернокнижник')).toBe('Чер|но|книж|ник')
  expect(hyphenated('Волк-провидец')).toBe('Волк-про|ви|дец')
  expect(hyphenated('Ночной сторож')).toBe('Ночной сторож')
})
