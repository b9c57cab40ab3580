// Everything the village owns: the skins that it can wear, and its items. What is worn is kept on the device.
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import { sfx } from '../../ui/audio.ts';
import { redrawn, type Pen } from '../../ui/drawing/pen.ts';
import { ownedSkins, skinnedKey, SKINS, wearSkin, wornSkin } from '../../ui/player/cosmetics.ts';
import { itemCount } from '../../ui/player/item-bag.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { COLORS } from '../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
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

export class WardrobeScene extends ScreenScene<'Wardrobe'> {
  constructor() {
    super('Wardrobe');
  }

  protected override pictures(): string[] {
    const town = wornSkin(this, 'houses')?.art;
    const owned = SKINS.filter(({ id, slot }) => slot !== 'houses' && ownedSkins().includes(id));
    return [...owned.map((skin) => skinPicture(skin.slot, skin).key), ...(town ? [`splash_a_${town}`] : [])];
  }

  create(): void {
    const backdrop = skinnedKey(this, 'splash_a');
    const screen = this.openScreen({ title: translate('INVENTORY'), titleSize: 34, backdrop, veil: 0.66 });
    new WardrobePage(screen).show('crystal');
    screen.ready();
  }
}

const tab = { x: 158, y: 180, w: 236, h: 60, pitch: 74 } as const;

/** One visit. */
class WardrobePage {
  private page: ShelfId = 'crystal';
  /** Id of the skin or item on the large card; absent for the village's own look. */
  private picked: string | undefined;
  private readonly showTabs: (open: ShelfId) => void;
  private readonly showShelf: (shown: { shelf: Shelf; picked: string | undefined }) => void;

  constructor(private readonly screen: MenuScreen) {
    this.showTabs = redrawn(screen.root, (pen, open) => this.drawTabs(pen, open));
    this.showShelf = redrawn(screen.root, (pen, { shelf, picked }) =>
      drawShelf(pen, shelf, picked, (cell) => this.pick(cell)),
    );
    screen.onLeave(playerStore.onChange(() => this.draw()));
  }

  show(page: ShelfId): void {
    this.page = page;
    this.picked = this.shelf().cells.find(({ good }) => page === 'items' || good)?.id;
    this.draw();
  }

  private shelf(): Shelf {
    const { page } = this;
    if (page === 'items') return itemShelf(itemCount);
    return skinShelf(page, ownedSkins(), wornSkin(this.screen.scene, page)?.id);
  }

  private draw(): void {
    this.showTabs(this.page);
    this.showShelf({ shelf: this.shelf(), picked: this.picked });
  }

  private pick({ id }: Cell): void {
    this.picked = id;
    if (this.page === 'items') sfx.tick();
    else {
      wearSkin(this.screen.scene, this.page, id);
      sfx.select();
    }
    this.draw();
  }

  private drawTabs(pen: Pen, open: ShelfId): void {
    (Object.keys(WARDROBE_SLOTS) as ShelfId[]).forEach((id, n) => {
      const { label, picture } = WARDROBE_SLOTS[id];
      const press = (): void => {
        sfx.tick();
        this.show(id);
      };
      const look = id === open ? { color: COLORS.gold } : { color: 0xd9c7a1, textColor: COLORS.ink };
      const button = makeButton(pen.scene, tab.x, tab.y + n * tab.pitch, tab.w, tab.h, label, press, {
        ...look,
        size: 20,
      });
      addButtonIcon(pen.scene, pen.add(button), picture, tab.w, 44);
    });
  }
}
