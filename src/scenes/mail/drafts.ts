// What the player has written and not sent yet. It outlasts a failed call and a reload of the page, and a text whose
// answer was lost is looked for among those that arrived before it is sent again.
import { failureText, isNetworkError } from '../../net/calls/failures.ts';
import { isRecord, isText, keys, readRecord, remove, writeJson } from '../../net/device/storage.ts';

/** Where a draft goes: a conversation, or the notes to the Gods. */
export interface Destination {
  /** The player's own texts there, oldest first; undefined until they have been read. */
  arrived(): readonly { id: string; body: string }[] | undefined;
  read(): Promise<void>;
  send(text: string): Promise<void>;
}

/** A text that left without an answer, and the id of the last one that had arrived before it. */
interface Unanswered {
  text: string;
  after: string;
}

export class Draft {
  text = '';
  sending = false;
  /** Why the last try failed. */
  error = '';
  unanswered: Unanswered | undefined;

  constructor(private readonly changed: () => void) {}

  get canSend(): boolean {
    return !this.sending && this.text.trim() !== '';
  }

  write(text: string): void {
    this.text = text;
    this.changed();
  }

  /** Answers whether it has arrived. */
  async send(to: Destination): Promise<boolean> {
    if (!this.canSend) return false;
    const text = this.text.trim();
    this.sending = true;
    this.error = '';
    this.changed();
    try {
      if (this.unanswered || !to.arrived()) await to.read();
      if (this.foundIn(to) !== text) await this.post(to, text);
      this.unanswered = undefined;
      // What was typed meanwhile stays.
      const typed = this.text.trimStart();
      if (typed.startsWith(text)) this.text = typed.slice(text.length).trimStart();
      return true;
    } catch (error) {
      this.error = failureText(error);
      return false;
    } finally {
      this.sending = false;
      this.changed();
    }
  }

  /** After every read of the destination: a text that got through after all is no longer a draft. */
  compareWith(to: Destination): void {
    const found = this.foundIn(to);
    if (this.sending || found === undefined) return;
    this.unanswered = undefined;
    this.error = '';
    this.write(this.text.trim() === found ? '' : this.text);
  }

  private async post(to: Destination, text: string): Promise<void> {
    this.unanswered = { text, after: to.arrived()?.at(-1)?.id ?? '' };
    this.changed();
    try {
      await to.send(text);
    } catch (error) {
      if (!isNetworkError(error)) this.unanswered = undefined;
      throw error;
    }
  }

  /** The unanswered text, if it has arrived. */
  private foundIn(to: Destination): string | undefined {
    if (!this.unanswered) return undefined;
    const { text, after } = this.unanswered;
    const arrived = to.arrived() ?? [];
    const since = arrived.slice(arrived.findIndex(({ id }) => id === after) + 1);
    return since.some(({ body }) => body === text) ? text : undefined;
  }
}

/** All drafts of one player, by the id of whom they are for. */
export class Drafts {
  private readonly drafts = new Map<string, Draft>();
  /** Hears of every change to any of them. */
  onChange: () => void = () => {};

  constructor(readonly writer: string) {
    const kept = readRecord(keys.mailDrafts);
    if (kept.writer !== writer || !isRecord(kept.drafts)) return;
    for (const [to, stored] of Object.entries(kept.drafts)) {
      if (!isRecord(stored) || !isText(stored.text)) continue;
      const draft = this.for(to);
      const { text, after } = isRecord(stored.unanswered) ? stored.unanswered : {};
      draft.text = stored.text;
      if (isText(text) && isText(after)) draft.unanswered = { text, after };
    }
  }

  for(to: string): Draft {
    const draft = this.drafts.get(to) ?? new Draft(() => this.changed());
    this.drafts.set(to, draft);
    return draft;
  }

  /** Drops what was only typed. What the player meant to send waits for the next visit. */
  leave(): void {
    this.onChange = () => {};
    for (const [to, { sending, unanswered, error }] of this.drafts)
      if (!sending && !unanswered && !error) this.drafts.delete(to);
    this.changed();
  }

  private changed(): void {
    const written = [...this.drafts]
      .filter(([, { text }]) => text !== '')
      .map(([to, { text, unanswered }]) => [to, { text, unanswered }]);
    if (written.length === 0) remove(keys.mailDrafts);
    else writeJson(keys.mailDrafts, { writer: this.writer, drafts: Object.fromEntries(written) });
    this.onChange();
  }
}
