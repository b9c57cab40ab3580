// The classes of the game's scenes, one a line. Their keys and start data stand in routes.ts.
export { BootScene } from './boot/boot-scene.ts';
export { ClosedScene } from './closed/closed-scene.ts';
export { ColiseumScene } from './grounds/coliseum-scene.ts';
export { GateScene } from './gate/gate-scene.ts';
export { GroveScene } from './grounds/grove-scene.ts';
export { IntroScene } from './intro/intro-scene.ts';
export { ResultsScene } from './results/results-scene.ts';
export { MissionsScene } from './missions/missions-scene.ts';
export { VersusScene } from './versus/versus-scene.ts';
export { MapScene } from './story/map/map-scene.ts';
export { EarthScene } from './grounds/earth/earth-scene.ts';
export { StopScene } from './grounds/stop/stop-scene.ts';
export { SummitScene } from './grounds/summit-scene.ts';
export { ArenaScene } from './grounds/arena/arena-scene.ts';
export { HollowScene } from './grounds/hollow/hollow-scene.ts';
export { EventsScene } from './events/events-scene.ts';
export { HomeScene } from './home/home-scene.ts';
