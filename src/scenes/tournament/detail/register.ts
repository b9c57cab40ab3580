// Entering a tournament with the current Watch, or bringing an entry up to date. What the rules would change about the
// team is shown first.
import { translate } from '../../../i18n/translate.ts';
import { playerStore } from '../../../net/player-store.ts';
import { joinTournament, tournamentHero } from '../../../net/tournaments.ts';
import type { TournamentRecord } from '../../../net/types.ts';
import { normalizeTournamentRules } from '../../../tables/tournament-rules.ts';
import { sfx } from '../../../ui/audio.ts';
import { el, formField } from '../../../ui/screen/sheet-kit.ts';
import { openSheet } from '../../../ui/screen/sheet.ts';
import { goTo } from '../../routes.ts';
import { remembered, type TournamentFlow } from '../flow.ts';
import { breakText, entryOf } from '../reading.ts';

/**
 * Works in two passes. The first call to joinTournament passes true and brings back the rules that
 * the team breaks; the second, without it, enters the team. The second follows at once if nothing
 * is broken, and otherwise waits for the player's confirmation.
 */
export async function register(flow: TournamentFlow, tournament: TournamentRecord): Promise<void> {
  if (!playerStore.online) return flow.refuse(translate('Tournaments need a connection.'));
  const { scene } = flow.screen;
  const { id } = tournament;
  const { ground } = normalizeTournamentRules(tournament.rules);
  // For a tournament whose code is not remembered this is undefined. Both passes must send the
  // same one.
  const code = remembered().codes.get(id);
  const preview = await flow.attempt(async () => {
    const hero = await tournamentHero(scene, ground);
    return { hero, breaks: await joinTournament(id, hero, code, true) };
  });
  // Without an answer to the first pass nothing may be entered, as the player has not seen what
  // would change.
  if (!preview) return;

  const done = translate(
    entryOf(tournament, playerStore.myId)
      ? 'Your team is updated to your current Watch.'
      : 'You are in with your Watch! Come back to check in before it starts.',
  );
  // Uses the hero of the first pass again, so that the one entered is the one that was checked.
  // flow.act gets a function, and nothing is sent before enter is called.
  const enter = (): Promise<void> => flow.act(() => joinTournament(id, preview.hero, code), done);
  if (preview.breaks.length === 0) return enter();

  sfx.nope();
  const changes = el('ul', '', ...preview.breaks.map((broken) => el('li', '', breakText(broken))));
  // Closing this sheet enters nothing. Its extra button leads to the team page with this
  // tournament's ground, where the broken rules can be put right first.
  openSheet(flow.screen, {
    title: translate("Your Watch breaks this tournament's rules"),
    fields: [formField(translate('If you register it as it is, this is what changes:'), changes)],
    confirm: translate('Register anyway'),
    onConfirm: enter,
    extra: { label: translate('Edit my Watch'), press: () => goTo(scene, 'Team', { ground }) },
  });
}
