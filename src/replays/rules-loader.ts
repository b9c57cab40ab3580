// Fetches the module of an older rules version when a replay first needs it, and keeps it for as long as the page lives.
import { currentEngine, rulesVersion, type RulesEngine } from '../td/engine.ts';
import { within } from '../net/waiting.ts';
import { isRecord } from '../td/untrusted.ts';

const longestLoadMs = 30_000;

const loadedEngines = new Map<number, RulesEngine>([[rulesVersion, currentEngine]]);
const enginesLoading = new Map<number, Promise<RulesEngine | undefined>>();
const failedLoads = new Map<number, number>();

type Importer = (address: string, version: number) => Promise<unknown>;

let importModule: Importer = (address) => import(/* @vite-ignore */ address);

/** Another source of the modules, for where no page has them beside it. */
export function useRulesImporter(importer: Importer): void {
  importModule = importer;
}

export function rulesModuleUrl(version: number): string {
  // Not beside the page: some hosts serve it at "/play/".
  const address = new URL(`/replay-rules/v${version}.js`, globalThis.location?.href ?? 'http://localhost/');
  // A browser may remember that an address failed, and never ask for it again.
  if (failedLoads.has(version)) address.search = `again=${failedLoads.get(version)}`;
  return address.href;
}

/** Never fails: nothing when the module cannot be had just now. */
export async function loadRulesWorld(version: number): Promise<RulesEngine | undefined> {
  if (loadedEngines.has(version)) return loadedEngines.get(version);
  if (!enginesLoading.has(version)) {
    enginesLoading.set(
      version,
      load(version).finally(() => enginesLoading.delete(version)),
    );
  }
  return enginesLoading.get(version);
}

/** The rules of a file that has been checked. Loads nothing: today's rules stand in for any that are not there. */
export function rulesWorld(version: number | undefined): RulesEngine {
  return loadedEngines.get(version ?? rulesVersion) ?? currentEngine;
}

async function load(version: number): Promise<RulesEngine | undefined> {
  try {
    const module = await within(importModule(rulesModuleUrl(version), version), longestLoadMs);
    if (!isEngine(module)) throw new Error('it is no module of the rules');
    loadedEngines.set(version, module);
    return module;
  } catch (error) {
    console.warn(`[replay] world ${version} could not be loaded:`, error);
    failedLoads.set(version, (failedLoads.get(version) ?? 0) + 1);
    return undefined;
  }
}

function isEngine(module: unknown): module is RulesEngine {
  return isRecord(module) && Object.keys(currentEngine).every((name) => typeof module[name] === 'function');
}
