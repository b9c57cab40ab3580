// The letters between the player and one other, as far as they have been read from the server.
import type { ServerCalls } from '../../net/calls/operations.ts';
import type { MailMessage, MailPage, Named } from '../../net/types.ts';
import type { Destination } from './drafts.ts';

export class Conversation implements Destination {
  /** Oldest first. */
  messages: readonly MailMessage[] = [];
  /** The server has older ones. */
  more = false;
  /** Undefined until it has been read. */
  with: MailPage['with'] | undefined;
  /** Why the last read failed. */
  error = '';
  /** Reads and sends are numbered, so that a slow answer does not undo a later one. */
  private asked = 0;
  private taken = 0;

  constructor(
    private readonly server: Pick<ServerCalls, 'mailPage' | 'mailSend'>,
    readonly other: Named,
  ) {}

  arrived(): string[] {
    return this.messages.map(({ id }) => id);
  }

  /** Reads the newest page, and keeps the older letters that lead up to it. */
  async read(): Promise<void> {
    const turn = ++this.asked;
    const page = await this.server.mailPage(this.other.id);
    if (turn < this.taken) return;
    this.taken = turn;
    const joint = this.messages.findIndex(({ id }) => id === page.messages[0]?.id);
    const older = this.messages.slice(0, Math.max(0, joint));
    if (older.length === 0) this.more = page.more;
    this.messages = [...older, ...page.messages];
    this.with = page.with;
    this.error = '';
  }

  async readOlder(): Promise<void> {
    const oldest = this.messages[0]?.id;
    if (oldest === undefined) return;
    const page = await this.server.mailPage(this.other.id, oldest);
    if (this.messages[0]?.id !== oldest) return;
    this.messages = [...page.messages, ...this.messages];
    this.more = page.more;
  }

  async send(text: string, id: string): Promise<void> {
    const message = await this.server.mailSend(this.other.id, text, id);
    this.taken = ++this.asked;
    if (!this.arrived().includes(message.id)) this.messages = [...this.messages, message];
  }
}
