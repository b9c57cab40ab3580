// Without a graphics card, filling the canvas costs many times what the game itself does, and nobody is looking. The
// game runs and sends its draw calls as always; those that end on the canvas are dropped until a screenshot is taken.
import type { BrowserContext } from 'playwright-core';

declare const __paint: { wanted: boolean };

export async function paintOnlyForScreenshots(context: BrowserContext): Promise<void> {
  await context.addInitScript(dropCanvasDraws);
  context.on('page', (page) => {
    const screenshot = page.screenshot.bind(page);
    page.screenshot = async (options) => {
      await page.evaluate(paintTwoFrames);
      const picture = await screenshot(options);
      await page.evaluate(() => void (__paint.wanted = false));
      return picture;
    };
  });
}

/** Runs in the page. What is drawn into a texture is kept: later frames show it. */
function dropCanvasDraws(): void {
  type Call = (this: WebGLRenderingContext, ...values: unknown[]) => void;
  const paint = { wanted: false };
  Object.assign(globalThis, { __paint: paint });
  let onCanvas = true;
  const gl = WebGLRenderingContext.prototype as unknown as Record<string, Call>;
  const bindFramebuffer = gl.bindFramebuffer!;
  gl.bindFramebuffer = function (target, framebuffer) {
    onCanvas = !framebuffer;
    bindFramebuffer.call(this, target, framebuffer);
  };
  for (const name of ['clear', 'drawArrays', 'drawElements']) {
    const draw = gl[name]!;
    gl[name] = function (...values) {
      if (paint.wanted || !onCanvas) draw.apply(this, values);
    };
  }
}

async function paintTwoFrames(): Promise<void> {
  __paint.wanted = true;
  for (let frame = 0; frame < 2; frame++) await new Promise((drawn) => requestAnimationFrame(drawn));
}
