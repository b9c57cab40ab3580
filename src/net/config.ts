// Where the game's servers, chains and sign-in service are. What differs between two deployments of the game stands
// here, but for the creatures' pictures (`ombrel/creatures/figures.ts`); each value can be set when the pages are built.

/** The page's own server puts this on the window when it has a game server to offer. */
interface GameServer {
  /** Its hosted backend answers under <address>/backend, its HTTP API under <address>/api. */
  address: string;
  key: string;
  /** Values for the settings below, by their names; they win over those of the build. */
  settings?: Readonly<Record<string, string>>;
}

const injected = (globalThis as { __gameServer?: GameServer }).__gameServer;
const env: Readonly<Record<string, string | undefined>> = { ...import.meta.env, ...injected?.settings };
const query = new URLSearchParams(typeof location === 'undefined' ? '' : location.search);

const withoutSlash = (address: string): string => address.replace(/\/$/, '');

/** As recorded fights name it, see `replays/candidates.ts`. */
export { version as appVersion } from '../../package.json';

// The game server

export const backendAddress = env.VITE_BACKEND_ADDRESS ?? (injected ? `${injected.address}/backend` : '');
/** May be read by everybody who loads the page. */
export const backendKey = env.VITE_BACKEND_KEY ?? injected?.key ?? '';
export const siteBase = withoutSlash(env.VITE_SITE_BASE ?? injected?.address ?? '');

/** Without a game server the game runs offline from the start. */
export const backendConfigured = backendAddress !== '' && backendKey !== '';

/** No server at all: canned answers from the page itself. */
export const mockMode = query.get('mock') === '1';
/** With `mockMode`: duels between two tabs of this browser. */
export const localMatches = query.get('localmatch') === '1';

/** No call to a server waits longer than this. */
export const answerLimitMs = 15_000;

// The sign-in service for players without a wallet

export const AUTHORIZE_ADDRESS = env.VITE_ACCOUNT_AUTHORIZE ?? '';
/** Empty where that sign-in is not offered. */
export const accountClientId = AUTHORIZE_ADDRESS === '' ? '' : (env.VITE_ACCOUNT_CLIENT ?? '');
/** The link that opens the phone app again. */
export const APP_CALLBACK = 'ombreltarnwick://callback';
/** How long that link may take once the app is in front again. */
export const SIGN_IN_GRACE_MS = 2500;

// The chains

export interface Chain {
  name: string;
  rpc: string;
  explorer: string;
}

const mainChainId = Number(env.VITE_MAIN_CHAIN_ID ?? 51_001);
export const TEST_CHAIN_ID = Number(env.VITE_TEST_CHAIN_ID ?? 51_002);

export const CHAINS: Readonly<Record<number, Chain>> = {
  [mainChainId]: {
    name: 'Selka Mainnet',
    rpc: env.VITE_MAIN_CHAIN_RPC ?? '',
    explorer: withoutSlash(env.VITE_MAIN_CHAIN_EXPLORER ?? ''),
  },
  [TEST_CHAIN_ID]: {
    name: 'Selka Dravel Testnet',
    rpc: env.VITE_TEST_CHAIN_RPC ?? '',
    explorer: withoutSlash(env.VITE_TEST_CHAIN_EXPLORER ?? ''),
  },
};

export const mainChainRpc = CHAINS[mainChainId]?.rpc ?? '';
export const testChainRpc = CHAINS[TEST_CHAIN_ID]?.rpc ?? '';
export const testExplorer = CHAINS[TEST_CHAIN_ID]?.explorer ?? '';

/** On the main network. */
export const CREATURE_CONTRACT = env.VITE_CREATURE_CONTRACT ?? '';
export const MULTICALL_CONTRACT = env.VITE_MULTICALL_CONTRACT ?? '';
/** On the test network. */
export const STONE_CONTRACT = env.VITE_STONE_CONTRACT ?? '';
export const SHOP_CONTRACT = env.VITE_SHOP_CONTRACT ?? '';

const isContract = (address: string): boolean => /^0x[0-9a-f]{40}$/.test(address);
export const stonesConfigured = isContract(STONE_CONTRACT);
export const shopConfigured = isContract(SHOP_CONTRACT);

/** Price labels say so. */
export const paysOnTestNetwork = true;

/** A player who waits for a fight is not kept longer by any one call: the fight then starts unrecorded. */
export const startLimitMs = 6000;
