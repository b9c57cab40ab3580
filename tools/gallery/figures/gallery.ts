// The figures of the game, played and scrubbed. Everything chosen stands in the page's address, so that a view can
// be kept, sent to somebody and photographed.
import Phaser from 'phaser';
import { registerArmatureFactory, type Armature } from '../../../src/ombrel/skeleton/armature.ts';
import { IDLE_ANIMATION } from '../../../src/ombrel/clips.ts';
import { skeletonRegistry } from '../../../src/ombrel/skeleton/registry.ts';
import { FAMILIES, MIXER_CHOICES, RARITIES, spawn, THEMES, type Choices } from './subjects.ts';

const STAGE = { w: 1280, h: 720 };
/** Figures stand here; the height of the field's figures at its own scale is a unit. */
const GROUND_Y = 560;

const form = document.querySelector<HTMLFormElement>('#controls')!;
/**
 * The address is spread last and so wins over the defaults: ?scale=2 replaces the 4 and leaves the
 * rest. Values are text throughout, and "" counts as not set.
 */
const choices: Record<string, string> = {
  family: 'watch',
  name: 'brisket',
  clip: IDLE_ANIMATION,
  view: 'one',
  scale: '4',
  ...Object.fromEntries(new URLSearchParams(location.search)),
};

type Extras = Phaser.GameObjects.GameObject[] | void;

/** The ways in which scenes draw a figure, side by side: each must show the same creature. */
const DRAWN: readonly ((scene: Phaser.Scene, figure: Armature) => Extras)[] = [
  () => {},
  (_scene, figure) => void figure.setScale(-figure.scaleX, figure.scaleY),
  (_scene, figure) => void (figure.flash = 0.7),
  (_scene, figure) => void (figure.shade = 0.3),
  (_scene, figure) => void figure.setAlpha(0.5),
  (scene, figure) => {
    const { x, y } = figure;
    // A container places its children relative to itself, so the figure moves to the origin and
    // the container takes over its old place. Otherwise the position would count twice.
    figure.setPosition(0, 0);
    return [scene.add.container(x, y, [figure]).setRotation(0.3).setScale(0.8)];
  },
  (_scene, figure) => void figure.enableFilters().filters?.external.addGlow(0xffe9a8, 6),
  (scene, figure) => {
    // The picture is centred 80 pixels above the foot and 190 high, so its top is at y - 175.
    // Drawn at 175 inside it, the foot comes out just where it stood.
    const picture = scene.add.renderTexture(figure.x, figure.y - 80, 150, 190).fill(0x3b2a1a);
    figure.setPosition(75, 175).setVisible(true);
    picture.draw(figure).render();
    // Hidden only after render(), which carries out the drawing; left visible, the figure itself
    // would stand on the stage beside its picture.
    figure.setVisible(false);
    return [picture];
  },
];

class Gallery extends Phaser.Scene {
  private figures: Armature[] = [];
  /** Frames, containers and pictures around the figures. */
  private extras: Phaser.GameObjects.GameObject[] = [];
  /**
   * The number of the latest call to `show`. Figures arrive asynchronously, and a call that finds
   * a higher number here has been overtaken.
   */
  private shown = 0;

  constructor() {
    super('Gallery');
  }

  preload(): void {
    this.load.image('ground', '/assets/grove_bg.webp');
  }

  create(): void {
    if (choices.ground) this.add.image(STAGE.w / 2, STAGE.h / 2, 'ground').setDisplaySize(STAGE.w, STAGE.h);
    this.add.rectangle(STAGE.w / 2, GROUND_Y, STAGE.w, 1, 0xffffff, 0.3);
    void this.show();
  }

  /** Puts the chosen figures on the stage: one, a whole family, or the poses of one clip. */
  async show(): Promise<void> {
    const turn = ++this.shown;
    // splice(0) empties the list while handing out its members, so no destroyed figure stays
    // behind in it during the wait below.
    for (const figure of this.figures.splice(0)) figure.destroy();
    for (const extra of this.extras.splice(0)) extra.destroy();
    const family = FAMILIES[choices.family!] ?? [];
    // After a change of family the old name may not belong to it; then the first of the new family
    // is shown, while the choice itself stays as it was.
    const name = family.includes(choices.name!) ? choices.name! : (family[0] ?? '');
    // A strip takes eight copies of one figure, `drawn` one copy for each way of drawing; any
    // other view gets 1, which the family view does not use.
    const count = { strip: 8, drawn: DRAWN.length }[choices.view!] ?? 1;
    const names = choices.view === 'family' ? family : Array<string>(count).fill(name);
    const arrived = await Promise.all(
      names.map((each) =>
        spawn(this, choices, each).catch((error: unknown) => {
          // Each failure is caught by itself and becomes null. Without that, one missing figure
          // would reject the whole Promise.all and the stage would stay empty.
          console.warn(`${each}: ${String(error)}`);
          return null;
        }),
      ),
    );
    arrived.forEach((figure, index) => {
      if (!figure) return;
      // A newer call has already cleared the lists, so a late figure must be destroyed here;
      // nobody else would hold it.
      if (turn !== this.shown) {
        figure.destroy();
        return;
      }
      // Arranging comes first, because the ways of drawing change the place, scale, flash or alpha
      // that it sets.
      this.arrange(figure, index, names.length);
      this.figures.push(figure);
      if (choices.view === 'drawn') this.extras.push(...(DRAWN[index]!(this, figure) ?? []));
    });
    if (turn === this.shown) fillClips(this.figures[0]);
    document.title = 'ready';
  }

  private arrange(figure: Armature, index: number, count: number): void {
    // From ten figures on there are two rows: 12 make 6 per row with about 213 pixels each, and
    // their feet stand at 330 and 660.
    const rows = count > 9 ? 2 : 1;
    const perRow = Math.ceil(count / rows);
    const room = STAGE.w / perRow;
    const x = ((index % perRow) + 0.5) * room;
    const y = rows === 1 ? GROUND_Y : 330 + Math.floor(index / perRow) * 330;
    // Of a family, nobody hides a neighbour.
    const widest = choices.view === 'family' ? room / figure.drawnBounds().w : Infinity;
    // The figure's own scale is the unit and the choice multiplies it, so 0.5 with a choice of 4
    // gives 2. In the family view the room per figure sets an upper limit.
    const scale = Math.min(figure.scaleX * Number(choices.scale), widest);
    figure.setPosition(x, y).setScale(choices.mirrored ? -scale : scale, scale);
    figure.flash = Number(choices.flash ?? 0);
    // With || both a missing value and "" become 1, yet a slider at "0" still gives 0, since "0"
    // is a text that is not empty.
    figure.shade = Number(choices.shade || 1);
    figure.setAlpha(Number(choices.alpha || 1));
    // If the chosen clip yields no entry, the one already running on the track is used; without
    // either there is no time to set.
    const entry = figure.setAnimation(0, choices.clip!, true) ?? figure.animationState.getCurrent(0);
    if (!entry) return;
    entry.timeScale = Number(choices.speed || 1);
    const length = entry.animation.duration;
    // The last copy stops short of the end, which in a loop is the start again: a clip of 1.6 s is
    // shown at 0, 0.2 and so on up to 1.4.
    if (choices.view === 'strip') entry.trackTime = (length * index) / count;
    else if (choices.time) entry.trackTime = length * Number(choices.time);
    // Stands after the speed was set, because a held pose has to override it. A time of "0" counts
    // as chosen and holds the first pose.
    if (choices.view === 'strip' || choices.time) entry.timeScale = 0;
  }
}

function addChoice(name: string, options: readonly string[]): void {
  const select = document.createElement('select');
  // An empty option reads "none" but keeps "" as its value. If no option matches the choice, the
  // browser displays the first one and `choices` stays unchanged.
  select.append(
    ...options.map((option) => new Option(option || 'none', option, false, option === choices[name])),
  );
  addControl(name, select);
}

function addSlider(name: string, max: number, start: number): void {
  const input = Object.assign(document.createElement('input'), {
    type: 'range',
    min: '0',
    max,
    step: '0.01',
  });
  // The value is set after the limits and the step, for a range input corrects it at once: under
  // the default step of 1, 0.25 would be rounded away.
  input.value = choices[name] ?? String(start);
  addControl(name, input);
}

function addSwitch(name: string): void {
  const input = Object.assign(document.createElement('input'), {
    type: 'checkbox',
    checked: Boolean(choices[name]),
  });
  addControl(name, input);
}

function addControl(name: string, control: HTMLInputElement | HTMLSelectElement): void {
  // The name ties a control to its key in `choices`: the input listener writes under it, and
  // fillClips finds the clip list by it.
  control.name = name;
  const label = document.createElement('label');
  label.append(name, control);
  form.append(label);
}

/**
 * Clips are known only once a skeleton is loaded, so the list is filled from the first figure that
 * arrived; without a figure it becomes empty. buildForm must have added the select before.
 */
function fillClips(figure?: Armature): void {
  const select = form.elements.namedItem('clip') as HTMLSelectElement;
  const names = [...(figure?.skeletonData.animations.keys() ?? [])];
  select.replaceChildren(...names.map((name) => new Option(name, name, false, name === choices.clip)));
}

function buildForm(): void {
  form.replaceChildren();
  addChoice('family', Object.keys(FAMILIES));
  addChoice('name', FAMILIES[choices.family!] ?? []);
  addChoice('view', ['one', 'family', 'strip', 'drawn']);
  // A placeholder with the current clip alone, until `show` has a figure and calls fillClips.
  addChoice('clip', [choices.clip!]);
  if (choices.family === 'monsters') addChoice('theme', THEMES);
  if (choices.family === 'totems') addChoice('rarity', RARITIES);
  if (['watch', 'mixed', 'bodies'].includes(choices.family!))
    addChoice('grown', ['0', '1', '2', '3', '4', '5', '6']);
  if (choices.family === 'mixed')
    for (const [name, options] of Object.entries(MIXER_CHOICES)) addChoice(name, options);
  addSlider('time', 1, 0);
  addSlider('speed', 2, 1);
  addSlider('scale', 6, 4);
  addSlider('flash', 1, 0);
  addSlider('shade', 1, 1);
  addSlider('alpha', 1, 1);
  addSwitch('mirrored');
}

registerArmatureFactory(skeletonRegistry);
/**
 * Kept in a constant, since the listener below calls `show` on this very instance.
 */
const gallery = new Gallery();
const game = new Phaser.Game({
  type: Phaser.WEBGL,
  parent: 'stage',
  width: STAGE.w,
  height: STAGE.h,
  backgroundColor: '#7d9a55',
  scene: [gallery],
});
Object.assign(globalThis, { __game: game });
buildForm();

form.addEventListener('input', (event) => {
  const control = event.target as HTMLInputElement;
  // A checkbox has the same `value` whether ticked or not, so its state is turned into "1" or "",
  // which the rest reads as set and not set.
  const value = control.type === 'checkbox' ? (control.checked ? '1' : '') : control.value;
  choices[control.name] = value;
  // Replacing the entry keeps a dragged slider from filling the browser's history with one step
  // per movement.
  history.replaceState(null, '', `?${new URLSearchParams(choices as Choices)}`);
  // The family decides which controls exist and which names are offered, so this change alone
  // rebuilds the form. It reads `choices`, which must be up to date by now.
  if (control.name === 'family') buildForm();
  void gallery.show();
});
