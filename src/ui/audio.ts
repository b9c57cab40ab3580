// Everything that a scene can hear with: interface sounds, recordings, voices, music and the two volumes.
export { loadSound } from './audio/load.ts';
export { currentMusic, fetchMusic, playMusic } from './audio/music.ts';
export { bindSoundManager, fullSoundVolume, openOutput } from './audio/output.ts';
export { type Track } from './audio/rules.ts';
export {
  attackSound,
  castHitSound,
  placeSound,
  playSample,
  sayVoice,
  type VoiceAction,
} from './audio/samples.ts';
export { sfx } from './audio/sfx.ts';
export { setFuseHiss } from './audio/synth.ts';
export { onVolume, setVolume, volume, type Channel } from './audio/volume.ts';
