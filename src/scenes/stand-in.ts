// Where the way to a scene leads that is not in scene-list.ts yet.
import type { Scene } from 'phaser';
import { translate } from '../i18n/translate.ts';
import { showToast } from '../ui/screen/toast.ts';

export function startOrStandIn(from: Scene, key: string, data: object): void {
  if (from.scene.get(key)) from.scene.start(key, data);
  else if (from.scene.key === 'Boot') from.scene.start('Home', {});
  else showToast(from, translate('Not built yet. The carpenter knows, and sighs when asked.'));
}
