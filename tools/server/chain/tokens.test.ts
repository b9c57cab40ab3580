// Creatures, stones and gems of a wallet, through the page's own chain calls.
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import type * as Gems from '../../../src/net/chain/gems.ts';
import type * as Payments from '../../../src/net/chain/payments.ts';
import type * as Reads from '../../../src/net/chain/reads.ts';
import { TOKEN_UNIT } from '../../../src/tables/tokens.ts';
import type { TotemRarity } from '../../../src/td/content/totems.ts';
import { day, minute } from '../clock.ts';
import { newWalletPlayer, passTime, type WalletPlayer } from '../fixtures.ts';
import { transact } from '../world.ts';
import { giveStone, useServer } from './fixtures.ts';
import { nextNumber } from './ledger.ts';
import { chainIds, contracts } from './networks.ts';

vi.mock('../../../src/net/waiting.ts', async (load) => ({
  ...(await load<object>()),
  // Waiting costs nothing here, so only passTime and the like move the clock.
  pause: async () => {},
}));

const running = useServer();
let me: WalletPlayer;
let chain: typeof Reads & typeof Payments & typeof Gems;

beforeEach(async () => {
  me = await newWalletPlayer(running);
  // The page's chain functions are gathered in one object, imported again after each test's player
  // has been set up.
  chain = {
    ...(await import('../../../src/net/chain/reads.ts')),
    ...(await import('../../../src/net/chain/payments.ts')),
    ...(await import('../../../src/net/chain/gems.ts')),
  };
});

test('the signed text opens the wallet’s village, however it writes its address', async () => {
  const { enterWithWallet } = await import('../../../src/account/entrance.ts');
  const { requestWalletAccount } = await import('../../../src/account/provider.ts');
  const { linkWallet } = await import('../../../src/account/wallet-login.ts');
  // Capitals throughout, except that the prefix is turned back into a small x. It is still the
  // same address, and the server must find the same account.
  me.wallet.address = () => me.address.toUpperCase().replace('X', 'x');
  const entry = await enterWithWallet(await requestWalletAccount());
  expect(entry).toMatchObject({ who: `wallet:${me.address}`, created: false });
  expect(await linkWallet()).toBe(me.address);
});

// The wallet starts with twelve creatures, so the loop adds 83 to make 95. Batches of 40 then give
// the progress 40, 80, 95.
test('a wallet of 95 creatures is read in three batches, its genes once', async () => {
  const { creatures } = running.world.ledger;
  // 128 hex digits are 64 bytes, the full length of a creature's genes.
  const genes = `0x${'9'.repeat(128)}`;
  transact(running.world, () => {
    for (let n = 12; n < 95; n++)
      creatures.put({ id: nextNumber(creatures), owner: me.address, lentTo: null, genes });
  });
  const progress: number[] = [];
  const ids = await chain.readOwnedOmbrelIds(me.address, 1000, (done) => progress.push(done));
  // Putting the ids into a set shows that no creature was read twice where two batches meet.
  expect([new Set(ids).size, progress]).toEqual([95, [40, 80, 95]]);
  const last = ids.at(-1)!;
  expect((await chain.readGenes(ids)).get(last)).toBe(genes);
  // With the creature gone from the ledger, the genes can only come from what the page remembers.
  transact(running.world, () => creatures.remove(String(last)));
  expect((await chain.readGenes([last])).get(last)).toBe(genes);
});

test('the server vouches for what a wallet owns or was lent, and for nobody else’s', async () => {
  const [owned] = await chain.readOwnedOmbrelIds(me.address);
  const { delegated = [] } = await me.server.lentOmbrels(me.address);
  // One creature of the wallet's own and the one it was lent, which is why two entries are
  // expected.
  const ids = [owned, ...delegated].map((id) => `ombrel:${id}`);
  // An empty object matches any entry, so this checks how many were accepted and refused, not what
  // they contain.
  expect(await me.server.roster(ids, ids[0], 'clearing')).toMatchObject({ roster: [{}, {}], refused: [] });
  expect(await me.server.lands(me.address)).toMatchObject({ held: 2 });
  const other = await newWalletPlayer(running);
  expect(await other.server.roster(ids, ids[0], 'clearing')).toMatchObject({ roster: [], refused: [{}, {}] });
});

test('nobody sends in another’s name', async () => {
  const victim = me.address;
  const thief = await newWalletPlayer(running);
  // The wallet gives the victim's address but still signs with its own secret, so the signature
  // does not fit the sender.
  thief.wallet.address = () => victim;
  await expect(chain.dripTestQud('extension', chainIds.test, victim, contracts.faucet)).rejects.toThrow(
    'signature',
  );
});

describe('a stone', () => {
  const burn = (token: string) =>
    chain.importStoneOnChain('extension', me.address, contracts.stones, chainIds.test, token);
  /** How often it exists: at home, and as a token. */
  const copies = async (): Promise<number[]> => [
    (await me.server.totemsGet()).stones.length,
    (await chain.readChainStones(me.address)).length,
  ];

  test('goes out and comes home as it was, once', async () => {
    const id = giveStone(running, me, 'epic');
    const { stones } = await me.server.totemsGet();
    const ticket = await me.server.stoneExport(id);
    // The signature is genuine but the energy is not the signed one, so the contract refuses. The
    // ticket remains good for the true mint below.
    await expect(chain.mintStoneOnChain('extension', { ...ticket, energy: 10 })).rejects.toThrow('refused');
    await expect(chain.mintStoneOnChain('extension', { ...ticket, parts: [1] })).rejects.toThrow(
      'nine numbers',
    );
    const token = await chain.mintStoneOnChain('extension', ticket);
    // The same ticket a second time: its purpose has been honoured, so no second token is made.
    await expect(chain.mintStoneOnChain('extension', ticket)).rejects.toThrow('refused');
    expect(await me.server.stoneExportDone(id, token)).toMatchObject({
      onchain: [{ id, state: 'out', token }],
    });
    expect(await chain.readChainStones(me.address)).toEqual([{ token, parts: ticket.parts, energy: 7 }]);

    await expect(me.server.stoneImport(token)).rejects.toThrow('not burnt');
    await burn(token);
    // Burning alone is not enough; only the one who burnt the token may bring the stone home.
    await expect((await newWalletPlayer(running)).server.stoneImport(token)).rejects.toThrow('not burnt');
    await me.server.stoneImport(token);
    // Importing again changes nothing, so a page that lost the first answer can safely repeat the
    // call.
    expect(await me.server.stoneImport(token)).toMatchObject({ stones, onchain: [] });
    await me.server.stoneExport(id);
    // The stone has just been sent out again, and the old burnt token must not fetch it home a
    // second time.
    expect(await me.server.stoneImport(token)).toMatchObject({ stones: [] });
  });

  test('whose token has changed hands comes home to the village that burns it', async () => {
    const id = giveStone(running, me, 'rare');
    const token = await chain.mintStoneOnChain('extension', await me.server.stoneExport(id));
    const sender = me;
    me = await newWalletPlayer(running);
    const { world } = running;
    // The owner is changed directly in the ledger, since the contract here has no function for
    // handing a stone over.
    transact(world, () => (world.ledger.stones.get(token)!.owner = me.address));
    await burn(token);
    expect(await me.server.stoneImport(token)).toMatchObject({ stones: [{ id }] });
    // The stone has also left the sender's list of stones that are away, so the sender cannot call
    // it back.
    expect(await sender.server.totemsGet()).toMatchObject({ stones: [], onchain: [] });
  });

  test.each([
    { lands: 'before', where: [0, 1] },
    { lands: 'after', where: [1, 0] },
  ])('whose slow mint lands $lands it is called back is in one place', async ({ lands, where }) => {
    const id = giveStone(running, me, 'common');
    me.wallet.decide = () => 'late';
    // Not awaited here, so that the rejection is caught by the expectation on the next line.
    const minting = chain.mintStoneOnChain('extension', await me.server.stoneExport(id));
    await expect(minting).rejects.toThrow('long time');
    if (lands === 'before') passTime(running, minute);
    // If the mint has landed, calling back must not return the stone. If it has not, calling back
    // must make the mint fail when it lands. Hence 0 and 1 in the first case, and 1 and 0 in the
    // second.
    await me.forge.cancelExport(id);
    passTime(running, minute);
    expect(await copies()).toEqual(where);
  });
});

describe('what other chains and wallets may do', () => {
  /** Changes the chain's replies on their way to the page. */
  function tamper(change: (reply: never) => unknown): void {
    const { fetch } = globalThis;
    const spy = vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
      const reply = await fetch(address, options);
      // Only replies of the chain are changed; calls to the game server pass untouched.
      return String(address).includes('/chain/')
        ? Response.json(change((await reply.json()) as never))
        : reply;
    });
    onTestFinished(() => spy.mockRestore());
  }
  // Returns the fields that readChainStones also gives, so that both can be compared directly.
  const sendOut = async (rarity: TotemRarity) => {
    const ticket = await me.server.stoneExport(giveStone(running, me, rarity));
    return { parts: ticket.parts, token: await chain.mintStoneOnChain('extension', ticket) };
  };

  test('genes that are cut short are left out, and read again the next time', async () => {
    const { world } = running;
    const [first, second] = (await chain.readOwnedOmbrelIds(me.address)) as [number, number];
    // The assignment's value is passed back through transact, which is why the new genes can be
    // picked up below.
    const setGenes = (genes: string) =>
      transact(world, () => (world.ledger.creatures.get(String(second))!.genes = genes));
    setGenes('0xcafe');
    // The creature is missing from the answer instead of appearing with broken genes, and nothing
    // is remembered for it, so the next reading asks again.
    expect([...(await chain.readGenes([first, second])).keys()]).toEqual([first]);
    const whole = setGenes(`0x${'9'.repeat(128)}`);
    expect((await chain.readGenes([first, second])).get(second)).toBe(whole);
  });

  test('stones keep their own tokens in a batch that comes back shuffled, with one reply cut short', async () => {
    const stones = [await sendOut('common'), await sendOut('rare'), await sendOut('epic')];
    // The second reply keeps 66 characters, the 0x and one word, where a stone needs ten words.
    // Turning the list round means that replies can be matched by their ids only, not by position.
    tamper((reply: { id: number; result: string }[]) =>
      Array.isArray(reply)
        ? reply.map((one, n) => (n === 1 ? { ...one, result: one.result.slice(0, 66) } : one)).toReversed()
        : reply,
    );
    // The stone with the short reply drops out, and the other two still have their own parts
    // beside their tokens.
    expect(await chain.readChainStones(me.address)).toMatchObject([stones[2], stones[0]]);
  });

  test('a node that turns all questions away at once has not said that the wallet is empty', async () => {
    await sendOut('rare');
    // The whole batch is answered by one error object instead of a list. Taking this for an empty
    // list would tell the player that the stones are gone.
    tamper((reply: unknown) => (Array.isArray(reply) ? { error: { message: 'too many' } } : reply));
    await expect(chain.readChainStones(me.address)).rejects.toThrow('RPC call failed');
  });

  test('a receipt in capitals, with another contract’s log first, still names the token', async () => {
    type Logged = { result?: { logs?: { topics: string[] }[] } };
    // The prefix stays in small letters and only the digits are raised.
    const inCapitals = (topic: string): string => `0x${topic.slice(2).toUpperCase()}`;
    tamper((reply: Logged) => {
      const logs = reply.result?.logs?.map(({ topics }) => ({ topics: topics.map(inCapitals) }));
      // A foreign log now stands first, so the token has to be found by the event's name, compared
      // without regard to capitals. Replies without logs pass unchanged.
      return logs ? { result: { status: '0x1', logs: [{ topics: ['0x00', '0xffff'] }, ...logs] } } : reply;
    });
    const stone = await sendOut('rare');
    expect(await chain.readChainStones(me.address)).toMatchObject([stone]);
  });

  test('a wallet that does not know the test network is told its name, its endpoint and its coin', async () => {
    // The spy only listens; the wallet still answers as usual.
    const request = vi.spyOn(me.wallet, 'request');
    await sendOut('rare');
    const adding = request.mock.calls.find(([{ method }]) => method === 'wallet_addEthereumChain');
    expect(adding?.[0].params).toMatchObject([
      {
        chainName: 'Selka Dravel Testnet',
        rpcUrls: [`${running.address}/chain/test`],
        nativeCurrency: { symbol: 'ZEK', decimals: 18 },
      },
    ]);
  });
});

describe('gems', () => {
  const drip = () => chain.dripTestQud('extension', chainIds.test, me.address, contracts.faucet);
  // Counted in tenths of a QUD, because dividing bigints drops the fraction: 97.5 QUD is 975.
  const qud = async (): Promise<bigint> =>
    (10n * (await chain.readTokenBalance(contracts.qud, me.address))) / TOKEN_UNIT;
  async function mint(): Promise<string[]> {
    const steps: string[] = [];
    await chain.mintGemOnChain('extension', await me.server.gemMintOrder(), (at) => steps.push(at));
    return steps;
  }

  test('the faucet gives once a day, three times', async () => {
    for (let n = 0; n < 3; n++) {
      await drip();
      await expect(drip()).rejects.toThrow('refused');
      // A minute more than a day, as the faucet rounds its next time up to a whole second.
      passTime(running, day + minute);
    }
    // The day has passed here too, so what refuses is the limit of three. Three drips of 100 QUD
    // make the 3000 tenths below.
    await expect(drip()).rejects.toThrow('refused');
    expect(await chain.readFaucetStatus(contracts.faucet, me.address)).toMatchObject({ remaining: 0 });
    expect(await qud()).toBe(3000n);
  });

  test('a mint that fails costs nothing and draws no other gem; one that is sold is paid once', async () => {
    const { order, rarity } = await me.server.gemMintOrder();
    // The wallet has no QUD yet, so the contract refuses the mint.
    await expect(mint()).rejects.toThrow('refused');
    // The same order and rarity come back, so failing on purpose does not draw another gem.
    expect(await me.server.gemMintOrder()).toMatchObject({ order, rarity });
    await drip();
    // No approval step this time: the one given before the failed mint still stands.
    expect(await mint()).toEqual(['mint']);
    const { gems } = await me.server.gemsStateGet();
    // One drip of 100 QUD less the price leaves 50, which is 500 tenths.
    expect([gems, await qud()]).toMatchObject([[{ rarity, totem: null }], 500n]);

    const sell = () =>
      chain.sellGemOnChain('extension', chainIds.test, me.address, contracts.gems, gems[0]!.token);
    await sell();
    await expect(sell()).rejects.toThrow('refused');
    // Selling brings back 47.5 QUD, from 50 to 97.5, and the refused second sale adds nothing.
    expect([(await me.server.gemsStateGet()).gems, await qud()]).toEqual([[], 975n]);
  });

  test('a socket holds one gem, and a stone that is taken apart lets go of it', async () => {
    await drip();
    // The approval comes first because the contract lowers the allowance before it takes the
    // price. The single drip is enough for both gems.
    expect(await mint()).toEqual(['approve', 'mint']);
    await mint();
    const [first = '', second = ''] = (await me.server.gemsStateGet()).gems.map(({ token }) => token);
    const stone = giveStone(running, me, 'rare');
    // This stone has a socket at 0 and none at 1.
    await expect(me.server.gemSet(first, stone, 1)).rejects.toThrow('no such socket');
    await me.server.gemSet(first, stone, 0);
    // Setting the second gem into the taken socket frees the first one instead of failing.
    expect(await me.server.gemSet(second, stone, 0)).toMatchObject({
      gems: [{ totem: null }, { totem: stone, slot: 0 }],
    });
    await me.server.totemDismantle(stone);
    // Both gems are still owned after the stone is gone, and neither is tied to it any more.
    expect(await me.server.gemsStateGet()).toMatchObject({ gems: [{ totem: null }, { totem: null }] });
  });
});
