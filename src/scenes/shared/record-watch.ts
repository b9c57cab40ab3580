// A screen that shows one record of the player's store: it asks for it, and says how things stand with it.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { failedNotice, loadingNotice, type NoticeArea } from '../../ui/widgets/notice.ts';

export type RecordStatus = 'loading' | 'offline' | 'failed' | 'there';

export interface RecordWatch {
  status(): RecordStatus;
  /** Connects if need be, and reads the record anew. */
  reload(): Promise<void>;
}

export interface WatchedRecord {
  load(): Promise<unknown>;
  get(): object | undefined;
  /** Called whenever the record or its status may have changed. */
  draw(): void;
}

/** Nothing is asked or drawn before the first `reload`. */
export function watchRecord(screen: MenuScreen, { load, get, draw }: WatchedRecord): RecordWatch {
  let loading = true;
  const connectAndLoad = async (): Promise<void> => {
    await playerStore.bootNow();
    await playerStore.boot();
    await load();
  };
  screen.onLeave(playerStore.onChange(draw));
  return {
    status: () => {
      if (playerStore.online && get()) return 'there';
      if (loading) return 'loading';
      return playerStore.online ? 'failed' : 'offline';
    },
    reload: async () => {
      loading = true;
      draw();
      await screen.whileHere(connectAndLoad());
      loading = false;
      draw();
      screen.ready();
    },
  };
}

/** What stands in place of a record that is on its way, or did not come. */
export function recordNotice(scene: Scene, area: NoticeArea, watch: RecordWatch): GameObjects.Container {
  if (watch.status() === 'loading') return loadingNotice(scene, area, translate('Asking the server...'));
  const why = translate('The server did not answer. It is usually back in a moment.');
  return failedNotice(scene, area, why, () => void watch.reload());
}
