// The mail's card. It is made of page elements, because a browser is better at long texts and at typing.
import { translate } from '../../i18n/translate.ts';
import { server } from '../../net/calls/server.ts';
import { playerStore } from '../../net/player-store.ts';
import type { Named } from '../../net/types.ts';
import { sfx } from '../../ui/audio.ts';
import { isSmallScreen, type Area } from '../../ui/screen/fit.ts';
import { isRoomyPlace, MAIL_POLL_MS } from '../../ui/screen/page-kit.ts';
import { setStyles, swallowEvents } from '../../ui/screen/page-kit.ts';
import type { Visit } from '../../ui/screen/visit.ts';
import { friendsPoller } from '../friends/friends-poller.ts';
import { Drafts } from './drafts.ts';
import { box, mailButton, refilled, unreadBadge, type MailToast, type TabView } from './elements.ts';
import { makeFeedbackTab, makeNewsTab } from './gods-tabs.ts';
import { Mailbox, type MailTab } from './mailbox.ts';
import { makeMessagesTab } from './messages-tab.ts';
import './mail.css';

export interface MailOptions {
  tab?: MailTab;
  with?: Named;
  back(): void;
  /** Where the card lies, in page pixels. */
  place(): Area;
}

/** They outlast a visit, as a send that is under way does. */
let drafts: Drafts | undefined;

/**
 * The same `Drafts` is given again as long as the writer is the same. Another player on the same
 * page gets new ones and never sees what the first was typing.
 */
function ownDrafts(): Drafts {
  const writer = playerStore.myId ?? '';
  if (drafts?.writer !== writer) drafts = new Drafts(writer);
  return drafts;
}

/** It closes with the visit. `read` settles when the first tab has been read. */
export function openMailOverlay(visit: Visit, options: MailOptions): { fit(): void; read: Promise<void> } {
  const written = ownDrafts();
  const mailbox = new Mailbox(server, written, {
    // A send may finish after the visit has closed, and then there is no card left to draw. `draw`
    // is assigned further down, so nothing may report a change before that line has run.
    changed: () => visit.open && draw(),
    hasRead: () => void friendsPoller.poll(),
  });

  const card = box('mail');
  const toast = toastOn(card);
  const header = makeHeader(mailbox);
  const tabs: Record<MailTab, TabView> = {
    messages: makeMessagesTab(mailbox, toast),
    news: makeNewsTab(mailbox),
    feedback: makeFeedbackTab(mailbox, toast),
  };
  const draw = (): void => {
    card.classList.toggle('talking', mailbox.tab === 'messages' && mailbox.open !== undefined);
    // Only the tab in front is drawn. The hidden ones may fall behind, which does no harm: `show`
    // reports a change as soon as it switches, and that draws the new one.
    for (const [id, { view }] of Object.entries(tabs)) view.hidden = id !== mailbox.tab;
    header.draw();
    tabs[mailbox.tab].draw();
  };
  card.append(header.view, ...Object.values(tabs).map(({ view }) => view));
  swallowEvents(card);
  card.addEventListener('keydown', ({ key, isComposing }) => {
    // While a word is being composed with an input method, Escape belongs to that and must not
    // close the mail.
    if (key !== 'Escape' || isComposing) return;
    sfx.tick();
    options.back();
  });

  const fit = (): void => placeCard(card, options.place());
  // The card is placed before it enters the page, so it never shows at a wrong spot. `placeCard`
  // measures nothing on the card itself, which makes this order possible.
  fit();
  document.body.append(card);
  window.visualViewport?.addEventListener('resize', fit);
  // The header's counts come partly from this poller, so they must follow it between the mail's
  // own reads.
  visit.onLeave(friendsPoller.onChange(header.draw));

  // Nothing is asked while the page is in the background.
  const refresh = setInterval(() => document.hidden || void mailbox.refresh(), MAIL_POLL_MS);
  visit.onLeave(() => {
    clearInterval(refresh);
    window.visualViewport?.removeEventListener('resize', fit);
    card.remove();
    written.leave();
    void friendsPoller.poll();
  });
  // This makes the first drawing, through `changed`, so it has to come after the tabs and `draw`.
  // `read` settles even when the server fails, because the mailbox turns a failure into a text.
  return { fit, read: mailbox.show(options.tab ?? 'messages', options.with) };
}

/**
 * In page pixels, like the areas. The card gets no lower than this, even when the keyboard leaves
 * less room.
 */
const leastHeight = 160;
/** Above a keyboard and under this, there is only room to read the last letter and to answer it. */
const lowHeight = 220;

/** It ends above a phone's keyboard, and moves up when that leaves too little of it. */
function placeCard(card: HTMLElement, { x, y, w, h }: Area): void {
  const viewport = window.visualViewport;
  // The room runs from `y` to 6 pixels above the lower edge of what is visible. With y 100, h 600
  // and 200 visible pixels it is 94: the height becomes 160 and the top moves up by 66 to 34, so
  // the card ends at 194. With 400 visible the room is 294, and the card only shrinks.
  const room = viewport ? viewport.height + viewport.offsetTop - y - 6 : h;
  const height = Math.max(leastHeight, Math.min(h, room));
  const top = Math.max(0, y - Math.max(0, height - room));
  setStyles(card, { left: `${x}px`, top: `${top}px`, width: `${w}px`, height: `${height}px` });
  // A card whose own place is lower than `lowHeight` is not called low unless it has been shrunk:
  // with h 200 and room enough, 200 is not under 200.
  card.classList.toggle('low', height < Math.min(h, lowHeight));
  card.classList.toggle('small', isSmallScreen());
  // This takes the full `h` and not the shrunken height, so an opening keyboard does not change
  // the layout under the player's hands.
  card.classList.toggle('narrow', !isRoomyPlace({ width: w, height: h }));
}

function makeHeader(mailbox: Mailbox): TabView {
  const labels: [MailTab, string][] = [
    ['messages', translate('Messages')],
    ['news', translate('Announcements')],
    ['feedback', translate('Feedback')],
  ];
  const tabs = labels.map(([id, label]) => {
    const open = (): void => {
      if (mailbox.tab === id) return;
      sfx.tick();
      void mailbox.show(id);
    };
    const button = mailButton('button', open);
    // The bare number is the record, so the button's content is replaced only when its count
    // changes. At 0 the badge is left out.
    return { id, button, count: refilled(button, (n: number) => [label, unreadBadge(n)]) };
  });
  const draw = (): void => {
    const { unread = 0, news = 0 } = friendsPoller.state?.mail ?? {};
    // Once the threads are read, their own sum wins over the poller, which may lag: threads with 2
    // and 1 unread show 3 even if the poller still says 5. The news count is hidden while that tab
    // is open, since opening it reads them.
    const counts = {
      messages: mailbox.threads?.reduce((sum, thread) => sum + thread.unread, 0) ?? unread,
      news: mailbox.tab === 'news' ? 0 : news,
      feedback: 0,
    };
    for (const { id, button, count } of tabs) {
      button.ariaPressed = String(id === mailbox.tab);
      count(counts[id]);
    }
  };
  return { view: box('row tabs', ...tabs.map(({ button }) => button)), draw };
}

function toastOn(card: HTMLElement): MailToast {
  return (text, bad = false) => {
    const line = box(bad ? 'toast pill red' : 'toast pill green', text);
    line.role = 'status';
    // The old toast goes before the new one is added, or the search could find the new one. The
    // old timer holds its own line, so when it fires it removes nothing else.
    card.querySelector('.toast')?.remove();
    card.append(line);
    setTimeout(() => line.remove(), bad ? 3500 : 3000);
  };
}
