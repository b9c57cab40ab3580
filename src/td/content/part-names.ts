// What every creature part is called. Names are the same in every language.
import { classes, partValues, perkKey, slots, type CreatureClass, type Slot } from './creature.ts';

// From the weakest to the strongest.
// oxfmt-ignore
const namesBySlot: Readonly<Record<CreatureClass, Readonly<Record<Slot, readonly string[]>>>> = {
  beast: {
    eyes:  ['Hungry Look', 'Heavy Lid', 'Badger Mask', 'Sheepdog Fringe'],
    ears:  ['Pricked Ear', 'Hound Flap', 'Bitten Ear', 'Half Lop', 'Rafter Bat', 'Market Cow'],
    horn:  ['Goat Horn', 'Hat Rack', 'Ram Curl', 'Splinted Horn', 'Broken Bull', 'Harp Horn'],
    mouth: ['Stray Fang', 'Supper Grin', 'Boar Tusk', 'Trouser Cuff'],
    back:  ['Loose Thatch', 'Pincushion', 'Winter Hump', 'Bedroll', 'Missed Fleece', 'Yard Broom'],
    tail:  ['Fox Brush', 'Bell Pull', 'Mud Paddle', 'Fly Whisk', 'Downwind Plume', 'Corkscrew'],
  },
  bird: {
    eyes:  ['Boot Button', 'Hen Glance', 'Hawk Frown', 'Goose Monocle'],
    ears:  ['Feather Tuft', 'House Martin', "Clerk's Quill", 'Gossip Fan', 'Burst Pillow', 'Peacock Eye'],
    horn:  ['Nest Egg', 'Quail Curl', 'Rooster Comb', 'Hoopoe Crest', 'Foghorn', 'Weather Vane'],
    mouth: ['Sparrow Beak', 'Duck Bill', 'Heron Spike', 'Pelican Bag'],
    back:  ['Short Wing', 'Starched Collar', 'Napkin Swan', 'Magpie Cape', 'Hand of Cards', 'Feather Duster'],
    tail:  ['Wren Flick', 'Kite Fork', 'Pheasant Streamer', 'Wedding Train', 'Turkey Wheel', 'Music Stand'],
  },
  aquatic: {
    eyes:  ['Carp Stare', 'Letter Slot', 'Shrimp Lookout', 'Starfish Patch'],
    ears:  ['Steering Fin', 'Scallop', 'Manta Wing', 'Crab Claw', 'Lily Pad', 'Seahorse Scroll'],
    horn:  ['Coral Twig', 'Turret Shell', 'Fishing Lamp', 'Wet Flower', 'Sea Urchin', 'Long Tusk'],
    mouth: ['Bubble Pout', 'Buck Tooth', 'Hooked Pike', 'Shut Mussel'],
    back:  ['Trout Sail', 'Rented Shell', 'Turtle Lid', 'Jelly Bell', 'Barnacle Plank', 'Standing Wave'],
    tail:  ['Fish Tail', 'Spare Arm', 'Lobster Fan', 'River Eel', 'Ray Whip', 'Kelp Anchor'],
  },
  bug: {
    eyes:  ['Red Rim', 'Fly Goggle', 'False Eye', 'Spider Row'],
    ears:  ['Dusty Feeler', 'Snail Stalk', 'Spotted Saucer', 'Dragonfly Pane', 'Cricket Knee', 'Sunday Butterfly'],
    horn:  ['Stink Beetle', 'Woolly Bear', 'Wasp Nest', 'Lid Lifter', 'Glow Jar', 'Hedge Mantis'],
    mouth: ['Nipper', 'Rolled Straw', 'Loose Thread', 'Bee Beard'],
    back:  ['Cellar Hatch', 'Silk Parcel', 'Honeycomb', 'Moth Curtain', 'Bread Bin', 'Garden Web'],
    tail:  ['Darning Needle', 'Coat Hook', 'Clothes Peg', 'Plumb Line', 'Compost Grub', 'Porch Light'],
  },
  plant: {
    eyes:  ['Melon Pip', 'Moss Brow', 'Sunflower Pair', 'Knothole'],
    ears:  ['Bay Leaf', 'Fiddlehead', 'Cabbage Ear', 'Pine Sprig', 'Late Oak', 'Tulip Trumpet'],
    horn:  ['Sticky Bud', 'Toadstool', 'Split Acorn', 'Thistle', 'Prickle Pot', 'Windfall Pear'],
    mouth: ['Picked Daisy', 'Pea Pod', 'Snapdragon', 'Flytrap'],
    back:  ['Spinach Row', 'Chopping Block', 'Second Prize', "Neighbour's Hedge", 'Kindling Cone', 'Straw Hive'],
    tail:  ['Radish', 'Pond Candle', 'Forked Root', 'Wall Ivy', 'Chestnut Burr', 'Wheat Sheaf'],
  },
  reptile: {
    eyes:  ['Slow Blink', 'Noon Squint', 'Tortoise Wrinkle', 'Roving Eye'],
    ears:  ['Pie Crust', 'Gecko Glove', 'Shut Umbrella', 'Hat Pin', 'Boot Scraper', 'Festival Flag'],
    horn:  ['Cold Stub', 'Door Knocker', 'Frost Comb', 'Walking Egg', 'Cobra Hood', 'Plain Rock'],
    mouth: ['Thin Smile', 'Quick Tongue', 'Picket Fence', "Baker's Oven"],
    back:  ['Roof Tile', 'Front Door', 'Mended Sail', 'Two-Man Saw', 'Moss Bank', 'Warm Stone'],
    tail:  ['Missing Tail', 'Cinnamon Bun', 'Potato Masher', "Watchman's Rattle", 'Wishbone', 'Replacement'],
  },
};

/** By part key: "beast-horn-02". */
export const partNames: ReadonlyMap<string, string> = new Map(
  classes.flatMap((cls) =>
    slots.flatMap((slot) =>
      partValues[slot].map(
        (value, i) => [perkKey(cls, slot, value), namesBySlot[cls][slot][i] ?? slot] as const,
      ),
    ),
  ),
);

/**
 * Looks a part up by the key made from class, slot and value, the same way the map was filled. The
 * map pairs the values of a slot with the names by position, so value 12 of a beast's horn finds
 * the sixth name, "Harp Horn". Reordering either list, or putting a value in between, gives parts
 * other names. A value the slot does not have returns undefined, and the caller must supply its
 * own words. A value with no name at its position returns the bare slot word instead.
 */
export function partName(cls: CreatureClass, slot: Slot, value: number): string | undefined {
  return partNames.get(perkKey(cls, slot, value));
}
