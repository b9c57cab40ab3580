// A short script of clicks and keys: "click 640,360; wait 500; key Escape".
import type { Page } from 'playwright-core';
import { walkTo } from './browser.ts';
import { illegibleLines, illegibleOn } from './legible.ts';
import { press, textsOn, waitForText } from './reading.ts';

export interface Step {
  what: string;
  rest: string;
}

/**
 * A semicolon ends a step wherever it stands, so typed words and `js` code can hold none. Empty
 * parts are dropped: `up;` is one step, and an empty script has none.
 */
export function parseScript(text: string): Step[] {
  return text
    .split(';')
    .map((part) => part.trim())
    .filter(Boolean)
    .map((part) => {
      // Only the first space parts the two: `press Play again` becomes `press` and `Play again`.
      const space = part.indexOf(' ');
      return space < 0
        ? { what: part, rest: '' }
        : { what: part.slice(0, space), rest: part.slice(space + 1) };
    });
}

/**
 * A number left out counts as 0: `5` gives 5,0, and no text at all gives 0,0.
 */
const point = (text: string | undefined): [number, number] => {
  const [x = 0, y = 0] = (text ?? '').split(',').map(Number);
  return [x, y];
};

/** Plays the steps one after the other, with a finger where the page has one. */
export async function play(page: Page, steps: Step[], touch = false): Promise<void> {
  for (const { what, rest } of steps) await playStep(page, what, rest.split(/\s+/), rest, touch);
}

async function playStep(
  page: Page,
  what: string,
  words: string[],
  rest: string,
  touch: boolean,
): Promise<void> {
  switch (what) {
    case 'click':
      // Goes out at once, while `press` first waits for the next frames and waits out a double
      // press.
      return touch ? page.touchscreen.tap(...point(rest)) : page.mouse.click(...point(rest));
    case 'press':
      return press(page, rest);
    case 'until':
      await waitForText(page, rest);
      return;
    case 'texts':
      return console.log((await textsOn(page)).join(' | '));
    case 'legible':
      return console.log(illegibleLines(await illegibleOn(page)).join('\n') || 'everything can be read');
    case 'type':
      return page.keyboard.type(rest);
    case 'down':
      // A bare `down` presses where the mouse already is.
      if (rest) await page.mouse.move(...point(rest));
      return page.mouse.down();
    case 'move':
      return page.mouse.move(...point(rest), { steps: 8 });
    case 'up':
      return page.mouse.up();
    case 'drag':
      // The words were split at spaces, so each point must be written without one: `1,2 3,4`.
      await page.mouse.move(...point(words[0]));
      await page.mouse.down();
      await page.mouse.move(...point(words[1]), { steps: 12 });
      return page.mouse.up();
    case 'key':
      return page.keyboard.press(rest);
    case 'hold':
      await page.keyboard.down(words[0] ?? '');
      // `hold d` without a number lasts 500 milliseconds.
      await page.waitForTimeout(Number(words[1] ?? 500));
      return page.keyboard.up(words[0] ?? '');
    case 'wait':
      return page.waitForTimeout(Number(rest));
    case 'shot':
      await page.screenshot({ path: rest });
      return;
    case 'walk':
      console.log(`ready: ${await walkTo(page, rest)}`);
      return;
    case 'js':
      console.log(await page.evaluate(rest));
      return;
    default:
      // Comes up only when the step's turn does: the ones before it have been played by then.
      throw new Error(`The script knows no "${what}".`);
  }
}
