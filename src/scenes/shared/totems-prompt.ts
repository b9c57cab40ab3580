// Asks before a fight what to do when fewer totems would come along than there are plots.
import type { Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { TotemShortfall } from '../../net/team/teams.ts';
import { sfx } from '../../ui/audio.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import { textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';

/**
 * The box cannot be dismissed, so the player leaves it by one of its two buttons, and just the
 * action of that button runs.
 */
export function showTotemsPrompt(
  scene: Scene,
  shortfall: TotemShortfall,
  actions: { fix(): void; go(): void },
): void {
  sfx.nope();
  const [title, message] = wordsFor(shortfall);
  const dialog = openDialog(scene, { w: 560, h: 240, y: 340, title, dismissable: false });
  const style = { ...textStyle(17, COLORS.inkSoft), align: 'center', wordWrap: { width: 490 } };
  const button = (x: number, label: string, color: number, action: () => void) => {
    const press = (): void => {
      // Closed first, so that the action starts with the box already gone, whatever it opens or
      // leaves.
      dialog.close();
      action();
    };
    return makeButton(scene, x, 68, 226, 50, label, press, { color, size: 18 });
  };
  const fix = shortfall.fix === 'forge' ? translate('To the forge') : translate('Choose totems');
  // With nobody coming along, "as we are" would hide that the fight is without totems.
  const go = shortfall.going === 0 ? translate('Go without totems') : translate('Go as we are');
  dialog.body.add([
    scene.add.text(0, -12, message, style).setOrigin(0.5),
    button(-124, fix, COLORS.green, actions.fix),
    button(124, go, COLORS.slate, actions.go),
  ]);
}

/**
 * `going` is called `n` here because the sentences below have `{n}` as their placeholder.
 */
function wordsFor({ going: n, of, fix, spent }: TotemShortfall): [title: string, message: string] {
  // Must come before the plain check for zero, which would otherwise take this case as well.
  if (n === 0 && fix === 'forge') {
    return [
      translate('TOTEMS SPENT'),
      translate(
        'Every totem you hold is spent, so none of them can come. Fill them at the forge, or go without.',
      ),
    ];
  }
  if (n === 0) {
    return [
      translate('NO TOTEMS'),
      translate('No totems are on the plots for this ground, so none will come. Choose some, or go without.'),
    ];
  }
  // At least one totem comes from here on. With 2 of 4 going, `fix` of 'choose' speaks of others
  // that could come; failing that, `spent` of 1 blames spent totems, and 0 says that no more are
  // held. The whole sentence is picked before translating, and the numbers are filled in after.
  return [
    translate('TOTEMS MISSING'),
    translate(
      fix === 'choose'
        ? 'Only {n} of {of} plots will have a totem, and you hold more that could come. Choose them, or go as you are.'
        : spent > 0
          ? 'Only {n} of {of} totems will come: the rest you hold are spent. Fill them at the forge, or go as you are.'
          : 'Only {n} of {of} plots will have a totem, and you hold no more. Summon another at the forge, or go as you are.',
      { n, of },
    ),
  ];
}
