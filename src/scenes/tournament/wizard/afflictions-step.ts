// The wizard's fourth step: the ten afflictions that every series drafts from.
import { translate } from '../../../i18n/translate.ts';
import {
  AFFLICTION_KINDS,
  afflictionKinds,
  fewestOfAKind,
  omensByKind,
  poolSize,
  type AfflictionKind,
} from '../../../tables/tournament-draft.ts';
import { omenEffectText, type Omen } from '../../../td/content/omens.ts';
import { sfx } from '../../../ui/audio.ts';
import { boonArtName } from '../../../ui/drawing/chips.ts';
import {
  el,
  iconElement,
  plainButton,
  setVerdict,
  sheetChip,
  type Content,
} from '../../../ui/screen/sheet-kit.ts';
import { rollPool, type Filling } from './form.ts';

/**
 * Translated once, when the module loads.
 */
const AFFLICTION_KIND_LABELS: Readonly<Record<AfflictionKind, string>> = {
  ombrel: translate('Ombrel ills'),
  world: translate('World ills'),
  boon: translate('Boons'),
};

/**
 * The elements are built once and then kept up to date by `choose`, which a press on an
 * affliction, the roll and the clearing all go through.
 */
export function afflictionsStep({ draft, complain }: Filling): Content[] {
  const total = el('span', '');
  const counts = new Map(afflictionKinds.map((kind) => [kind, el('span', '')]));
  const buttons = new Map<string, HTMLElement>();

  // Stores the pool in the draft and brings the tallies and the pressed buttons in line with it.
  // The pool is replaced and not changed in place.
  const choose = (pool: readonly string[]): void => {
    draft.pool = pool;
    const n = pool.length;
    // A total other than ten passes undefined, not false, while a kind that falls short does pass
    // false.
    setVerdict(total, translate('{n} of {max} chosen', { n, max: poolSize }), n === poolSize || undefined);
    for (const [kind, line] of counts) {
      const count = pool.filter((id) => AFFLICTION_KINDS.get(id) === kind).length;
      setVerdict(line, `${AFFLICTION_KIND_LABELS[kind]} ${count}/${fewestOfAKind}+`, count >= fewestOfAKind);
    }
    for (const [id, button] of buttons) button.ariaPressed = String(pool.includes(id));
  };
  // With ten chosen, pressing one of them leaves nine others, so it can be taken out. Pressing an
  // eleventh leaves ten others and is refused before anything changes.
  const flip = (id: string): void => {
    const others = draft.pool.filter((one) => one !== id);
    if (others.length >= poolSize) return complain(translate('Ten at most: take one out first.'));
    sfx.tick();
    choose(draft.pool.includes(id) ? others : [...others, id]);
  };
  const omenButton = (omen: Omen): HTMLElement => {
    const button = plainButton(
      omen.boon ? 'omen boon' : 'omen',
      () => flip(omen.id),
      iconElement(boonArtName(omen)),
      iconElement(omen.boon ? 'boon-arrow' : 'ill-arrow'),
      el('b', '', omen.name),
      el('small', 'hint', omenEffectText(omen)),
    );
    // `choose` finds the button here when it marks what is pressed.
    buttons.set(omen.id, button);
    return button;
  };
  const groups = afflictionKinds.flatMap((kind) => [
    el('h3', kind === 'boon' ? 'good' : 'bad', AFFLICTION_KIND_LABELS[kind]),
    el('div', 'omens', ...omensByKind[kind].map(omenButton)),
  ]);
  // Has to come after the groups: building them fills `buttons`, and before that no button would
  // show the draft's pool as pressed.
  choose(draft.pool);

  const roll = sheetChip(translate('🎲 Roll ten'), 'gold', () => {
    sfx.select();
    // Replaces the whole pool, including what was picked by hand.
    choose(rollPool());
  });
  const clear = sheetChip(translate('Clear'), 'beige', () => {
    sfx.tick();
    choose([]);
  });
  const how = translate(
    'Once per series, each player bans one of these and picks two. Every game of the series is fought under the four picked.',
  );
  return [
    el('p', 'hint', how),
    el('div', 'sheet-row tally', total, ...counts.values(), roll, clear),
    ...groups,
  ];
}
