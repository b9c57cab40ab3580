// The classes of the game's scenes, one a line, in the order of routes.ts, which has their keys and start data. The first
// page and the gate are missing here: game.ts starts with them.
export { ClosedScene } from './closed/closed-scene.ts';
export { HomeScene } from './home/home-scene.ts';

export { GroundChooserScene } from './ground-chooser/ground-chooser-scene.ts';
export { TeamScene } from './team/team-scene.ts';
export { VersusScene } from './versus/versus-scene.ts';
export { ArenaScene } from './grounds/arena/arena-scene.ts';
export { ColiseumScene } from './grounds/coliseum-scene.ts';
export { GroveScene } from './grounds/grove-scene.ts';
export { HollowScene } from './grounds/hollow/hollow-scene.ts';
export { LessonScene } from './grounds/lesson/lesson-scene.ts';
export { ResultsScene } from './results/results-scene.ts';
export { ReplaysScene } from './replays/replays-scene.ts';
export { EventsScene } from './events/events-scene.ts';

export { IntroScene } from './intro/intro-scene.ts';
export { MapScene } from './story/map/map-scene.ts';
export { StopScene } from './grounds/stop/stop-scene.ts';
export { SummitScene } from './grounds/summit-scene.ts';
export { EarthScene } from './grounds/earth/earth-scene.ts';

export { FriendsScene } from './friends/friends-scene.ts';
export { MailScene } from './mail/mail-scene.ts';
export { TournamentScene } from './tournament/tournament-scene.ts';
export { LeaderboardScene } from './leaderboard/leaderboard-scene.ts';

export { ProfileScene } from './profile/profile-scene.ts';
export { DeedsScene } from './deeds/deeds-scene.ts';
export { TalentsScene } from './talents/talents-scene.ts';
export { MissionsScene } from './missions/missions-scene.ts';
export { PassScene } from './pass/pass-scene.ts';
export { WelcomeScene } from './welcome/welcome-scene.ts';
export { WardrobeScene } from './wardrobe/wardrobe-scene.ts';
export { ShopScene } from './shop/shop-scene.ts';
export { ForgeScene } from './forge/forge-scene.ts';

export { GuideScene } from './guide/guide-scene.ts';
export { BestiaryScene } from './bestiary/bestiary-scene.ts';
export { AfflictionsScene } from './afflictions/afflictions-scene.ts';
