// The pages about who comes up the road: elites and bosses, bombers and runners.
import { bombFrame } from '../../../fx/bomb.ts';
import { castBurst } from '../../../fx/elite.ts';
import { BOMB_SHEET, BUFF_COLORS } from '../../../fx/tables.ts';
import { translate } from '../../../i18n/translate.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { bossRules } from '../../../td/content/monsters.ts';
import { frequentBossEvery } from '../../../td/content/waves.ts';
import { eliteBuffOf, eliteRules } from '../../../td/rules/horde/elite-buffs.ts';
import { smallZekCoinKey } from '../../../ui/drawing/crisp.ts';
import { addPicture, fitPicture, hasTexture } from '../../../ui/drawing/pictures.ts';
import { playsByTouch } from '../../../ui/screen/fit.ts';
import { rimmedStyle, textStyle } from '../../../ui/text.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import { lateMonster } from '../../../ui/widgets/late-figure.ts';
import { clipNames, playClip } from '../../../ombrel/clips.ts';
import { buffIconKey, crestKey } from '../../battle/figures/badges.ts';
import { effectDepth, type Diorama } from './diorama.ts';
import type { Point } from './miniature.ts';

/** `size` is in slimes. Once it has come, `arrived` is told where its head ends. */
function addMonster(
  diorama: Diorama,
  slug: string,
  foot: Point,
  size: number,
  arrived?: (top: number, figure: Armature) => void,
): void {
  // `size` multiplies the ground's slime scale, so 1 stands as tall as a slime of the waves page;
  // `m` turns pixels of the painting into those of the picture.
  const scale = diorama.miniature.slimeScale * diorama.m * size;
  const late = lateMonster(diorama.scene, slug, { ...foot, scale });
  diorama.add(late.view);
  // The head's height can't be known before the figure has loaded, so crests, icons and coins hang
  // on this callback. If no figure comes, the callback is skipped and the page goes on without
  // them.
  void late.arrived.then((figure) => figure && arrived?.(foot.y - figure.drawnBounds().y1 * scale, figure));
}

export function playElites(diorama: Diorama): void {
  const { scene, ground } = diorama;
  // The cast holds because three shares go in and `map` gives back as many points. Change the
  // shares and the names together.
  const [plain, elite, boss] = [0.2, 0.46, 0.77].map((share) => diorama.across(share, 52)) as [
    Point,
    Point,
    Point,
  ];
  // The same buff gives the icon, the colour of the ring and the burst, so the three agree.
  const buff = eliteBuffOf('slime');
  // Made before the monsters, so that the rings lie beneath the figures.
  const g = diorama.add(scene.add.graphics());
  addMonster(diorama, 'slime', plain, 1);
  addMonster(diorama, 'slime', elite, eliteRules.scale, (top) => {
    diorama.add(addPicture(scene, crestKey(scene, false), elite.x, top - 16, 30));
    diorama.add(addPicture(scene, buffIconKey(scene, buff), elite.x + 30, top - 14, 24));
  });
  addMonster(diorama, 'slime', boss, bossRules.scale, (top) => {
    diorama.add(addPicture(scene, crestKey(scene, true), boss.x, top - 20, 38));
  });
  const bosses =
    ground === 'coliseum'
      ? translate('wave 10, then every {n}th', { n: frequentBossEvery })
      : translate('every 10th wave');
  diorama.caption(plain, translate('MONSTER'), '#ffffff', translate('the crowd'));
  diorama.caption(elite, translate('ELITE'), '#c7a6f2', translate('from wave 3'));
  diorama.caption(boss, translate('BOSS'), THEME.accentText, bosses);

  const flat = 0.36;
  const color = BUFF_COLORS[buff];
  diorama.eachFrame((time) => {
    // The width swings by 8 percent about 60, from 55.2 to 64.8, and one swing takes 2π · 250,
    // about 1570 ms.
    const pulse = 60 * (1 + 0.08 * Math.sin(time / 250));
    // Half the plain slime's 60, grown by the elite's scale, plus 15 percent so that the ring
    // stands clear of the body.
    const r = 30 * eliteRules.scale * 1.15;
    // All the rings share this one Graphics, so it is emptied once here, at the start of a frame.
    // Another `clear` further down would wipe the ellipses already drawn.
    g.clear()
      .fillStyle(color, 0.28)
      .fillEllipse(plain.x, plain.y, pulse, pulse * flat);
    g.fillStyle(COLORS.gold, 0.22).fillEllipse(
      boss.x,
      boss.y,
      60 * bossRules.scale,
      60 * bossRules.scale * flat,
    );
    g.lineStyle(2.5, color, 0.9)
      .strokeEllipse(elite.x, elite.y, 2 * r, 2 * r * flat)
      .fillStyle(color);
    // Six dots, 60 degrees apart, go round once in 2π · 600, about 3770 ms. The sine is flattened
    // by the same share as the ellipse, which keeps the dots on its line.
    for (let dot = 0; dot < 6; dot++) {
      const angle = time / 600 + (dot * Math.PI) / 3;
      g.fillCircle(elite.x + r * Math.cos(angle), elite.y + r * flat * Math.sin(angle), 3.5);
    }
  });
  diorama.every(2800, () => {
    // The burst is given the bare scene and not added to the diorama, so its place and size are
    // converted by hand. The fit is asked for anew at each burst, so a changed layout is followed.
    const { ox, oy, s } = diorama.fit();
    castBurst(scene, buff, ox + elite.x * s, oy + elite.y * s, 110 * s, effectDepth, 800);
  });
}

export function playDangers(diorama: Diorama): void {
  const { scene } = diorama;
  // The ground decides what the second monster is, whether a coin hangs over it, its caption and
  // the colour of its glow.
  const onColiseum = diorama.ground === 'coliseum';
  const [bomber, runner] = [0.36, 0.74].map((share) => diorama.across(share, 56)) as [Point, Point];
  const glow = diorama.add(scene.add.graphics());
  // The bomb waits for the slime's head: it hangs 38 above `top`.
  addMonster(diorama, 'slime', bomber, 1.4, (top) => addBomb(diorama, { x: bomber.x, y: top - 38 }));
  addMonster(diorama, onColiseum ? 'runner-wolf' : 'zek-bear', runner, 1.6, (top, figure) => {
    playClip(figure, clipNames.walk, true);
    const coin = onColiseum
      ? undefined
      : addPicture(scene, smallZekCoinKey(scene) ?? '', runner.x, top - 18, 28);
    // There is no coin on the coliseum, and the picture may also be lacking elsewhere.
    if (coin) diorama.bob(diorama.add(coin), 4, 900);
  });
  diorama.caption(bomber, translate('BOMBER SLIME'), '#ffb38a', translate('aim at it'));
  if (onColiseum)
    diorama.caption(runner, translate('RUNNER WOLF'), THEME.accentText, translate('dust if it falls'));
  else diorama.caption(runner, translate('ZEK BEAR'), '#7fb2ff', translate('ZEK if it falls'));
  addAimKey(diorama);

  // The cross is drawn about the Graphics' own origin, which is set on the bomber's body. That is
  // what lets `setRotation` turn it on the spot; drawn at the bomber's coordinates it would swing
  // in a wide circle.
  const sights = diorama.add(scene.add.graphics()).setPosition(bomber.x, bomber.y - 34);
  diorama.eachFrame((time) => {
    const r = 36 + 3 * Math.sin(time / 220);
    sights
      .clear()
      .setRotation(time / 900)
      .lineStyle(3, COLORS.gold)
      .strokeCircle(0, 0, r);
    // Two sides with two lines each make the four ticks. Each is 16 long, 8 inside the circle and
    // 8 outside, and moves with `r` as it swells from 33 to 39.
    for (const side of [-1, 1]) {
      sights
        .lineBetween(side * (r - 8), 0, side * (r + 8), 0)
        .lineBetween(0, side * (r - 8), 0, side * (r + 8));
    }
    const w = 110 * (1 + 0.08 * Math.sin(time / 250));
    glow
      .clear()
      .fillStyle(onColiseum ? COLORS.gold : 0x4f8cff, 0.32)
      .fillEllipse(runner.x, runner.y, w, 0.3 * w);
  });
}

function addBomb(diorama: Diorama, { x, y }: Point): void {
  // Without its sheet the bomb is left out, and the slime and its sights stay.
  if (!hasTexture(diorama.scene, BOMB_SHEET)) return;
  const bomb = diorama.add(fitPicture(diorama.scene.add.image(x, y, BOMB_SHEET, 0), 50));
  diorama.bob(bomb, 4, 600);
  // The second argument flips between 0 and 1 every 300 ms: at 700 ms it is floor(2.33) % 2 = 0,
  // at 1000 ms it is 1.
  diorama.eachFrame((time) => bomb.setFrame(bombFrame(time, Math.floor(time / 300) % 2)));
}

function addAimKey(diorama: Diorama): void {
  // The hint names a key, so it is of no use where the game is played by touch.
  if (playsByTouch()) return;
  const { add } = diorama.scene;
  const { x, y } = diorama.across(0.09, 206);
  // The dark plate shows 3 pixels at the top and the sides of the cream one laid over it, but 7 at
  // the bottom (26 against 19), which makes the key look raised.
  const cap = diorama
    .add(add.graphics())
    .fillStyle(COLORS.outline)
    .fillRoundedRect(x - 22, y - 21, 44, 47, 9);
  cap.fillStyle(COLORS.cream).fillRoundedRect(x - 19, y - 18, 38, 37, 7);
  diorama.add(add.text(x, y, 'Q', textStyle(22, COLORS.ink, '700')).setOrigin(0.5));
  diorama.add(add.text(x, y + 40, translate('aim'), rimmedStyle(15)).setOrigin(0.5));
}
