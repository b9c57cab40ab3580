// A screen that shows what the server tells it: asking for it, and what stands in its place until it is there.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { serverErrorText } from '../../net/calls/failures.ts';
import { playerStore } from '../../net/player-store.ts';
import type { Failure } from '../../net/told.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { failedNotice, loadingNotice, type NoticeArea } from '../../ui/widgets/notice.ts';
import { connectAgain } from './connect-again.ts';

/** `text` is for the player to read. */
export type Standing<Answer> =
  | { is: 'there'; answer: Answer }
  | { is: 'asking' | 'offline' | 'failed'; text: string };

export interface Question<Answer> {
  /** Asks anew; `load` of `net/told.ts` answers what this should. */
  load(): Promise<Failure>;
  /** The latest answer. It goes on standing while it is asked for again. */
  get(): Answer | undefined;
  /** Called whenever something may have changed. */
  draw(standing: Standing<Answer>): void;
  asking?: string;
  offline?: string;
  failed?(error: Error): string;
}

export interface RecordWatch<Answer> {
  standing(): Standing<Answer>;
  /** Draws it as it stands now, for changes that the server does not tell of. */
  redraw(): void;
  /** Connects if need be, and asks anew. */
  reload(): Promise<void>;
}

/** Nothing is asked before the first `reload`. */
export function watchRecord<Answer>(screen: MenuScreen, question: Question<Answer>): RecordWatch<Answer> {
  const { load, get, failed = serverErrorText } = question;
  const { asking = translate('Asking the server...') } = question;
  const { offline = translate('The server cannot be reached.') } = question;
  let loading = true;
  let failure: Failure;
  const connectAndLoad = async (): Promise<Failure> => {
    await connectAgain();
    return load();
  };

  const standing = (): Standing<Answer> => {
    const answer = playerStore.online ? get() : undefined;
    if (answer !== undefined) return { is: 'there', answer };
    if (loading) return { is: 'asking', text: asking };
    if (playerStore.online && failure) return { is: 'failed', text: failed(failure) };
    return { is: 'offline', text: offline };
  };
  const redraw = (): void => question.draw(standing());
  screen.onLeave(playerStore.onChange(redraw));
  return {
    standing,
    redraw,
    reload: async () => {
      loading = true;
      redraw();
      failure = await screen.whileHere(connectAndLoad());
      loading = false;
      redraw();
      screen.ready();
    },
  };
}

/** What stands in place of an answer that is on its way, or did not come. */
export function standingNotice(
  scene: Scene,
  area: NoticeArea,
  { is, text }: Exclude<Standing<unknown>, { is: 'there' }>,
  retry: () => void,
): GameObjects.Container {
  return is === 'asking' ? loadingNotice(scene, area, text) : failedNotice(scene, area, text, retry);
}
