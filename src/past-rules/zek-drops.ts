/** In the setups and options of rules 19 and 20, in place of `zekMobs`: whether the run meets its one ZEK mob. */
export interface ZekDrops {
  zekDrops?: boolean;
}
