// Friends, challenges, news and mail.

export interface Friend {
  id: string;
  display_name: string;
  online: boolean;
  busy: boolean;
  rating: number;
  title: string | null;
}

export interface Named {
  id: string;
  display_name: string;
}

/**
 * In `flags` an absent `maintenance` means open, whereas in `Standing` it counts as closed, so the
 * two can't share one check.
 */
export interface FriendsState {
  /** What is open; absent means open. */
  flags: { maintenance?: boolean; runs?: boolean; pvp?: boolean; challenges?: boolean };
  code: string;
  friends: readonly Friend[];
  requests_in: readonly Named[];
  requests_out: readonly Named[];
  challenges_in: readonly Named[];
  /**
   * One record or null, where `challenges_in` is a list. `status` is open text, so a reader has to
   * cope with values it doesn't know.
   */
  challenge_out: { status: string; match_id?: string | null; display_name?: string } | null;
  mail?: { unread: number; news: number };
}

export interface News {
  items: readonly { title: string; body: string; created_at: string }[];
  /**
   * Null has to be handled before it is compared with an item's `created_at`.
   */
  seen_at: string | null;
}

export interface FeedbackNote {
  id: string;
  body: string;
  created_at: string;
  /** Read by the keepers. */
  done: boolean;
}

export interface MailThread extends Named {
  admin: boolean;
  silenced: boolean;
  unread: number;
  last: string;
  last_mine: boolean;
  last_at: string;
}

export interface MailMessage {
  id: string;
  body: string;
  mine: boolean;
  from_admin?: boolean;
  created_at: string;
}

export interface MailPage {
  /** Oldest first. */
  messages: readonly MailMessage[];
  more: boolean;
  /**
   * A `MailThread` can't stand in here, since it lacks `friend`.
   */
  with: Named & { admin: boolean; friend: boolean; silenced: boolean };
}
