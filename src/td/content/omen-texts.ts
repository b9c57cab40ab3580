// What the village says about the omens, in the order of their tables. Omens on a single part name it as {name}.

export interface OmenText {
  /**
   * The title of the omen. In the entries for a single part, whose ids end in a number such as
   * 'ill-bird-back-6', the mark {name} stands in the name, the omen and the tale alike, so it has
   * to be filled in all three and at each place where it occurs. The sentences around it put
   * "the", "a" or "every" before it, so the part's name is read as a singular noun. Entries for a
   * class, a slot, a body or the whole horde carry no such mark.
   */
  readonly name: string;
  /** The sign that foretells it. */
  readonly omen: string;
  /**
   * The story behind the omen, in full sentences, whereas `omen` is a fragment that starts in
   * lower case and has no full stop. It tells in village terms who is touched and in what way, not
   * by how much: in 'ill-reptile' a wolf that is hit goes on at the same pace, in 'boon-reptile'
   * whatever is hit is in no hurry afterwards. Nothing ties these words to a rule, so a tale has
   * to be rewritten by hand when its omen comes to do something else.
   */
  readonly tale: string;
}

/**
 * Keyed by omen id, with the 'ill-' entries first and the 'boon-' entries after them. The ids are
 * not whole numbers, so walking over the keys gives them in the order written here. The key type
 * is plain string, so the compiler reports neither an omen that lacks its text nor a misspelt id;
 * looking up such an id gives undefined at run time. Renaming an omen therefore means renaming its
 * key here as well. The same id written twice in this literal is a compile error.
 */
export const omenTexts: Readonly<Record<string, OmenText>> = {
  'ill-beast': {
    name: 'Rust in the Teeth',
    omen: 'the well water tastes of nails',
    tale: 'Wrench mended the well with what there was, which was nails. The beasts drink first and drink the most. On market day Brisket bit a slime as hard as he could, and it asked whether he had started.',
  },
  'ill-bird': {
    name: 'The Long Molt',
    omen: 'a feather in the soup, and then the rest of the wing',
    tale: 'Gale began molting over the bread dough, and the baker is still finding out how much. Whistle started the day after. Now they shoot, look down to see what fell off, and shoot again.',
  },
  'ill-aquatic': {
    name: 'Deepwater Silt',
    omen: 'the river came up brown and would not say why',
    tale: 'Squelch went down to the bottom of the river for a lost boot and came back with most of the bottom. No boot; a slime has it. Nothing that lives in that water can see past its own whiskers this week.',
  },
  'ill-bug': {
    name: 'Thin Venom',
    omen: 'a wasp said excuse me',
    tale: 'Nibble left the venom jar out overnight with the lid off, and it rained. How much of it is rain now, nobody can say. Crumb has tried it on the same wolf three days running, and the wolf has put on weight.',
  },
  'ill-plant': {
    name: 'The Dry Spring',
    omen: 'the bucket came up with a frog in it and nothing else',
    tale: "The spring behind Fernanda's garden stopped without notice. She carries her water up from the river now, and has not complained once, in a way you can hear across the square. The plants have hardly enough left to mend with.",
  },
  'ill-reptile': {
    name: 'Warm Blood',
    omen: 'not one lizard in the shade',
    tale: 'Basker found out that the back wall of the bakery stays warm all day, and made the mistake of telling the other reptiles. They go to the road straight from the bricks. A wolf that has been hit by one goes on at the same pace, only warmer.',
  },
  'ill-beast-horn-12': {
    name: 'The Slack {name}',
    omen: 'something is humming flat, and it is the {name}',
    tale: 'Rumble stood about in the drizzle, and the string of the {name} stretched. Wrench took it in by three turns, then by four, and then went home. It still makes the noise, but not the hole.',
  },
  'ill-bird-back-6': {
    name: 'The Stiff {name}',
    omen: 'a {name} on the washing line, standing up',
    tale: "After the Council dinner the tablecloths went to the laundry, and Nibble's {name} went with them. It came back starched and opens about as far as a cupboard in a small kitchen. The laundry says it was like that.",
  },
  'ill-aquatic-tail-6': {
    name: 'Boiled {name}',
    omen: 'the {name} has gone the colour of supper',
    tale: 'Sizzle climbed into the wash boiler for a nap and was woken by three neighbours with butter. The {name} went in blue and came out red. It will be hard again by Monday; until then it hits like a wet glove.',
  },
  'ill-bug-mouth-2': {
    name: 'Jam in the {name}',
    omen: 'plums on the stove, and a {name} at the window',
    tale: 'The baker put forty jars of plum jam on the sill to cool. By evening there were thirty-one, and every {name} in the village was stuck half shut. They can still bite, once they have pulled themselves loose from the last one.',
  },
  'ill-plant-horn-6': {
    name: 'The Buried {name}',
    omen: 'the squirrels are counting, and they have got as far as the {name}',
    tale: 'The squirrels started early this year and are not looking at what they bury. Anybody wearing a {name} has been under the lawn at least once. They dig themselves out in time for the fight, and fight like people who have been digging.',
  },
  'ill-reptile-back-12': {
    name: 'The Cold {name}',
    omen: 'frost on the {name}, and it is noon',
    tale: 'The Village Council put up a notice board, and its shadow lies on Bramble from breakfast to supper. A {name} that never warms up does not throw far. There is one notice on the board, about keeping the square sunny.',
  },
  'ill-slot-horn': {
    name: 'The Heavy Horn',
    omen: 'hats are sitting lower than they did',
    tale: 'A pedlar came by with horn polish, and everybody bought a tin. It sets like plaster, and no head in the village is being held up straight. Puddle says no pedlar of that name lives in Puddleford. Nobody had mentioned a name.',
  },
  'ill-slot-eyes': {
    name: 'Clouded Eyes',
    omen: 'eleven sacks of onions and one sharp knife',
    tale: 'To save time, the whole onion harvest was chopped in the square on one afternoon. Nobody has seen clearly since. The Watch still hits what it aims at, only never in the place it had in mind.',
  },
  'ill-slot-back': {
    name: 'Sodden Backs',
    omen: 'rain from the left',
    tale: "It rained sideways for three days, which is the one direction an Ombrel's coat does not cover. Every back in the Watch is wet through. You cannot throw far like that; you can only throw, and then mention your back.",
  },
  'ill-body-sumo': {
    name: 'The Sumo Slump',
    omen: 'two pies are missing, and so is the table',
    tale: 'Brisket and Basker were asked to judge the pies and did not want to be unfair to any of them. It took six people to put them back on their stumps. Everyone built along those lines is fighting sitting down.',
  },
  'ill-body-curly': {
    name: 'Curl Rot',
    omen: 'the wool on the line is scratching itself',
    tale: 'Something came home in a second-hand jumper and went round everybody with curls in a day. It itches. Nibble says so between shots, at length. Fernanda does not say so, but she puts the shot down to scratch.',
  },
  'ill-deep-horn': {
    name: 'The Deep Horn',
    omen: 'a horn under the hill, and not one of ours',
    tale: 'Somebody blew a horn deep in the forest, in the middle of the night, and Whistle, who was brought up properly, answered it. Large things have been arriving on waves that were not owed one. They all say they were invited.',
  },
  'ill-thick-hide': {
    name: 'Thick Hide',
    omen: 'the ditch below the tannery is running brown',
    tale: 'The tanner emptied the old vat into the ditch, and the ditch goes to the forest. The biggest of them have been bathing in it. Wrench tapped one with a hammer, to see, and is now asking round for a hammer.',
  },
  'ill-lean-season': {
    name: 'The Lean Season',
    omen: 'a moth flew out of the bank',
    tale: 'It was a poor year in the forest as well, and the horde walks in with its pockets hanging out. The banker shook a whole treant and got two moonshards and a button. The button has been entered in the book.',
  },
  'ill-short-nights': {
    name: 'Short Nights',
    omen: 'the rooster is arguing with the clock',
    tale: 'Somebody put the village clock forward, so that the night watch could go home sooner. The horde goes by the same clock. Now it turns up during supper. The Council has asked who did it, and everybody has asked the Council.',
  },
  'ill-dim-core': {
    name: 'A Dim Core',
    omen: 'you can look straight at the crystal, and it looks away',
    tale: 'Crumb borrowed a little light from the crystal to finish a chapter, and it was that kind of book. The crystal has been yawning between shots for days. The Shaman took the book away and is on chapter nine.',
  },
  'ill-the-hurrying': {
    name: 'The Hurrying',
    omen: 'even the snails have somewhere to be',
    tale: 'Puddleford nailed a board to the first tree of the forest: CRYSTAL CLOSES AT SIX. It does not close. The horde comes down the road at a trot all the same, looking at the sun.',
  },
  'boon-beast': {
    name: 'Hot Blood',
    omen: 'steam from the stable, and no kettle',
    tale: 'The cook dropped the whole jar of mustard into the stew and served it anyway. Most people left. The beasts had seconds, and Rumble has been steaming at the ears ever since and asking what there is to bite.',
  },
  'boon-bird': {
    name: 'The Quick Wind',
    omen: 'three hats went past before breakfast',
    tale: "A wind came in off the hills and will not sit down. It takes the miller's hat every morning, and it turns the birds round after every shot, so that they are ready for the next one sooner. The birds are all for it.",
  },
  'boon-aquatic': {
    name: 'Spring Tide',
    omen: "a fish on the baker's second step",
    tale: 'The river came up in the night and stood outside the bakery like anybody else. Squelch said it sounded like the river, and for once there was no arguing. The aquatics can reach a good deal further, now that further is wet too.',
  },
  'boon-bug': {
    name: 'The Black Bloom',
    omen: 'the grass has moved away from something behind the shed',
    tale: "A black flower opened behind Nibble's shed, and the cat went to live with the neighbours. The bugs take their supper there now and come back humming. Do not let them lick the spoon.",
  },
  'boon-plant': {
    name: 'Rootfall',
    omen: 'a crack in the ceiling, and the crack is green',
    tale: 'Roots came down through the ceiling of the Council house, felt their way along the table and left by the window, toward the crystal. The plants have been mending it through them, day and night. The hole is in the minutes.',
  },
  'boon-reptile': {
    name: 'The Long Frost',
    omen: 'the milk was delivered standing up',
    tale: 'The frost came early and stayed to dinner. The washing stands up by itself, and so does Basker, who has to be carried to the road and pointed. Whatever a frozen reptile hits is in no hurry afterwards.',
  },
  'boon-beast-tail-6': {
    name: 'A Busy {name}',
    omen: 'dust over every fence, and the slap of a {name}',
    tale: 'It was rug day, and anybody with a {name} was asked round to help. They beat forty rugs in one morning and have kept the swing. A goat was also on the fence, and is very clean.',
  },
  'boon-bird-horn-12': {
    name: 'The Oiled {name}',
    omen: 'the {name} has stopped squeaking',
    tale: 'After eleven years of remarks, Wrench went round with a can and oiled every {name} in the village. Things in the forest used to hear one turn and step aside. Now the first they know of it is the arrow.',
  },
  'boon-aquatic-back-6': {
    name: 'A Polished {name}',
    omen: 'somebody has been at the {name} with vinegar',
    tale: 'Brisket lost at cards and had to let Crumb polish the {name}. It throws the sun right across the square, and whatever the sun lands on turns out to be in reach. He says it is undignified, and sits where the light is best.',
  },
  'boon-bug-back-12': {
    name: 'Dew on the {name}',
    omen: 'every thread of the {name} is showing',
    tale: 'Basker slept out, and in the morning there was dew on every thread of the {name}. It can feel a footstep at the far end of the road and say which foot. It also knew who had been at the pantry, and breakfast was quiet.',
  },
  'boon-plant-tail-12': {
    name: 'The Fat {name}',
    omen: 'the mice are walking round the {name}, measuring',
    tale: 'It rained when it should and stopped when it should, and the Village Council has written to ask who is responsible. Every {name} came up as thick as a bolster. Swing one at a slime and you have to go and fetch the slime.',
  },
  'boon-reptile-horn-6': {
    name: 'The {name} Bites',
    omen: 'the {name} had more teeth at breakfast than at supper',
    tale: 'Trickle left the {name} in the rain barrel overnight and got it back with twice the teeth. They are ice, and will last until Monday if nobody breathes on them. Trickle has been eating outside.',
  },
  'boon-slot-eyes': {
    name: 'Keen Eyes',
    omen: 'carrots again',
    tale: "The carrots came up all at once, and there was nothing else to eat for six days. By the fourth the Watch could pick out one eyelash on a wolf, and hit it. People have also begun to notice the dust on each other's shelves.",
  },
  'boon-rich-loam': {
    name: 'Rich Loam',
    omen: 'the worms have grown fat and are keeping quiet about it',
    tale: 'The moles have been turning up moonshards, and the horde carries them in on its feet. Anything that falls over on the road leaves more behind than it used to. The banker was seen out there at night with a sieve, and said good evening first.',
  },
  'boon-slow-forest': {
    name: 'The Slow Forest',
    omen: 'not one apple left, and a great deal of sighing in the trees',
    tale: 'The orchard gate was left open on the forest side, and the horde ate everything, pips included. It now comes down the road with one hand on its stomach. The Council has thanked the orchard. The owner would like to be thanked in apples.',
  },
  'boon-bright-core': {
    name: 'A Bright Core',
    omen: 'moths at noon',
    tale: 'The Shaman dusted the crystal, which had not occurred to anybody. About a third of it was dust. It fires more often now, hums in tune, and has to be asked to stop at bedtime.',
  },
};
