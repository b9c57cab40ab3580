// What screens are put together from: tabs, notices, a pager, a text field, dialogs and toasts.
import type { Scene } from 'phaser';
import { askToConfirm, openDialog } from '../../../src/ui/screen/dialog.ts';
import type { MenuScreen } from '../../../src/ui/screen/menu-screen.ts';
import { addTextField } from '../../../src/ui/screen/text-field.ts';
import { showToast } from '../../../src/ui/screen/toast.ts';
import { COLORS } from '../../../src/ui/theme.ts';
import { makeButton } from '../../../src/ui/widgets/button.ts';
import { emptyNotice, failedNotice, loadingNotice } from '../../../src/ui/widgets/notice.ts';
import { makePager, pageOf } from '../../../src/ui/widgets/pager.ts';
import { framePanel } from '../../../src/ui/widgets/panels.ts';
import { makeScrollList } from '../../../src/ui/widgets/scroll.ts';
import { makeTabs } from '../../../src/ui/widgets/tabs.ts';

/**
 * The left frame covers x 44 to 624 and the right one 656 to 1236, with 32 between them. The
 * notices are laid out by left as well, so changing it moves frame and notice together.
 */
const left = { x: 44, y: 148, w: 580, h: 420 };
const right = { ...left, x: 656 };
const log = (what: string): void => console.log(`clicked ${what}`);

export function showDialogs(scene: Scene, { root }: MenuScreen): void {
  const g = scene.add.graphics();
  root.add([g, ...[left, right].flatMap(({ x, y, w, h }) => framePanel(g, x, y, w, h))]);

  // Functions rather than finished notices, because opening a tab destroys what the page held, and
  // a destroyed notice could not be shown again.
  const notices = {
    loading: () => loadingNotice(scene, left, 'Asking the server...'),
    failed: () =>
      failedNotice(scene, left, 'The server did not answer. It is usually back in a moment.', () =>
        log('again'),
      ),
    empty: () => emptyNotice(scene, left, 'No friends yet. Swap codes with somebody.', { icon: 'friends' }),
  };
  // Starts with the notice that the tabs' open value names. Change the two together, or the marked
  // tab and the page may disagree.
  const page = scene.add.container(0, 0, [notices.failed()]);
  const tabs = makeTabs<keyof typeof notices>(scene, {
    x: 334,
    y: 108,
    w: 180,
    tabs: [
      { id: 'loading', label: 'LOADING', icon: 'hourglass' },
      { id: 'failed', label: 'FAILED' },
      { id: 'empty', label: 'EMPTY', icon: 'friends' },
    ],
    open: 'failed',
    onOpen: (id) => page.removeAll(true).add(notices[id]()),
  });

  // Thirty entries do not divide evenly by the page size of twelve: two full pages leave six over
  // for a short last one.
  const numbers = Array.from({ length: 30 }, (_, n) => n + 1);
  const list = makeScrollList<number>(scene, { x: 676, y: 168, w: 540, h: 320 }, 64, (n) => [
    makeButton(scene, 270, 30, 400, 48, `row ${n}`, () => log(`row ${n}`), {
      color: COLORS.cream,
      textColor: COLORS.ink,
    }),
  ]);
  // Uses pager, which is declared further down, so it may run only once makePager has returned. A
  // call before that would throw a ReferenceError.
  const turnTo = (wanted: number): void => {
    const at = pageOf(numbers, wanted, 12);
    list.show(at.entries);
    pager.show(at);
  };
  const pager = makePager(scene, 946, 526, turnTo);
  // The first turn fills the list and the pager, neither of which was given any entries when it
  // was made.
  turnTo(0);

  root.add([
    page,
    tabs.view,
    list.view,
    pager.view,
    makeButton(scene, 946, 630, 240, 56, 'Open', () => openCard(scene)),
  ]);
  addTextField(
    root,
    { x: 184, y: 602, w: 300, h: 56 },
    {
      label: 'A code',
      placeholder: 'their code',
      maxLength: 6,
      code: true,
      focus: false,
      onEnter: (code) => showToast(scene, `Nobody has the code ${code}.`, { bad: true }),
    },
  );
}

function openCard(scene: Scene): void {
  // Asks while the card's own dialog is open and waits for the answer as a value. The press
  // handler drops the promise with void, since nothing there depends on the result.
  const ask = async (): Promise<void> => {
    const text = 'It goes back to dust, and not to as much as it cost.';
    const yes = await askToConfirm(scene, {
      title: 'Break this totem?',
      text,
      yes: 'Break it',
      icon: 'totem-break',
      danger: true,
    });
    log(yes ? 'yes' : 'no');
  };
  const dialog = openDialog(scene, { w: 420, h: 220, title: 'A totem', onDismiss: () => log('dismissed') });
  dialog.body.add(makeButton(scene, 0, 30, 220, 56, 'Break', () => void ask(), { color: COLORS.orange }));
}
