// Where the sign-in service leads back to. This page checks nothing: it hands the answer to whoever asked for it.
import '../older-browsers.ts';
import '../i18n/spanish-site.ts';
import { POPUP_NAME } from '../account/selka-account/web.ts';
import { keys, readText, remove, writeText } from '../net/device/storage.ts';
import { translatePage } from './page-texts.ts';

const query = location.search.slice(1);

/** Only the popup answers its opener: in the page's own window the opener is somebody else. */
function answerOpener(): boolean {
  const { opener } = window as { opener: Window | null };
  if (window.name !== POPUP_NAME || !opener || opener.closed) return false;
  try {
    opener.postMessage({ type: 'selka-account', query }, location.origin);
    window.close();
    return true;
  } catch {
    return false;
  }
}

translatePage();
if (query !== '' && !answerOpener()) {
  writeText(keys.signInReturn, query);
  const back = readText(keys.signInBack) === '/account' ? '/account' : '/play';
  remove(keys.signInBack);
  location.replace(back);
}
