/** Takes the place of a unit that is still being written: every call does nothing. `known` holds what it answers. */
export function standIn<T extends object>(known: object = {}): T {
  const silent: object = new Proxy(function nothing() {}, {
    get(_target, key) {
      if (key in known) return Reflect.get(known, key);
      if (key === Symbol.iterator) return [][Symbol.iterator];
      if (key === Symbol.toPrimitive) return () => 0;
      if (typeof key === 'symbol' || hooks.has(key)) return undefined;
      return silent;
    },
    set: () => true,
    apply: () => undefined,
  });
  return silent as T;
}

const hooks = new Set(['started', 'sync', 'ticked', 'frame', 'layout', 'viewChanged', 'then']);
