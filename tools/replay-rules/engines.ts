// The rules of any version in Node, for tests and measurements: the same module that a page would fetch.
import { currentEngine, rulesVersion, type RulesEngine } from '../../src/td/engine.ts';
import { bundleRules } from './bundle.ts';

const made = new Map<number, Promise<RulesEngine>>([[rulesVersion, Promise.resolve(currentEngine)]]);

export function engineOf(version: number): Promise<RulesEngine> {
  if (!made.has(version)) made.set(version, bundleRules(version).then(importText));
  return made.get(version)!;
}

function importText(source: string): Promise<RulesEngine> {
  return import(/* @vite-ignore */ `data:text/javascript;base64,${Buffer.from(source).toString('base64')}`);
}
