// The list of conversations, and beside it, or in its place where there is little room, the open one.
import { translate } from '../../i18n/translate.ts';
import { failureText } from '../../net/calls/failures.ts';
import type { MailMessage, MailThread, Named } from '../../net/types.ts';
import { sfx } from '../../ui/audio.ts';
import { appendWithEmotes, isOnlyEmotes } from '../../ui/screen/page-kit.ts';
import { iconElement, labelled } from '../../ui/screen/sheet-kit.ts';
import { makeComposer } from './composer.ts';
import type { Conversation } from './conversation.ts';
import { box, element, mailButton, note, refilled, timeStamp, unreadBadge } from './elements.ts';
import type { MailToast, Piece, TabView } from './elements.ts';
import type { Mailbox } from './mailbox.ts';

export function makeMessagesTab(mailbox: Mailbox, toast: MailToast): TabView {
  const list = box('threads scrolls');
  // `openId` is part of the record because the buttons are built with it. Without it the mark
  // would stay on the old thread when another is opened.
  const drawList = refilled(list, ({ threads, error, openId }: ReturnType<typeof listed>) => {
    // Unlike in the news, an error here takes the place of a list already read, until a read
    // succeeds. A conversation that fails to load keeps its own error and does not come through
    // here.
    if (error) return [note(error)];
    if (!threads) return [note(translate('Reading...'))];
    if (threads.length === 0)
      return [note(translate('No messages yet. Write to a friend from the Friends screen.'), 'letter')];
    return threads.map((thread) => threadButton(mailbox, thread, thread.id === openId));
  });
  const listed = () => ({
    threads: mailbox.threads,
    error: mailbox.errors.messages,
    openId: mailbox.open?.other.id,
  });

  const nobody = note(translate('Pick a conversation.'), 'letter');
  const side = box('talk', nobody);
  let shown: { conversation: Conversation; talk: TabView } | undefined;
  const view = box('messages', list, side);
  const draw = (): void => {
    const { open, threads } = mailbox;
    // True only once the threads are read and there are none: while they are undefined the
    // comparison is false.
    view.classList.toggle('none', !open && threads?.length === 0);
    // Compared by identity. While the same conversation is open its elements stay, and with them
    // the text being typed; `show` makes a new conversation even for the same friend, and so a new
    // talk.
    if (shown?.conversation !== open) {
      shown = open && { conversation: open, talk: makeTalk(mailbox, open, toast) };
      side.replaceChildren(shown?.talk.view ?? nobody);
    }
    drawList(listed());
    shown?.talk.draw();
  };
  return { view, draw };
}

/**
 * A `bdi` keeps a name written from right to left from upsetting the order of the pieces around
 * it. An admin's own name is not shown.
 */
const nameOf = ({ display_name, admin }: Named & { admin?: boolean }): HTMLElement =>
  element('bdi', 'name', ...(admin ? labelled(`⚡ ${translate('The Gods')}`) : [display_name]));

function threadButton(mailbox: Mailbox, thread: MailThread, isOpen: boolean): HTMLElement {
  const { admin, last, last_mine } = thread;
  const preview = box('preview', last_mine && translate('You: '));
  const press = (): void => {
    sfx.tick();
    // Pressing the open thread only ticks. Showing it again would start the conversation over.
    if (!isOpen) void mailbox.show('messages', thread);
  };
  return mailButton(
    isOpen ? 'slip marked' : 'slip',
    press,
    box(
      'row',
      nameOf(thread),
      thread.silenced && element('span', 'silenced', iconElement('bell')),
      unreadBadge(thread.unread),
      timeStamp(thread.last_at),
    ),
    appendWithEmotes(preview, admin ? translate(last) : last, 20),
  );
}

function makeTalk(mailbox: Mailbox, conversation: Conversation, toast: MailToast): TabView {
  // The change is already under way when it comes in. Success ticks; a failure sounds different
  // and becomes a red toast, so no rejection of the change goes unhandled.
  const attempt = (change: Promise<void>): void =>
    void change.then(sfx.tick, (error: unknown) => {
      sfx.nope();
      toast(failureText(error), true);
    });
  const close = (): void => {
    sfx.tick();
    mailbox.closeConversation();
  };

  const head = box('row head');
  // Until the first read `other` is undefined: the name comes from the conversation itself, and
  // the button to silence is left out, since nobody knows yet whether this is an admin. Silencing
  // makes a new `with`, which redraws the button with the opposite action.
  const drawHead = refilled(head, (other: Conversation['with']) => [
    mailButton('button to-list', close, `← ${translate('All messages')}`),
    nameOf(other ?? conversation.other),
    other?.admin === false &&
      mailButton(
        other.silenced ? 'button green' : 'button',
        () => attempt(mailbox.setSilenced(conversation, !other.silenced)),
        ...labelled(other.silenced ? translate('🔈 Hear again') : translate('🔇 Silence')),
      ),
  ]);
  const letters = makeLetters(conversation, () => attempt(mailbox.readOlder(conversation)));
  const notices = box('notices');
  const drawNotices = refilled(notices, noticesOf);
  const composer = makeComposer(mailbox.draftIn(conversation), () => mailbox.sendLetter(conversation));

  const draw = (): void => {
    const other = conversation.with;
    // An undefined `other` still fills the head the first time, because `refilled` wraps the
    // record in an array and so never compares undefined with undefined.
    drawHead(other);
    drawNotices(other);
    // The composer is hidden only when it is known that no answer is possible, so a player can
    // start typing before the first read is back.
    composer.view.hidden = other !== undefined && (other.admin || !other.friend);
    composer.draw();
    letters.draw();
  };
  return { view: box('conversation', head, letters.view, notices, composer.view), draw };
}

function noticesOf(other: Conversation['with']): Piece[] {
  if (!other) return [];
  if (other.admin)
    return [
      box('', translate("The Gods' messages cannot be answered here. Write to them from the Feedback tab.")),
    ];
  // Both lines can stand together, for somebody who is silenced and no longer a friend.
  return [
    other.silenced &&
      box('', translate('You have silenced them: nothing they write reaches you. They are not told.')),
    !other.friend && box('', translate('You can only write to your friends.')),
  ];
}

/** It scrolls from its lower end: older letters come in above without moving what is being read. */
function makeLetters(conversation: Conversation, readOlder: () => void): TabView {
  const view = box('letters scrolls');
  const shown = () => {
    const { messages, more, error } = conversation;
    // `read` tells an empty conversation from one that has not been loaded, as both have no
    // messages.
    return { messages, more, error, read: conversation.with !== undefined };
  };
  const refill = refilled(view, ({ messages, more, error, read }: ReturnType<typeof shown>) => {
    if (messages.length === 0)
      return [note(error || (read ? translate('Nothing here yet. Say hello!') : translate('Reading...')))];
    const older = more && mailButton('button older', readOlder, translate('Older messages'));
    return [box('pile', older, ...messages.map(bubble))];
  });

  let newest: string | undefined;
  const draw = (): void => {
    // This must come before the jump below, because refilling puts the old scroll position back.
    refill(shown());
    const last = conversation.messages.at(-1)?.id;
    // 0 is the lower end here. A new last letter brings the view down to it, while an older page
    // leaves the last id as it is and the reader where they were.
    if (last !== newest) view.scrollTop = 0;
    newest = last;
  };
  return { view, draw };
}

function bubble({ body, mine, from_admin, created_at }: MailMessage): HTMLElement {
  // A letter of nothing but emotes gets no bubble and shows them at 64 instead of 27. In the other
  // letters only the Gods' words are translated; a player's stay as written.
  const words = isOnlyEmotes(body)
    ? appendWithEmotes(box(''), body, 64)
    : appendWithEmotes(box('bubble written'), from_admin ? translate(body) : body, 27);
  // `mine` is asked first, so an admin's own letters stand on their own side.
  return box(`letter ${mine ? 'mine' : from_admin ? 'gods' : 'theirs'}`, words, timeStamp(created_at));
}
