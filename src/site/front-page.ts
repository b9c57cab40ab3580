// The site's front page. The account's module is large and comes only when it is asked for.
import '../older-browsers.ts';
import '../i18n/spanish-site.ts';
import { drawProfileMenu } from './account/menu.ts';
import { storedProfile } from './account/profile.ts';
import { translatePage } from './page-texts.ts';
import { prepareTopBar } from './top-bar.ts';

translatePage();
prepareTopBar();
const corner = document.getElementById('corner');
if (corner) drawProfileMenu(corner, storedProfile(), () => location.assign('/account'));

Object.assign(window, { __account: () => import('./account/index.ts') });
