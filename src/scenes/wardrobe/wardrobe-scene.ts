// Everything the village owns: the skins that it can wear, and its items. What is worn is kept on the device.
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import { sfx } from '../../ui/audio.ts';
import { redrawn } from '../../ui/drawing/pen.ts';
import { ownedSkins, skinnedKey, SKINS, wearSkin, wornSkin } from '../../ui/player/cosmetics.ts';
import { itemCount } from '../../net/team/item-bag.ts';
import { loadInventory, loadItems } from '../../net/village/goods.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { makeTabs } from '../../ui/widgets/tabs.ts';
import { ScreenScene } from '../screen-scene.ts';
import { drawShelf } from './shelf-view.ts';
import {
  itemShelf,
  skinPicture,
  skinShelf,
  WARDROBE_SLOTS,
  type Cell,
  type Shelf,
  type ShelfId,
} from './shelves.ts';

/**
 * Opens the screen and hands it to a WardrobePage, which holds the state of the visit. The scene
 * itself keeps nothing between visits.
 */
export class WardrobeScene extends ScreenScene<'Wardrobe'> {
  constructor() {
    super('Wardrobe');
  }

  /**
   * Names the pictures of owned skins except the houses, whose paintings are cut to size when a
   * cell is drawn. The worn town adds its own splash, matching the backdrop that create asks for.
   */
  protected override pictures(): string[] {
    const town = wornSkin(this, 'houses')?.art;
    const owned = SKINS.filter(({ id, slot }) => slot !== 'houses' && ownedSkins().includes(id));
    return [...owned.map((skin) => skinPicture(skin.slot, skin).key), ...(town ? [`splash_a_${town}`] : [])];
  }

  create(): void {
    const backdrop = skinnedKey(this, 'splash_a');
    const screen = this.openScreen({ title: translate('INVENTORY'), titleSize: 34, backdrop, veil: 0.66 });
    // The shelf is drawn from what is already known, before the server is asked. The two loads
    // below are not awaited for a result: fresh data shows up when playerStore reports a change.
    new WardrobePage(screen).show('crystal');
    screen.ready();
    // Another tab or device may have claimed or used something.
    void Promise.all([loadInventory(), loadItems()]);
  }
}

const tabColumn = { x: 158, y: 180, w: 236, h: 60, gap: 14, size: 20, column: true } as const;

/** One visit. */
class WardrobePage {
  private page: ShelfId = 'crystal';
  /** Id of the skin or item on the large card; absent for the village's own look. */
  private picked: string | undefined;
  /**
   * Draws the given shelf in place of the last one. The shelf and the pick travel together, so a
   * drawing never mixes two states.
   */
  private readonly showShelf: (shown: { shelf: Shelf; picked: string | undefined }) => void;

  /**
   * Sets up the tabs and the drawing but shows no shelf yet: show has to be called once
   * afterwards.
   */
  constructor(private readonly screen: MenuScreen) {
    const tabs = makeTabs<ShelfId>(screen.scene, {
      ...tabColumn,
      tabs: (Object.keys(WARDROBE_SLOTS) as ShelfId[]).map((id) => ({ id, ...WARDROBE_SLOTS[id] })),
      open: this.page,
      onOpen: (page) => this.show(page),
    });
    screen.root.add(tabs.view);
    this.showShelf = redrawn(screen.root, (pen, { shelf, picked }) =>
      drawShelf(pen, shelf, picked, (cell) => this.pick(cell)),
    );
    // What onChange returns is handed to onLeave, so that the listening ends with the visit.
    screen.onLeave(playerStore.onChange(() => this.draw()));
  }

  /**
   * The page is set first because shelf() reads it. On a skin shelf the worn cell is picked, and
   * on the items shelf simply the first one, held or not.
   */
  show(page: ShelfId): void {
    this.page = page;
    this.picked = this.shelf().cells.find(({ good }) => page === 'items' || good)?.id;
    this.draw();
  }

  /**
   * Built anew for each use, so counts, ownership and the worn skin are current at every draw.
   */
  private shelf(): Shelf {
    const { page } = this;
    if (page === 'items') return itemShelf(itemCount);
    return skinShelf(page, ownedSkins(), wornSkin(this.screen.scene, page)?.id);
  }

  private draw(): void {
    const shelf = this.shelf();
    this.screen.setAbout(shelf.lede);
    this.showShelf({ shelf, picked: this.picked });
  }

  /**
   * A tap on a skin wears it at once, and the own look passes undefined to wearSkin. A tap on an
   * item only changes the large card. The closing draw moves the ring in both cases, without
   * waiting for playerStore.
   */
  private pick({ id }: Cell): void {
    this.picked = id;
    if (this.page === 'items') sfx.tick();
    else {
      wearSkin(this.screen.scene, this.page, id);
      sfx.select();
    }
    this.draw();
  }
}
