// Everything that a scene can hear with: interface sounds, recordings, voices, music and the two volumes.
export { currentMusic, MUSIC_TRACKS, playMusic } from './audio/music.ts';
export { audioContext, bindSoundManager, fullSoundVolume } from './audio/output.ts';
export { TRACK_VOLUMES, type Track } from './audio/rules.ts';
export {
  attackSound,
  castHitSound,
  placeSound,
  playSample,
  sayVoice,
  SOUND_CLASSES,
  VOICE_LINES,
  type AttackGesture,
  type VoiceAction,
} from './audio/samples.ts';
export { sfx } from './audio/sfx.ts';
export { blip, padChord, setFuseHiss } from './audio/synth.ts';
export { fxVolume, onVolume, readVolume, setVolume, volume, type Channel } from './audio/volume.ts';
