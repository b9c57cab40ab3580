// Founding a tournament in six steps. What is left unfinished is there again when the wizard is next opened.
import { translate } from '../../../i18n/translate.ts';
import { serverErrorText } from '../../../net/calls/failures.ts';
import { server } from '../../../net/calls/server.ts';
import { perPlayer } from '../../../net/per-player.ts';
import { sfx } from '../../../ui/audio.ts';
import {
  closeButtonElement,
  el,
  iconElement,
  plainButton,
  setVerdict,
  sheetButton,
  sheetChip,
  type Content,
} from '../../../ui/screen/sheet-kit.ts';
import { onEnterInField, openOverlay } from '../../../ui/screen/sheet.ts';
import type { Visit } from '../../../ui/screen/visit.ts';
import { serverNow } from '../times.ts';
import { afflictionsStep } from './afflictions-step.ts';
import {
  firstFault,
  freshForm,
  startOf,
  steps,
  usualStart,
  type Filling,
  type Form,
  type Step,
} from './form.ts';
import { prizeStep } from './prize-step.ts';
import { reviewStep } from './review-step.ts';
import { sendForm } from './send.ts';
import { formatStep, nameStep, rulesStep } from './terms-steps.ts';

export interface WizardHost {
  /** The player's dust, as far as it is known by now. */
  purse(): number;
  /** Also when the wizard was closed while the server was being asked. */
  created(id: string, code: string | undefined): void;
  /** Only when there is no wizard to say it. */
  refused(why: string): unknown;
}

const bodies: Readonly<Record<Step, (filling: Filling) => Content[]>> = {
  Name: nameStep,
  Format: formatStep,
  Rules: rulesStep,
  Afflictions: afflictionsStep,
  Prize: prizeStep,
  Review: reviewStep,
};

const lastStep = steps.length - 1;

/** `sending` is kept with the form, so that a wizard which is opened again cannot put up the prize a second time. */
const saved = perPlayer((): { form?: Form; sending?: boolean } => ({}));

export function openTournamentForm(visit: Visit, host: WizardHost): void {
  if (saved().sending) host.refused(translate('Creating…'));
  else new Wizard(visit, host).begin();
}

class Wizard {
  private readonly kept = saved();
  private readonly resumed = this.kept.form !== undefined;
  private filling: Filling;
  private readonly rail = el('nav', '');
  private readonly body = Object.assign(el('div', 'sheet-body'), { tabIndex: -1 });
  private readonly message = Object.assign(el('p', 'sheet-message'), { role: 'alert' });
  private readonly footer = el('footer', '');
  private readonly close: () => void;

  constructor(
    visit: Visit,
    private readonly host: WizardHost,
  ) {
    this.filling = this.fill(this.kept.form ?? freshForm());
    const dismiss = (): void => {
      sfx.tick();
      this.close();
    };
    const startOver = sheetChip(translate('Start over'), 'beige', () => {
      sfx.tick();
      startOver.remove();
      this.filling = this.fill(freshForm());
      this.show(0);
    });
    const title = translate('NEW TOURNAMENT');
    const header = el(
      'header',
      '',
      el('h2', '', iconElement('trophy-3'), title),
      this.resumed && startOver,
      closeButtonElement(dismiss),
    );
    onEnterInField(this.body, () => this.goTo(Math.min(lastStep, this.filling.form.step + 1)));
    // Captured, so that what the change itself has to say stays.
    for (const change of ['input', 'click'])
      this.body.addEventListener(change, () => this.complain(''), true);
    const card = el('div', 'sheet-card wizard', header, this.rail, this.body, this.footer);
    this.close = openOverlay(visit, title, card, dismiss);
  }

  begin(): void {
    const { form } = this.filling;
    if (!(startOf(form) > serverNow())) form.when = usualStart();
    this.show(form.step);
    if (this.resumed) setVerdict(this.message, translate('Picked up where you left off.'), true);
  }

  private fill(form: Form): Filling {
    this.kept.form = form;
    return {
      form,
      draft: form.draft,
      purse: this.host.purse,
      complain: (why) => this.complain(why),
      edit: (step) => this.goTo(steps.indexOf(step)),
    };
  }

  /** Forward only past steps that will do. */
  private goTo(step: number): void {
    const { form, purse } = this.filling;
    if (step === form.step || this.kept.sending) return;
    if (this.stopsAt(firstFault(form, purse(), form.step, step))) return;
    sfx.tick();
    this.show(step);
  }

  private stopsAt(fault: ReturnType<typeof firstFault>): boolean {
    if (!fault) return false;
    if (fault.step !== this.filling.form.step) this.show(fault.step);
    this.complain(fault.why);
    return true;
  }

  private complain(why: string): void {
    setVerdict(this.message, why, false);
    if (why === '') return;
    sfx.nope();
    this.message.animate({ translate: ['0', '-6px', '6px', '0'] }, 220);
  }

  private show(step: number): void {
    const { form } = this.filling;
    const side = step < form.step ? -40 : 40;
    form.step = step;
    form.seen = Math.max(form.seen, step);
    this.rail.replaceChildren(...steps.map((name, n) => this.railButton(name, n)));
    this.message.textContent = '';
    const forward = this.forwardButton(step);
    this.footer.replaceChildren(
      ...(step > 0 ? [sheetButton(translate('◀ Back'), 'beige', () => this.goTo(step - 1))] : []),
      // The button that pays stands away from where the last step was pressed on.
      ...(step < lastStep ? [this.message, forward] : [forward, this.message]),
    );

    const { body } = this;
    body.replaceChildren(
      ...bodies[steps[step]!](this.filling).filter((part) => part !== false && part !== undefined),
    );
    body.scrollTop = 0;
    body.animate({ opacity: [0, 1], translate: [`${side}px`, '0'] }, { duration: 240, easing: 'ease-out' });
    // The button that led here is gone, and Tab has to go on from somewhere.
    (body.querySelector<HTMLElement>('[autofocus]') ?? body).focus({ preventScroll: true });
  }

  private railButton(name: Step, n: number): HTMLButtonElement {
    const { step, seen } = this.filling.form;
    const button = plainButton('', () => this.goTo(n), `${n + 1}. ${translate(name)}`);
    return Object.assign(button, { disabled: n > seen, ariaCurrent: n === step ? 'step' : null });
  }

  private forwardButton(step: number): HTMLButtonElement {
    if (step < lastStep)
      return sheetButton(translate(step === lastStep - 1 ? 'Review ▶' : 'Next ▶'), 'green', () =>
        this.goTo(step + 1),
      );
    const label = translate('Create — put up {n} dust', { n: this.filling.draft.prize_dust });
    const button = sheetButton(label, 'gold', () => void this.create(button));
    return button;
  }

  private async create(button: HTMLButtonElement): Promise<void> {
    const { form, logo, purse } = this.filling;
    // A prize that has left the purse already does not need to be in it.
    const dust = form.unanswered ? Infinity : purse();
    if (this.kept.sending || this.stopsAt(firstFault(form, dust))) return;
    const label = button.textContent;
    // Not `disabled`, which would take the focus away.
    const sending = (on: boolean): void => {
      this.kept.sending = on;
      Object.assign(button, { ariaDisabled: String(on), textContent: on ? translate('Creating…') : label });
    };
    sending(true);
    try {
      const { id, code } = await sendForm(form);
      delete this.kept.form;
      // It stands without its logo, too.
      if (logo) await server.uploadTournamentLogo(id, logo.slice(logo.indexOf(',') + 1)).catch(() => {});
      sfx.win();
      this.close();
      this.host.created(id, code);
    } catch (error) {
      const why = serverErrorText(error);
      if (this.body.isConnected) this.complain(why);
      else this.host.refused(why);
    } finally {
      sending(false);
    }
  }
}
