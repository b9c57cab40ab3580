// What the player has written and not sent yet. It outlasts a failed call and a reload of the page. A text whose answer
// was lost is sent again under the same id, by which the server knows it.
import { failureText, isNetworkError } from '../../net/calls/failures.ts';
import { isRecord, isText, keys, readRecord, remove, writeJson } from '../../net/device/storage.ts';
import { newId } from '../../net/new-id.ts';

/** Where a draft goes: a conversation, or the notes to the Gods. */
export interface Destination {
  /** The ids of the texts there, as far as they have been read. */
  arrived(): readonly string[];
  /** Changes nothing when a text has arrived under this id. */
  send(text: string, id: string): Promise<void>;
}

/** A text that left without an answer. */
interface Unanswered {
  text: string;
  id: string;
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
    if (this.unanswered?.text !== text) this.unanswered = { text, id: newId() };
    this.sending = true;
    this.error = '';
    this.changed();
    try {
      await to.send(text, this.unanswered.id);
      this.unanswered = undefined;
      // What was typed meanwhile stays.
      const typed = this.text.trimStart();
      if (typed.startsWith(text)) this.text = typed.slice(text.length).trimStart();
      return true;
    } catch (error) {
      if (!isNetworkError(error)) this.unanswered = undefined;
      this.error = failureText(error);
      return false;
    } finally {
      this.sending = false;
      this.changed();
    }
  }

  /** After every read of the destination: a text that got through after all is no longer a draft. */
  compareWith(to: Destination): void {
    const { sending, unanswered } = this;
    if (sending || !unanswered || !to.arrived().includes(unanswered.id)) return;
    this.unanswered = undefined;
    this.error = '';
    this.write(this.text.trim() === unanswered.text ? '' : this.text);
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
      const { text, id } = isRecord(stored.unanswered) ? stored.unanswered : {};
      draft.text = stored.text;
      if (isText(text) && isText(id)) draft.unanswered = { text, id };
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
