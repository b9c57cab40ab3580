// The Hollow Night: a run on the Clearing in which the moon hides on every second wave, and monsters drop candy.
import { translate } from '../../../i18n/translate.ts';
import { bankHollowRun } from '../../../net/device/hollow.ts';
import { setChimeraTheme } from '../../../ombrel/monsters/chimera-loader.ts';
import { CRYSTAL_ORBIT, crystalGemKey, crystalShardKey } from '../../../ui/drawing/crystal-art.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import type { StandLook } from '../../../ui/player/cosmetics.ts';
import type { CrystalArt } from '../../battle/field-hooks.ts';
import type { SceneryProp, SimGround, VillagerSpot } from '../../battle/hooks.ts';
import type { BattleStart } from '../../battle/modes/choose-mode.ts';
import type { RunPlan } from '../../battle/modes/run-plan.ts';
import type { CanvasPoint } from '../../battle/points.ts';
import type { LineKind } from '../../battle/speech/speech.ts';
import type { NamedUnits } from '../../battle/units.ts';
import { GroveScene } from '../grove-scene.ts';
import { CandyShop, candyShopPictures } from './candy-shop.ts';
import { HollowNight, hollowTorch } from './hollow-night.ts';
import { Moon, moonCloudKey } from './moon.ts';

/**
 * Names the set for both loading and drawing: `groundPictures` and `crystalArt` build their keys
 * from it and must agree.
 */
const crystalSet = 'crystal_hollow';
const stump = { key: 'hollow_stump_night', faceY: 0.35 } as const;

/**
 * The grove's scene with the parts of the Hollow Night put in by overriding. Most overrides start
 * from what the base class returns and change a few values, so changes to the grove carry over.
 */
export class HollowScene extends GroveScene {
  /**
   * Empty until `groundUnits` has run, so `torchSpot` has to cope with being asked earlier.
   */
  private night: HollowNight | undefined;

  constructor() {
    super('Hollow');
  }

  override init(start: BattleStart = {}): void {
    setChimeraTheme('ember');
    // The theme is shared beyond this scene, so it is set back on leaving. A `once` listener is
    // spent after one shutdown, which is why each `init` adds a new one.
    this.events.once('shutdown', () => setChimeraTheme());
    super.init(start);
  }

  // --- The fight ---

  override simGround(): SimGround {
    return { layout: 'grove', night: true, event: 'hollow' };
  }

  override runPlan(): RunPlan {
    // The base plan is spread first so that the fields below win over it.
    return {
      ...super.runPlan(),
      runKind: 'hollow',
      spendsStones: false,
      againData: {},
      runEnded: ({ held, candy = 0 }) => bankHollowRun(this, held, candy),
    };
  }

  override groundUnits(): NamedUnits {
    this.night = new HollowNight(this);
    const sky = { moon: new Moon(this), night: this.night };
    // Somebody who cannot act gets the moon and the dark but no shop, as there is nothing they
    // could buy.
    return this.mode.canAct ? { ...sky, candyShop: new CandyShop(this) } : sky;
  }

  override torchSpot(torch: number): CanvasPoint | undefined {
    return this.night?.torchSpot(torch);
  }

  // --- The night is quiet ---

  override speechMuted(): boolean {
    return true;
  }

  /**
   * Waves and newcomers both come out as the bare number of the wave, whatever the text was. Lines
   * about moonshards pass unchanged, and all other kinds yield undefined.
   */
  override sayAloud(text: string, kind: LineKind): string | undefined {
    if (kind === 'wave' || kind === 'newcomer') return translate('Wave {n}', { n: this.myBoard.wave });
    return kind === 'moonshards' ? text : undefined;
  }

  // --- Pictures ---

  override moonlit(): boolean {
    return true;
  }

  override groundPictures(): readonly string[] {
    // Adds to the pictures of the grove: one shard for each place in the crystal's orbit, the gem,
    // the stump, the torch, the cloud and those of the shop. `standLook` and `crystalArt` still
    // check that theirs arrived.
    return [
      ...super.groundPictures(),
      ...CRYSTAL_ORBIT.map((_, n) => crystalShardKey(n, crystalSet)),
      crystalGemKey(crystalSet),
      stump.key,
      hollowTorch.key,
      moonCloudKey,
      ...candyShopPictures,
    ];
  }

  override daisTint(): number {
    return 0x9a8fd0;
  }

  override standLook(): Pick<StandLook, 'key' | 'faceY'> {
    // Falls back to the grove's own stand when the night picture is not there.
    return hasTexture(this, stump.key) ? stump : super.standLook();
  }

  override sceneryProps(): readonly SceneryProp[] {
    return this.berryBushes();
  }

  override crystalArt(): CrystalArt {
    const key = crystalGemKey(crystalSet);
    // Gem and set are swapped together or not at all, so the crystal is never a mix of two looks.
    return hasTexture(this, key) ? { ...super.crystalArt(), key, set: crystalSet } : super.crystalArt();
  }

  /** The smith stands nearer the light. */
  override villagerSpots(): readonly VillagerSpot[] {
    // The smith is found by `noGifts`. The spot is copied rather than changed, so the base class's
    // own record stays as it was; adding 36 to y moves him down the screen.
    return super.villagerSpots().map((spot) => (spot.noGifts ? { ...spot, y: spot.y + 36 } : spot));
  }
}
