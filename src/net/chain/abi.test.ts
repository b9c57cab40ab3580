/*
 * Checks the ABI writers against selectors known from the token standard, a layout counted by
 * hand, and input that must throw.
 */
import { describe, expect, test } from 'vitest';
import { addressWord, bytesTail, callData, numberWord, selectorOf } from './abi.ts';

describe('writing calls', () => {
  test('selectors and words are those of the standard', () => {
    expect(selectorOf('approve(address,uint256)')).toBe('0x095ea7b3');
    expect(selectorOf('balanceOf(address)')).toBe('0x70a08231');
    // Thirty digits are more than a JavaScript number holds exactly, so a detour through one would
    // show.
    const amount = '123456789012345678901234567890';
    expect(BigInt(`0x${numberWord(amount)}`)).toBe(BigInt(amount));
    // A signature of 65 bytes: its offset behind two words, its length, and three words of data.
    const data = callData('0x095ea7b3', [numberWord(1)], `0x${'ee'.repeat(65)}`);
    // Skips "0x" with the selector's eight digits, then the first word. The offset is 64 because
    // two words of 32 bytes precede the tail.
    expect(data.slice(10 + 64, 10 + 192)).toBe(numberWord(64) + numberWord(65));
    expect(data).toHaveLength(10 + 64 * 6);
  });

  test.each<[string, () => string]>([
    ['a short address', () => addressWord('0xabcd')],
    ['an amount with a point', () => numberWord('1.5')],
    ['a negative number', () => numberWord(-1)],
    ['a number beyond a word', () => numberWord(1n << 256n)],
    ['half a byte', () => bytesTail('0xabc')],
  ])('%s is refused', (_what, write) => expect(write).toThrow());
});
