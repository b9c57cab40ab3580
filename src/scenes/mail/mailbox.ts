// What the mail knows during one visit, and what it asks of the server. Nothing here touches the page.
import { failureText } from '../../net/calls/failures.ts';
import type { ServerCalls } from '../../net/calls/operations.ts';
import type { FeedbackNote, MailThread, Named, News } from '../../net/types.ts';
import { Conversation } from './conversation.ts';
import type { Destination, Draft, Drafts } from './drafts.ts';

export type MailTab = 'messages' | 'news' | 'feedback';

export type MailServer = Pick<
  ServerCalls,
  'mailThreads' | 'mailPage' | 'mailSend' | 'mailSilence' | 'newsGet' | 'feedbackGet' | 'feedbackSend'
>;

export interface MailListener {
  changed(): void;
  /** The server now counts something as read. */
  hasRead(): void;
}

export class Mailbox {
  tab: MailTab = 'messages';
  /** These three are undefined until they have been read. */
  threads: readonly MailThread[] | undefined;
  news: News | undefined;
  /** The latest first. */
  notes: readonly FeedbackNote[] | undefined;
  /** Why the last read of a tab failed. */
  readonly errors: Record<MailTab, string> = { messages: '', news: '', feedback: '' };
  open: Conversation | undefined;

  private readonly gods: Destination = {
    arrived: () => (this.notes ?? []).map(({ id }) => id),
    send: async (text, id) => {
      const note = await this.server.feedbackSend(text, id);
      this.notes = [note, ...(this.notes ?? []).filter((other) => other.id !== note.id)];
    },
  };

  constructor(
    private readonly server: MailServer,
    private readonly drafts: Drafts,
    private readonly listener: MailListener,
  ) {
    drafts.onChange = listener.changed;
  }

  get feedback(): Draft {
    return this.drafts.for('feedback');
  }

  draftIn({ other }: Conversation): Draft {
    return this.drafts.for(other.id);
  }

  /** Opens a tab and reads it; in Messages, with a conversation if one is named. */
  show(tab: MailTab, other?: Named): Promise<void> {
    this.tab = tab;
    if (other) this.open = new Conversation(this.server, other);
    this.listener.changed();
    return this.read(tab);
  }

  closeConversation(): void {
    this.open = undefined;
    this.listener.changed();
  }

  /** What is asked again and again. Notes change too rarely for that. */
  async refresh(): Promise<void> {
    if (this.tab !== 'feedback') await this.read(this.tab);
  }

  async sendLetter(conversation: Conversation): Promise<boolean> {
    const sent = await this.draftIn(conversation).send(conversation);
    if (sent) void this.refresh();
    return sent;
  }

  sendFeedback(): Promise<boolean> {
    return this.feedback.send(this.gods);
  }

  async readOlder(conversation: Conversation): Promise<void> {
    await conversation.readOlder();
    this.listener.changed();
  }

  async setSilenced(conversation: Conversation, silenced: boolean): Promise<void> {
    await this.server.mailSilence(conversation.other.id, silenced);
    conversation.with &&= { ...conversation.with, silenced };
    this.changeThread(conversation, { silenced });
    this.listener.changed();
  }

  private async read(tab: MailTab): Promise<void> {
    try {
      if (tab === 'news') await this.readNews();
      else if (tab === 'feedback') await this.readNotes();
      else await this.readMessages();
      this.errors[tab] = '';
    } catch (error) {
      this.errors[tab] = failureText(error);
    }
    this.listener.changed();
  }

  /** The conversation comes first: the list then counts it as read. */
  private async readMessages(): Promise<void> {
    if (this.open) await this.readConversation(this.open);
    this.threads = await this.server.mailThreads();
  }

  private async readConversation(conversation: Conversation): Promise<void> {
    try {
      await conversation.read();
      this.draftIn(conversation).compareWith(conversation);
      this.changeThread(conversation, { unread: 0 });
      this.listener.hasRead();
    } catch (error) {
      conversation.error = failureText(error);
    }
    this.listener.changed();
  }

  /** What was new when the player came stays so while they read it. */
  private async readNews(): Promise<void> {
    const { items, seen_at } = await this.server.newsGet();
    this.news = { items, seen_at: this.news ? this.news.seen_at : seen_at };
    this.listener.hasRead();
  }

  private async readNotes(): Promise<void> {
    this.notes = await this.server.feedbackGet();
    this.feedback.compareWith(this.gods);
  }

  private changeThread({ other }: Conversation, change: Partial<MailThread>): void {
    this.threads = this.threads?.map((thread) =>
      thread.id === other.id ? { ...thread, ...change } : thread,
    );
  }
}
