/*
 * Checks row by row where a query string and a visitor lead, and which standing keeps a player
 * out. Both tables hand plain values straight to the functions, so no scene is opened and no
 * server is asked.
 */
import { expect, it } from 'vitest';
import { chooseLaunch, closedFor } from './launch.ts';

const stranger = { known: false, returning: false };
const known = { known: true, returning: false };

it.each([
  ['', stranger, { scene: 'Menu', plain: true, film: true }],
  ['scene=', known, { scene: 'Home', plain: true, film: true }],
  ['nointro', known, { scene: 'Home', plain: true, film: false }],
  // A sign-in that led away from the page is finished at the gate, whoever played here before.
  ['', { known: true, returning: true }, { scene: 'Menu', plain: true, film: false }],
  ['scene=defend', stranger, { scene: 'Grove', data: {}, plain: false, film: false }],
  ['scene=defend&practice', stranger, { scene: 'Grove', data: { practice: true } }],
  ['scene=summit&stop=north-5&practice', known, { scene: 'Summit', data: { stop: 'north-5' } }],
  ['scene=summit&stop=', known, { scene: 'Summit', data: {} }],
  ['scene=team&practice&stop=north-5', known, { scene: 'Team', data: {} }],
  ['scene=Home', stranger, { scene: 'Menu', plain: false, film: false }],
])('?%s leads to the right place', (query, visitor, expected) => {
  // toMatchObject compares only the fields that a row names, so the rows without plain or film
  // leave those two unchecked.
  expect(chooseLaunch(new URLSearchParams(query), visitor)).toMatchObject(expected);
});

// A ban is named before anything else, and only a maintenance of exactly true counts as open, so
// an empty standing is closed too.
it.each([
  [{ banned: true, maintenance: true }, 'banned'],
  [{ banned: false, maintenance: false }, 'maintenance'],
  [{}, 'maintenance'],
  [{ banned: false, maintenance: true }, undefined],
])('a standing of %j closes the gate for the right reason', (standing, why) => {
  expect(closedFor(standing)?.why).toBe(why);
});
