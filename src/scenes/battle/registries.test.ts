/*
 * Checks in which order `PanelList` closes panels and which ones it spares, with plain objects in
 * place of a running scene. `opened` registers five panels and returns the list with a log of
 * closed names; each test acts on the list and compares that log. Order counts there: rank decides
 * it for Escape, registration order for the rest.
 */
import { expect, it } from 'vitest';
import { PanelList, panelRanks, type OpenPanel } from './registries.ts';

const box = () => ({ centre: { x: 100, y: 100 }, w: 40, h: 40 });

function opened() {
  const list = new PanelList();
  const closed: string[] = [];
  const panels: Record<string, Partial<OpenPanel>> = {
    settings: { rank: panelRanks.dialog, box },
    leave: { rank: panelRanks.dialog, modal: true },
    aim: { rank: panelRanks.aim, modal: true },
    tip: {},
    ring: { rank: panelRanks.selection },
  };
  for (const [name, panel] of Object.entries(panels)) {
    // The log is also the state: a name in it means closed, which is what lets the loop over
    // `closeTop` end.
    list.register({ ...panel, isOpen: () => !closed.includes(name), close: () => closed.push(name) });
  }
  return { list, closed };
}

it('Escape closes one panel at a time, from the top', () => {
  const { list, closed } = opened();
  while (list.closeTop());
  expect(closed).toEqual(['aim', 'leave', 'settings', 'tip', 'ring']);
});

it('a press closes what is neither modal nor under it', () => {
  const { list, closed } = opened();
  list.closeOutside({ x: 110, y: 90 }, []);
  expect(closed).toEqual(['tip', 'ring']);
  // Now 30 from the centre, beyond half of 40, so the press misses the box that held the first
  // one.
  list.closeOutside({ x: 130, y: 90 }, []);
  expect(closed).toEqual(['tip', 'ring', 'settings']);
});

it('a press on what covers everything closes nothing under it', () => {
  const { list, closed } = opened();
  let talking = true;
  list.register({ isOpen: () => talking, close: () => {}, modal: true, covering: true });
  list.closeOutside({ x: 130, y: 90 }, []);
  expect(closed).toEqual([]);
  talking = false;
  list.closeOutside({ x: 130, y: 90 }, []);
  expect(closed).toEqual(['settings', 'tip', 'ring']);
});

it('a dialog takes the place of another, even of one that stays open otherwise', () => {
  const { list, closed } = opened();
  expect(list.hasDialog).toBe(true);
  list.closeDialogs();
  expect(list.hasDialog).toBe(false);
  expect(closed).toEqual(['settings', 'leave']);
});
