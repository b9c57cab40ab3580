// The Watch tab: the creatures to choose from on the left, the slots of the ground's Watch on the right.
import type { OpenTab } from '../builder.ts';
import { addPoolShelf } from './pool-shelf.ts';
import { SlotPanel } from './slot-panel.ts';

export const openWatchTab: OpenTab = (builder, view) => {
  const slots = new SlotPanel(builder, view);
  const shelf = addPoolShelf(builder, view, slots);
  return {
    render: () => {
      shelf.render();
      slots.render();
    },
    arrived: () => Promise.all([shelf.arrived(), slots.arrived()]),
  };
};
