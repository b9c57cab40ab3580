// The two tabs of the Gods: what they announce, and what the player writes to them.
import { translate } from '../../i18n/translate.ts';
import type { FeedbackNote, News } from '../../net/types.ts';
import { MAIL_MAX_LENGTH } from '../../ui/screen/page-kit.ts';
import { makeWriting } from './composer.ts';
import { box, element, note, refilled, timeStamp, type MailToast, type TabView } from './elements.ts';
import type { Mailbox } from './mailbox.ts';

/**
 * Only the news and the error reach `refill`, so a poll rebuilds the list when one of them
 * differs, or when an age read from an `_at` field does.
 */
export function makeNewsTab(mailbox: Mailbox): TabView {
  const view = box('page scrolls');
  const shown = () => ({ news: mailbox.news, error: mailbox.errors.news });
  const refill = refilled(view, ({ news, error }: ReturnType<typeof shown>) => {
    // The error counts only while nothing has been read. Once there is news, a failed refresh
    // leaves the old items standing.
    if (!news) return [note(error || translate('Reading...'))];
    if (news.items.length === 0) return [note(translate('No announcements yet.'), 'bell')];
    return news.items.map((item) => announcement(item, news.seen_at));
  });
  return { view, draw: () => refill(shown()) };
}

function announcement({ title, body, created_at }: News['items'][number], seen: string | null): HTMLElement {
  // Without a `seen` every item is new. Otherwise only a strictly later one is: an item created at
  // the very moment of `seen` gets no mark.
  const isNew = !seen || Date.parse(created_at) > Date.parse(seen);
  const pill = isNew && box('pill red', translate('NEW'));
  return box(
    isNew ? 'slip marked' : 'slip',
    box('row', element('h2', '', translate(title)), pill, timeStamp(created_at)),
    box('written', translate(body)),
  );
}

export function makeFeedbackTab(mailbox: Mailbox, toast: MailToast): TabView {
  const writing = makeWriting({
    draft: mailbox.feedback,
    label: translate('Your feedback...'),
    max: MAIL_MAX_LENGTH,
    rows: 4,
    send: async () => {
      // The toast waits for a true answer. The answer is also handed on, so the writing piece
      // learns of a failure too.
      const sent = await mailbox.sendFeedback();
      if (sent) toast(translate('Thank you! The Gods will read it.'));
      return sent;
    },
  });

  // The pile is the only part that is refilled. The field stays the same element beside it, so new
  // notes do not take the caret out of a half-written text.
  const list = box('pile');
  const shown = () => ({ notes: mailbox.notes, error: mailbox.errors.feedback });
  const refill = refilled(list, ({ notes, error }: ReturnType<typeof shown>) => {
    if (!notes) return [note(error || translate('Reading...'))];
    return notes.length === 0 ? [note(translate('Nothing sent yet.'))] : notes.map(sentNote);
  });

  const invitation = translate(
    'Found a bug, have an idea, or want to tell us something? Write it here and the Gods — the people who make Ombrel Tarnwick — will read it.',
  );
  const view = box(
    'page scrolls',
    box('', invitation),
    writing.field,
    box('row', writing.error, writing.counter, writing.button),
    element('h2', '', translate('What you have sent')),
    list,
  );
  const draw = (): void => {
    writing.draw();
    refill(shown());
  };
  return { view, draw };
}

/**
 * The body is shown as the player wrote it, while announcements go through `translate`. The pill
 * is left out until `done` is true.
 */
function sentNote({ body, created_at, done }: FeedbackNote): HTMLElement {
  const pill = done && box('pill green', translate('Read by the Gods'));
  return box('slip', box('row from-right', pill, timeStamp(created_at)), box('written', body));
}
