/*
 * Checks how counts, numbers, times and sentences come out in different languages. Some calls are
 * given a language; the others use the one chosen in `strings`, which is English unless a test
 * changes it.
 */
import {expect, test, vi} from 'vitest'
import {DAY, HOUR, MINUTE} from '~/base/durations'
import {inCyrillic} from '~/base/texts/cyrillic'
import {
  chatTimeText,
  dateAndTimeText,
  dateText,
  decimalText,
  numberText,
  percentText,
  sentences,
  timeAgo,
  timeOfDayText,
} from '~/base/texts/formats'
import {BORROWED_FORMATS, plural} from '~/base/texts/plural'
import {LanguageUtils, strings} from '~/base/texts/strings'

// A count given as a string is written unchanged but still picks the form: '+1' is singular.
test.each([
  [1, '1 gem'],
  [0, '0 gems'],
  [1201, '1,201 gems'],
  ['+1', '+1 gem'],
  ['1.000', '1.000 gems'],
])('%s is counted as "%s"', (count, text) => {
  expect(strings.formatString(strings.currency_gems, count)).toBe(text)
})

test('each language has its own forms, and one that a text lacks falls back to the last', () => {
  // The first form is for one and the last for all the rest; those between name their plural
  // category, and `#` is the number. In Arabic 103 is "few" like 3, while 11 is "many", which is
  // lacking here.
  const forms = ['single', 'two:pair', 'few:# few', '# more']
  expect([1, 2, 3, 11, 103].map(count => plural(count, forms, 'ar'))).toEqual([
    'single',
    'pair',
    '3 few',
    '11 more',
    '103 few',
  ])
  // French counts 0 as singular.
  expect(['fr', 'es_419', 'srCyrl'].map(language => plural(0, forms, language))).toEqual(['single', '0 more', '0 more'])
})

test('numbers are written as the language does, and still count', () => {
  // 1201 ends in 1 but not in 11, so Russian uses the singular. `\s` also matches the space that
  // does not break between the thousands.
  expect(plural(1201, ['# самоцвет', 'few:# самоцвета', '# самоцветов'], 'ru')).toMatch(/^1\s201 самоцвет$/)
  // Numbers are grouped and rounded to one decimal; a string such as a year is left alone.
  expect(strings.formatString('{0} of {1}, {2}', 1500, 22.51, '2026')).toBe('1,500 of 22.5, 2026')
})

// Each entry arrives as two arguments, which `tags` gathers again. The 27th cannot be a month, so
// a swapped order would show.
test.each(Object.entries(BORROWED_FORMATS))('"%s" writes numbers and dates like "%s"', (...tags) => {
  const [own, borrowed] = tags.map(tag => [
    (1240).toLocaleString(tag),
    (12400.5).toLocaleString(tag),
    new Date(2026, 11, 27).toLocaleDateString(tag),
  ])
  expect(borrowed).toEqual(own)
})

test('on an Egyptian device all figures are written alike', async () => {
  // `dateLocale` keeps the first device locale it sees, so no earlier test here may write a date.
  // The inner call runs before the value is queued and gets the real options.
  vi.spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions').mockReturnValueOnce({
    ...new Intl.DateTimeFormat().resolvedOptions(),
    locale: 'ar-EG',
  })
  await LanguageUtils.init('ar')
  const texts = [dateText(new Date(2026, 2, 5)), decimalText(0.25), percentText(0.54), numberText(1200)]
  // Back to English before the check, so that a failure does not leave Arabic behind.
  await LanguageUtils.init('en')
  // Only digits of any script remain, so 5 March 2026 gives "532026" and Arabic figures would not
  // match.
  expect(texts.map(text => text.replace(/[^\p{N}]/gu, ''))).toEqual(['532026', '025', '54', '1200'])
})

test.each([undefined, '', 'soon', NaN])('no text for the time %j', time => {
  expect([dateText, dateAndTimeText, timeOfDayText, chatTimeText, timeAgo].map(write => write(time))).toEqual(
    Array(5).fill(''),
  )
})

test('a time is told in its largest whole unit', () => {
  const now = Date.now()
  // A time still to come fits no unit and is "just now". The rest is rounded down: 15 days are two
  // weeks, being short of the 30 for a month.
  expect([-HOUR, MINUTE, DAY - 1, 15 * DAY, 400 * DAY, NaN].map(age => timeAgo(now - age, now))).toEqual([
    'just now',
    '1 minute ago',
    '23 hours ago',
    '2 weeks ago',
    '1 year ago',
    '',
  ])
})

test('sentences stand apart, except after punctuation that brings its own space; a title is closed', () => {
  // "Arsonist" gets a full stop because a sentence follows; the last text is left as it is.
  expect(sentences('Killed by: Arsonist', 'It was 5 Robin.')).toBe('Killed by: Arsonist. It was 5 Robin.')
  expect(sentences('It costs 5 gold.', undefined, 'Buy it?')).toBe('It costs 5 gold. Buy it?')
  expect(sentences('5ゴールドです。', '買いますか？')).toBe('5ゴールドです。買いますか？')
})

test('Serbian is spelt in Cyrillic letters, but for names and what belongs to the places', () => {
  // "lj", "nj" and "dž" each become one letter, while the label `few:` must stay Latin for
  // `plural` to know it.
  expect(inCyrillic('Ljubav i njuška: {0|# džep|few:# džepa|# džepova}. Nadživi Google i 5 XP!')).toBe(
    'Љубав и њушка: {0|# џеп|few:# џепа|# џепова}. Надживи Google и 5 XP!',
  )
  // An "h" alone is the unit for hours and becomes "ч"; the one in "hajde" is a mere letter, "х".
  expect(inCyrillic('Još {0} h {1} min, hajde!')).toBe('Још {0} ч {1} мин, хајде!')
})
