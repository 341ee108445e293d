#pragma once

// The groups that the game's sounds play in; `engine::Audio` keeps their volumes.
namespace GVLEngine::Mixer {

// The player sets these two.
inline constexpr const char* music = "MusicMaster";
inline constexpr const char* effects = "SoundFX";

inline constexpr const char* ui = "SoundFX/UI";
inline constexpr const char* environment = "SoundFX/Environment";
inline constexpr const char* ingame = "SoundFX/IngameVolume";

inline constexpr float silence = -80;  // decibels

}  // namespace GVLEngine::Mixer
