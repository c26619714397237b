/*
 * Checks that a stop issued right after a read keeps the mocked engine silent, and that splitting
 * a long text loses only whitespace.
 */
import { expect, test, vi } from 'vitest'
import { speech, splitText } from './speech'

const engine = vi.hoisted(() => ({ speak: vi.fn(async () => {}), stop: vi.fn(async () => {}) }))
vi.mock('@capacitor-community/text-to-speech', () => ({ TextToSpeech: engine }))

test('a stop while the speech plug-in still loads prevents the reading', async () => {
  const reading = speech.read('春耕开始了。')
  await speech.stop()
  await reading
  expect(engine.speak).not.toHaveBeenCalled()
  await speech.read('春耕开始了。')
  expect(engine.speak).toHaveBeenCalledTimes(1)
})

test('splits a long text into short portions without losing characters', () => {
  const text = `${'春耕开始了。'.repeat(60)}\n${'长'.repeat(450)}`
  const portions = splitText(text)
  expect(portions.join('').replace(/\s/g, '')).toBe(text.replace(/\s/g, ''))
  // The sentences merge into portions of 198 and 163 characters, the unpunctuated run into 200,
  // 200 and 50. Punctuation after a full portion may exceed 200.
  expect(Math.max(...portions.map((portion) => portion.length))).toBeLessThanOrEqual(205)
  expect(splitText(' \n ')).toEqual([])
})
