// The standing tree: a branch for each class and one for the raid, on which the player spends what play has earned.
import type { Input } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import type { Talents } from '../../net/types.ts';
import { told, type Outcome } from '../../net/told.ts';
import { loadTalents, resetTalents, spendTalent } from '../../net/village/deeds.ts';
import { branchNodes, type TalentBranch, type TalentNode } from '../../td/content/talent-nodes.ts';
import { sfx } from '../../ui/audio.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { redrawn, type Pen } from '../../ui/drawing/pen.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { loadTalentIcons, talentTextureKey } from '../../ui/drawing/talent-icons.ts';
import { askToConfirm, openDialog } from '../../ui/screen/dialog.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { showToast } from '../../ui/screen/toast.ts';
import { keepWithin } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { doublePress } from '../../render/double-presses.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { ScreenScene } from '../screen-scene.ts';
import { standingNotice, watchRecord, type RecordWatch } from '../shared/record-watch.ts';
import { drawBranchTabs } from './branch-tabs.ts';
import { drawGround } from './ground.ts';
import { TALENT_MODAL, TALENT_VIEW } from './layout.ts';
import { branchStanding, forgetWarning, noTalents, statusText, talentFacts } from './standing.ts';
import { addTalentTip, drawTalentCard, type TalentTip } from './talent-card.ts';
import { layoutTalentTree } from './tree-layout.ts';
import { drawTree, treeBackdrop, type NodeActions } from './tree-picture.ts';
import { TreeWindow } from './tree-window.ts';

export class TalentsScene extends ScreenScene<'Talents'> {
  constructor() {
    super('Talents');
  }

  protected override pictures(): string[] {
    return [treeBackdrop];
  }

  /**
   * The page draws itself while it is built, before any answer; `reload` then asks for the record.
   * The scene keeps no reference to the page, which lives on through the callbacks it has handed
   * out.
   */
  create(): void {
    void new TalentsPage(
      this.openScreen({ title: translate('THE STANDING TREE'), titleSize: 24 }),
    ).watch.reload();
  }
}

/** One visit. */
class TalentsPage implements NodeActions {
  readonly watch: RecordWatch<Talents>;
  private readonly window: TreeWindow;
  private readonly tip: TalentTip;
  /** Each is drawn anew when what it is handed has changed. */
  private readonly parts: Record<'tree' | 'chrome', (shown: unknown) => void>;
  /**
   * Set while a talent's dialog is open, so that `draw` can bring the card up to date along with
   * the tree.
   */
  private showCard: ((shown: unknown) => void) | undefined;
  private branch: TalentBranch = 'beast';
  /**
   * Fields are set from top to bottom, so this has to stay below `branch`, which it reads.
   */
  private tree = layoutTalentTree(this.branch);
  /**
   * True from the start of a change until it is answered and the shortest wait is over. Meanwhile
   * the Learn button is faint, and another change is turned away.
   */
  private busy = false;

  constructor(private readonly screen: MenuScreen) {
    const { scene, root } = screen;
    const g = scene.add.graphics();
    root.add([
      g,
      ...framePanel(g, TALENT_VIEW.x, TALENT_VIEW.y, TALENT_VIEW.w, TALENT_VIEW.h, { radius: 14 }),
    ]);
    // The callback leads to `parts` and `watch`, which are set further down. It may therefore run
    // only after the constructor has got that far.
    this.window = new TreeWindow(screen, () => this.draw());
    root.add(drawGround(scene.add.graphics()));
    this.parts = {
      tree: redrawn(this.window.clip.content, (pen) => this.drawTree(pen)),
      chrome: redrawn(root, (pen) => this.drawChrome(pen)),
    };
    // A container paints its children in the order they were added, so the tip lies over the frame
    // and the grass.
    this.tip = addTalentTip(screen);
    // Both may start to move the tree, and a tip left standing would no longer point at its
    // talent. `hide` does not use `this`, so it can be handed over bare.
    scene.input.on('pointerdown', this.tip.hide).on('wheel', this.tip.hide);
    this.watch = watchRecord(screen, {
      load: loadTalents,
      get: () => told().talents,
      draw: () => this.draw(),
    });
    // Has to come last, since it draws at once and so needs `parts` and `watch`.
    void this.openBranch(this.branch);
  }

  /** Nothing while the record is awaited. Without a connection the tree can still be read. */
  private get talents(): Talents | undefined {
    return told().talents ?? (this.watch.standing().is === 'offline' ? noTalents : undefined);
  }

  /**
   * Draws twice: first with whatever icons are there, then again when the rest have loaded. If
   * another branch was opened in between, the second drawing shows that one, because `draw` reads
   * the branch afresh.
   */
  private async openBranch(branch: TalentBranch): Promise<void> {
    this.branch = branch;
    this.tree = layoutTalentTree(branch);
    this.window.fit(this.tree);
    this.draw();
    await this.screen.whileHere(loadTalentIcons(this.screen.scene, branchNodes(branch)));
    this.draw();
  }

  /**
   * Can be called freely, since each part compares what it is handed with the last time. Whatever
   * a part's picture depends on must therefore be in its list, or the part keeps its old look.
   */
  private draw(): void {
    const { branch, talents } = this;
    // The count of loaded icons stands for their arrival: when it goes from 3 to 9, the tree and
    // an open card are drawn anew although the record is the same.
    const icons = branchNodes(branch).filter((node) =>
      hasTexture(this.screen.scene, talentTextureKey(node)),
    ).length;
    this.parts.tree([branch, talents, icons]);
    // The standing is here for the notice, and `isWhole` for the Fit button, which comes and goes
    // with it.
    this.parts.chrome([branch, talents, this.watch.standing().is, this.window.isWhole]);
    this.showCard?.([talents, icons, this.busy]);
  }

  private drawTree(pen: Pen): void {
    // A new drawing replaces the talents under the pointer, so the tip goes until the next hover.
    this.tip.hide();
    this.window.keepSmall(this.talents ? drawTree(pen, this.tree, this.talents, this) : []);
    this.window.clip.clipPresses();
  }

  private drawChrome(pen: Pen): void {
    const { branch, talents } = this;
    // The tabs come before the checks below, so a branch can be chosen even while the record is
    // awaited.
    drawBranchTabs(pen, branch, talents, (chosen) => {
      sfx.tick();
      void this.openBranch(chosen);
    });
    const standing = this.watch.standing();
    // When offline, `talents` is `noTalents` at the least, so the notice gives way to a tree that
    // can be read.
    if (!talents && standing.is !== 'there')
      pen.add(standingNotice(pen.scene, TALENT_VIEW, standing, this.watch.reload));
    if (!talents) return;

    const status = pen
      .text(1256, 42, this.statusLine(talents), 16, { rim: true, color: '#ffffff', from: 'right', wrap: 450 })
      .setOrigin(1, 0.5);
    keepWithin(status, 16, 64);
    const fit = (): void => {
      sfx.tick();
      this.window.fit();
    };
    if (!this.window.isWhole)
      addIconButton(pen, { x: 1176, w: 140, icon: 'inspect', color: COLORS.blue }, translate('Fit'), fit);
    // With no point placed there is nothing to forget. This also keeps the button away when
    // `noTalents` is shown.
    if (branchStanding(talents, branch).spent === 0) return;
    const look = { x: 136, w: 204, icon: 'reroll-wheel', color: COLORS.orange };
    addIconButton(pen, look, translate('Forget branch'), () => void this.forget(talents));
  }

  /**
   * The pattern runs past the first dot and turns the second, with the spaces around it, into a
   * line break. So `1 to spend  ·  1 of 40 placed` makes the first line, and the progress and the
   * day's sum the second.
   */
  private statusLine(talents: Talents): string {
    if (!playerStore.online) return translate('The server cannot be reached, so nothing can be learned yet.');
    // Four facts, two to a line.
    return statusText(talents, this.branch).replace(/^(.*?·.*?)\s+·\s+/, '$1\n');
  }

  hover(node: TalentNode | undefined, pointer: Input.Pointer): void {
    // A finger cannot hover, and a pressed mouse may be dragging the tree, so neither gets a tip.
    if (!node || pointer.wasTouch || pointer.isDown) this.tip.hide();
    else this.tip.show(node, talentFacts(this.talents ?? noTalents, node), pointer);
  }

  open(node: TalentNode): void {
    sfx.tick();
    this.tip.hide();
    const dialog = openDialog(this.screen.scene, { ...TALENT_MODAL, cross: false });
    const learn = (): void => void this.ask(() => spendTalent(node.id));
    const close = (): void => {
      sfx.tick();
      dialog.close();
    };
    // The card reads the record and `busy` at each drawing, so after a point is learned the same
    // dialog shows the new rank.
    this.showCard = redrawn(dialog.body, (pen) => {
      const actions = { learn: this.busy ? undefined : learn, close };
      drawTalentCard(pen, node, talentFacts(this.talents ?? noTalents, node), actions);
    });
    // Without this, `draw` would go on drawing into the body of a dialog that is gone.
    dialog.onLeave(() => (this.showCard = undefined));
    // Gives the new card its first drawing; until it is handed something it is empty.
    this.draw();
  }

  private async forget(talents: Talents): Promise<void> {
    if (this.busy) return;
    sfx.tick();
    // Taken before the question is asked, so that the yes applies to the branch named in the
    // warning.
    const { branch } = this;
    const isSure = await askToConfirm(this.screen.scene, {
      title: translate('Forget this branch?'),
      text: forgetWarning(talents, branch),
      yes: translate('Forget branch'),
      danger: true,
    });
    // `ask` looks at `busy` again, since time has passed while the question stood open.
    if (isSure) void this.ask(() => resetTalents(branch));
  }

  /** One change at a time; the store's news of it draws the screen. */
  private async ask(change: () => Promise<Outcome>): Promise<void> {
    if (this.busy) return;
    this.busy = true;
    sfx.select();
    // Shows `busy` at once by making the Learn button faint, before the answer is awaited.
    this.draw();
    const { scene } = this.screen;
    // The shortest time to stay busy. If the answer came sooner, the second press of a double
    // press could otherwise spend another point.
    const moment = new Promise((done) => scene.time.delayedCall(doublePress.withinMs, done));
    // Both run side by side, so a slow answer is not made slower: with an answer after twice the
    // wait, nothing is added.
    const [outcome] = await this.screen.whileHere(Promise.all([change(), moment]));
    // Has to come before `draw`, or the card would be drawn with its button still faint.
    this.busy = false;
    this.draw();
    if (outcome.ok) return;
    sfx.nope();
    showToast(this.screen.scene, outcome.why, { bad: true });
  }
}

/**
 * The height is fixed at 664, on the strip of grass, which reaches from 636 to 698 on either
 * screen size.
 */
function addIconButton(
  pen: Pen,
  { x, w, icon, color }: { x: number; w: number; icon: string; color: number },
  label: string,
  press: () => void,
): void {
  const button = pen.add(makeButton(pen.scene, x, 664, w, 46, label, press, { color, size: 17 }));
  addButtonIcon(pen.scene, button, iconKey(icon), w, 30);
}
