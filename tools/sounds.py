#!/usr/bin/env python3
"""Makes the recordings in content/sounds/. Run it after a change here; the same script gives the same files."""
import math
import pathlib
import random
import struct
import wave

RATE = 22050
FOLDER = pathlib.Path(__file__).parent.parent / "content/sounds"


def sine(phase):
    return math.sin(2 * math.pi * phase)


def triangle(phase):
    return 4 * abs(phase % 1 - 0.5) - 1


def tone(seconds, pitch, shape=sine, attack=0.005, fade=5.0, volume=1.0, rate=RATE):
    """`pitch` is a frequency, or a function of the part of the tone that is over. It dies away by e^-fade."""
    samples, phase = [], 0.0
    count = int(seconds * rate)
    for i in range(count):
        part = i / count
        phase += (pitch(part) if callable(pitch) else pitch) / rate
        loudness = min(1, i / (attack * rate)) * math.exp(-fade * part) * min(1, (count - i) / (0.01 * rate))
        samples.append(volume * loudness * shape(phase))
    return samples


def noise(seconds, dullness, attack=0.001, fade=6.0, volume=1.0, seed=1):
    """From 0, a bright hiss, to nearly 1, a dull rumble."""
    source, last, samples = random.Random(seed), 0.0, []
    count = int(seconds * RATE)
    for i in range(count):
        last = dullness * last + (1 - dullness) * (2 * source.random() - 1)
        loudness = min(1, i / (attack * RATE)) * math.exp(-fade * i / count) * min(1, (count - i) / (0.01 * RATE))
        samples.append(volume * loudness * last / math.sqrt((1 - dullness) / (1 + dullness)) / 2)
    return samples


def mix(*layers):
    """Each layer is (start in seconds, samples)."""
    length = max(int(start * RATE) + len(samples) for start, samples in layers)
    mixed = [0.0] * length
    for start, samples in layers:
        for i, sample in enumerate(samples, int(start * RATE)):
            mixed[i] += sample
    return mixed


def note(name):
    """The frequency of "A4" or "C#5"."""
    steps = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}[name[0]] + ("#" in name)
    return 440 * 2 ** ((steps - 9) / 12 + int(name[-1]) - 4)


def notes(names, step, length, shape=triangle, fade=4.0, volume=1.0):
    return mix(*((i * step, tone(length, note(name), shape, fade=fade, volume=volume))
                 for i, name in enumerate(names) if name != "-"))


def growl():
    wobble = lambda part: 78 + 26 * math.sin(math.pi * part) + 6 * sine(part * 13)
    throat = lambda phase: 0.6 * triangle(phase) + 0.3 * sine(phase * 2) + 0.25 * sine(phase * 3.01)
    return mix((0, tone(0.9, wobble, throat, attack=0.12, fade=1.5)),
               (0, noise(0.9, 0.93, attack=0.15, fade=2, volume=0.35)))


VOWELS = {"a": (780, 1250), "o": (480, 850), "u": (320, 720), "m": (240, 420)}  # what the mouth lets through


def voice(seconds, start, end, vowels, fade=1.5):
    """Somebody without words. The pitch slides, and the mouth moves from one vowel to the other."""
    samples, phase = [], 0.0
    count = int(seconds * RATE)
    for i in range(count):
        part = i / count
        pitch = start * (end / start) ** part
        phase += pitch / RATE
        low, high = (a + (b - a) * part for a, b in zip(*(VOWELS[vowel] for vowel in vowels)))
        loudness = min(1, i / (0.02 * RATE)) * math.exp(-fade * part) * min(1, (count - i) / (0.06 * RATE))
        samples.append(loudness * sum(
            sine(phase * n) * (1 / (1 + ((n * pitch - low) / 120) ** 2) + 0.5 / (1 + ((n * pitch - high) / 150) ** 2))
            for n in range(1, 14)))
    return samples


def bell(phase):
    return sine(phase) + 0.35 * sine(phase * 2.76) + 0.15 * sine(phase * 4.1)


def reed(phase):
    return sine(phase) + 0.4 * sine(phase * 2) + 0.25 * sine(phase * 3)


def slide(seconds, start, end, shape=sine, attack=0.004, fade=3.0, volume=1.0):
    return tone(seconds, lambda part: start * (end / start) ** part, shape, attack, fade, volume)


def knock(pitch, seconds=0.07, dullness=0.8):
    return mix((0, slide(seconds, pitch, pitch * 0.6, attack=0.001, fade=5)), (0, noise(0.03, dullness, volume=0.4)))


def swish(seconds, dullness, volume=0.4):
    return noise(seconds, dullness, attack=seconds / 2, fade=2, volume=volume)


def repeated(samples, times, step):
    return mix(*((i * step, samples) for i in range(times)))


def tune(text, step=0.06, length=0.18, shape=sine):
    return notes(text.split(), step, length, shape)


def loop(seconds, layers):
    """As `mix`, but what rings on at the end is heard at the beginning."""
    looped = [0.0] * int(seconds * RATE)
    for i, sample in enumerate(mix(*layers)):
        looped[i % len(looped)] += sample
    return looped


def music(tempo, chords, melody, bass, drums, voice=sine):
    """Bars of eight eighths that lead back to their beginning, with a chord each; its first note is the bass.

    `bass` and `drums` are one bar's pattern: 1 the root, 5 its fifth; k a kick, s a snare, t a tick.
    """
    eighth = 30 / tempo
    chords = [chord.split() for chord in chords.split(",")]
    kit = {"k": slide(0.14, 130, 50, fade=4, volume=0.7), "s": noise(0.11, 0.6, volume=0.25),
           "t": noise(0.05, 0.2, volume=0.08)}
    layers = [(i * eighth, tone(eighth * 2.8, note(name), voice, attack=0.01, fade=4, volume=0.34))
              for i, name in enumerate(melody.split()) if name != "-"]
    for bar, (root, *chord) in enumerate(chords):
        layers += [(bar * 8 * eighth, tone(eighth * 8, note(name), attack=0.08, fade=2, volume=0.13)) for name in chord]
        for i, (step, drum) in enumerate(zip(bass, drums), bar * 8):
            if step != "-":
                pitch = note(root) * (1.5 if step == "5" else 1)
                layers.append((i * eighth, tone(eighth * 2, pitch, triangle, attack=0.01, fade=3, volume=0.45)))
            if drum != "-":
                layers.append((i * eighth, kit[drum]))
    return loop(len(chords) * 8 * eighth, layers)


def engine(seconds, start, end, fade):
    """Small loudspeakers play nothing of the pitch itself, hence the overtones."""
    overtones = lambda phase: 0.45 * sum(sine(phase * n) for n in (5, 7, 8, 11))
    rattle = lambda phase: (reed(phase) + overtones(phase)) * (1 + 0.6 * sine(phase / 4))
    return mix((0, slide(seconds, start, end, rattle, 0.3, fade)),
               (0, noise(seconds, 0.96, attack=0.3, fade=fade, volume=0.6)))


# Each has its peak loudness and its samples.
SOUNDS = {
    "Click": (0.5, tone(0.05, lambda part: 1500 - 500 * part, triangle, attack=0.001)),
    # Played again and again while somebody walks, hence the silence.
    "Step": (0.45, mix((0, noise(0.09, 0.9)), (0, tone(0.07, lambda part: 130 - 50 * part, volume=0.7)),
                       (0.3, [0.0]))),
    "Shot": (0.8, mix((0, noise(0.28, 0.55, fade=9)), (0, tone(0.12, lambda part: 260 - 190 * part, fade=4)))),
    "Hit": (0.7, mix((0, noise(0.1, 0.8, fade=7)), (0, tone(0.16, lambda part: 210 - 120 * part, triangle)))),
    "Explosion": (0.9, mix((0, noise(0.9, 0.94, fade=6)), (0, tone(0.4, lambda part: 110 - 70 * part, fade=3)))),
    "Growl": (0.7, growl()),
    "Coin": (0.5, notes(["B5", "E6"], 0.07, 0.3)),
    "Win": (0.7, notes(["C5", "E5", "G5", "C6", "-", "G5", "C6"], 0.12, 0.5)),
    "Lose": (0.7, notes(["E4", "D#4", "D4", "-", "A3"], 0.2, 0.6, fade=3)),
    "BusDoor": (0.5, mix((0, noise(0.4, 0.3, attack=0.03, fade=3, volume=0.4)), (0.36, knock(170, 0.14)))),

    # ---- work; the first three are played round and round
    "Ratchet": (0.35, mix((0, repeated(knock(1100, 0.03, 0.3), 5, 0.055)), (0.7, [0.0]))),
    "Demolish": (0.5, mix((0, knock(520, 0.12, 0.5)), (0.03, noise(0.25, 0.75, volume=0.3)), (0.6, [0.0]))),
    "Rummage": (0.35, mix((0, swish(0.2, 0.7)), (0.2, knock(310)), (0.33, knock(400, 0.05)), (0.8, [0.0]))),
    "Creak": (0.35, tone(0.45, lambda part: 290 + 170 * part + 25 * sine(part * 14), reed, attack=0.05, fade=1.5)),

    # ---- heroes; each has his own pitch
    "VoiceYes": (0.45, mix((0, voice(0.12, 165, 150, "mm")), (0.14, voice(0.2, 170, 225, "mo")))),
    "VoiceEffort": (0.5, mix((0, voice(0.2, 185, 140, "au", 3)), (0, noise(0.06, 0.5, 0.01, volume=0.15)))),
    "VoiceShout": (0.5, mix((0, voice(0.28, 205, 260, "oa", 1)), (0, noise(0.05, 0.3, 0.01, volume=0.15)))),
    "VoiceRelief": (0.45, mix((0, voice(0.45, 230, 150, "ao")), (0.1, noise(0.35, 0.6, 0.1, 2, 0.06)))),
    "VoiceFall": (0.55, voice(0.75, 250, 95, "au", 1)),

    # ---- machines
    "GunBurst": (0.55, loop(0.42, [(i * 0.14, mix((0, noise(0.12, 0.6, fade=7, seed=i)), (0, knock(240))))
                                   for i in range(3)])),
    "Hiss": (0.2, loop(0.8, [(i * 0.4, noise(0.9, 0.1, attack=0.4, fade=2, seed=i)) for i in range(2)])),
    "Spray": (0.35, noise(1, 0.2, attack=0.05, fade=1.5)),
    "Charge": (0.15, loop(0.5, [(i * 0.25, slide(0.4, 300, 420, reed, attack=0.15, fade=2)) for i in range(2)])),
    "Zap": (0.6, mix((0, repeated(slide(0.05, 1900, 300, reed, fade=2), 6, 0.04)), (0, noise(0.35, 0.1, volume=0.6)))),
    "Horn": (0.6, mix(*((0, tone(0.8, note(name), reed, attack=0.03, fade=1)) for name in ("A3", "C#4")))),
    "Clank": (0.5, mix((0, knock(380)), (0.09, tone(0.22, 760, bell, attack=0.001, volume=0.6)))),

    # ---- presses
    "Click1": (0.4, slide(0.07, 620, 900)),
    "Click2": (0.25, tone(0.04, 2100, attack=0.001)),
    "Click3": (0.45, knock(820, 0.06)),
    "Click4": (0.45, repeated(knock(420, 0.05), 2, 0.06)),
    "Tick1": (0.3, noise(0.025, 0.2)),
    "Select": (0.4, tune("E5 A5", 0.04, 0.1)),
    "Flip": (0.35, mix((0, swish(0.12, 0.4)), (0.11, noise(0.04, 0.6, volume=0.6)))),
    "HeroUIButtonClick": (0.45, mix((0, knock(330)), (0.02, tone(0.1, note("G5"), volume=0.5)))),
    "ZombieTap": (0.45, slide(0.14, 240, 130, reed)),
    "TapOutpost": (0.45, mix((0, knock(260)), (0.07, knock(390)))),
    "TapOutpostMenu": (0.4, slide(0.06, 980, 1100, triangle)),
    "ExecuteOutpostMenu": (0.5, mix((0, repeated(knock(300, dullness=0.5), 2, 0.09)), (0.18, tune("D5", shape=bell)))),
    "SwitchToRepairUI": (0.35, repeated(knock(1300, 0.03, 0.3), 4, 0.04)),

    # ---- windows
    "OpenWindow1": (0.4, mix((0, swish(0.16, 0.8)), (0, slide(0.18, 300, 620, attack=0.04)))),
    "OpenWindow2": (0.4, mix((0, swish(0.2, 0.88)), (0.08, tune("G4 D5", shape=triangle)))),
    "CloseWindow1": (0.35, mix((0, swish(0.14, 0.85)), (0, slide(0.16, 560, 260, attack=0.02)))),
    "OpenMenu": (0.4, tune("C4 G4 C5", 0.04, 0.14, triangle)),
    "popup": (0.45, slide(0.09, 560, 1500, fade=1.5)),
    "AdAppear": (0.4, tune("A5 F#5 D6", 0.08)),
    "OnLoad": (0.4, tune("D5 A5", 0.11, 0.3)),
    "Start": (0.55, mix((0, knock(140, 0.2)), (0, tune("G3 D4 G4", 0.09, 0.3, reed)))),

    # ---- rewards
    "GetCoin": (0.4, tune("A5 D6", 0.06, 0.2, bell)),
    "GetStar": (0.5, mix((0, knock(200)), (0, tune("G5 D6 G6", 0.04, 0.3, bell)))),
    "CashIn": (0.45, mix((0, repeated(knock(500, 0.04, 0.4), 2, 0.05)), (0.1, tune("E6 G#6", 0.01, 0.32, bell)))),
    "CountCurrency": (0.25, repeated(tone(0.03, 1320, attack=0.001), 8, 0.05)),
    "CountCurrencyReward": (0.3, tune("C5 D5 E5 F5 G5 A5 B5 C6 D6 E6", 0.055, 0.05)),
    "CurrencyReward": (0.45, tune("E5 G#5 B5 E6", 0.05, 0.25, bell)),
    "ShowReward": (0.45, mix((0, slide(0.2, 400, 1400, attack=0.1, volume=0.4)), (0.16, tune("F5 A5 C6", 0.01, 0.3)))),
    "TakeUpReward": (0.4, slide(0.16, 500, 1500, triangle)),
    "CollectReward": (0.45, tune("C6 G5 C6 E6", 0.06, 0.2, triangle)),
    "OpenChest": (0.5, mix((0, knock(150, 0.1)), (0.06, slide(0.22, 170, 310, reed, 0.05, 1, 0.4)),
                           (0.26, tune("D5 F#5 A5 D6", 0.04, 0.25, bell)))),
    "UpgradeHero": (0.5, tune("G4 C5 E5 G5 C6", 0.06, 0.28, reed)),
    "UpgradeDeployable": (0.5, mix((0, repeated(knock(900, 0.05, 0.4), 3, 0.07)), (0.21, tune("F5 C6", 0.07, 0.25)))),
    "NewHeroPin": (0.45, tune("F4 C5 A5", 0.08, 0.22, reed)),
    "NewMissionPin": (0.45, mix((0, slide(0.14, 1200, 500, volume=0.5)), (0.14, knock(240, 0.1)))),
    "HeroAppear": (0.5, mix((0, swish(0.2, 0.7)), (0.12, tune("D4 A4 - A4 D5", 0.07, 0.28, reed)))),

    # ---- things
    "Unequip": (0.4, tune("A4 D4", 0.06, 0.1, triangle)),
    "PutBag": (0.45, mix((0, swish(0.1, 0.75)), (0.08, knock(130, 0.12, 0.92)))),
    "ReleaseItem": (0.4, slide(0.2, 1250, 420, triangle)),
    "TakeUpRepairPart": (0.4, mix((0, knock(700, 0.04, 0.3)), (0.03, slide(0.12, 700, 1050, bell)))),
    "CollectRepairPart": (0.45, tune("F#5 C#5 F#5", 0.06, 0.13, bell)),
    "SpendGas": (0.4, mix(*((i * 0.08, slide(0.08, 190 + 40 * i, 380 + 60 * i, attack=0.02)) for i in range(3)))),

    # ---- battles
    "SpecialModeOn": (0.45, mix((0, swish(0.35, 0.92)), (0, slide(0.4, 520, 130, reed, 0.03, 2, 0.6)))),
    "ObjectiveAppear": (0.4, tune("B4 B4 E5", 0.08, 0.14, triangle)),
    "ObjectiveComplete": (0.5, tune("D5 F#5 A5 - D6", 0.07, 0.3)),
    "HalfTime": (0.4, tune("G4 C4", 0.16, 0.2)),
    "NormalTime": (0.4, tune("C5 C5", 0.1, 0.09)),
    "DoubleTime": (0.4, tune("G5 C6 G5 C6", 0.045, 0.06)),
}

# Long ones without high notes, stored at half the rate.
LOW_SOUNDS = {
    "BusArrive": (0.6, engine(3, 95, 48, 0.8)),
    "EngineCrash": (0.7, mix((0, engine(0.9, 60, 30, 2)), (0, knock(340, 0.3)), (0.3, knock(460, 0.2)),
                             (0.55, knock(70, 0.4)), (0.6, noise(0.9, 0.5, attack=0.1, fade=3, volume=0.25)))),
    "EngineStart": (0.6, mix((0, repeated(knock(210, 0.08), 4, 0.11)), (0.35, engine(1.8, 50, 100, 1.5)))),
    "Footsteps": (0.4, repeated(knock(290, dullness=0.8), 7, 0.3)),
    "Burning": (0.35, loop(2, [(i * 0.5, noise(1.5, 0.95, attack=0.7, fade=2, seed=i)) for i in range(4)] +
                           [(i * i * 0.137 % 2, noise(0.03, 0.4, volume=1.5, seed=i)) for i in range(14)])),
    "Wind": (0.3, loop(6, [(i * 1.5, noise(4, 0.96 + 0.01 * (i % 2), attack=2, fade=2.5, seed=i)) for i in range(4)])),
    "Rain": (0.3, loop(4, [(i, noise(3, 0.6, attack=1.5, fade=2, seed=i)) for i in range(4)] +
                       [(i * i * 0.173 % 4, noise(0.015, 0.3, volume=0.9, seed=i)) for i in range(40)])),
    "TitleMusic": (0.55, music(
        92, "D2 D3 F3 A3, A#2 D3 F3 A#3, F2 C3 F3 A3, C3 C3 E3 G3, D2 D3 F3 A3, A#2 D3 F3 A#3, G2 D3 G3 A#3, "
            "A2 C#3 E3 A3",
        "D4 - - A4 - - F4 G4  F4 - D4 - - - - -  C4 - F4 A4 - - C5 -  G4 - - - E4 - - - "
        "D4 - - A4 - - D5 E5  F5 - D5 - - - A#4 -  G4 - A#4 D5 - - A#4 -  A4 - - - C#5 - - -",
        "1--1--5-", "k---t---", reed)),
    # These two are heard for most of the game: a tune, its answer, and eight bars in which the ear can rest.
    "MapMusic": (0.55, music(
        112, "A2 A3 C4 E4, F2 F3 A3 C4, C3 G3 C4 E4, G2 G3 B3 D4, " * 2 +
             "F2 F3 A3 C4, G2 G3 B3 D4, E2 G3 B3 E4, A2 A3 C4 E4, D2 F3 A3 D4, G2 G3 B3 D4, C3 G3 C4 E4, "
             "E2 G#3 B3 E4, "
             "A2 A3 C4 E4, A2 A3 C4 E4, D2 F3 A3 D4, D2 F3 A3 D4, F2 F3 A3 C4, C3 G3 C4 E4, D2 F3 A3 D4, E2 G#3 B3 E4",
        "A4 - C5 E5 - D5 C5 -  A4 - C5 A4 - - G4 -  E4 - G4 C5 - B4 G4 -  D5 - B4 G4 - - - - "
        "A4 - C5 E5 - G5 E5 -  F5 - E5 C5 - - A4 -  G4 - C5 E5 - D5 C5 -  B4 - D5 G4 - - - - "
        "C5 - - A4 C5 - F5 -  D5 - - B4 D5 - G5 -  E5 - D5 B4 - G4 B4 -  C5 - A4 - - - - - "
        "F4 - A4 D5 - E5 F5 -  D5 - B4 G4 - A4 B4 -  C5 - E5 G5 - E5 C5 -  B4 - G#4 - E4 - - - "
        "A4 - - - - - - -  - - E4 - C4 - - -  D4 - - - - - - -  - - A4 - F4 - - - "
        "C5 - - - A4 - - -  G4 - - - - - - -  F4 - - - A4 - - -  G#4 - - - B4 - - -",
        "1-1-5-1-", "--t---t-")),
    "BattleMusic": (0.6, music(
        144, "E2 E3 G3 B3, E2 E3 G3 B3, C2 E3 G3 C4, D2 D3 F#3 A3, E2 E3 G3 B3, G2 D3 G3 B3, A2 E3 A3 C4, "
             "B2 D#3 F#3 B3, "
             "C2 E3 G3 C4, D2 D3 F#3 A3, G2 D3 G3 B3, E2 E3 G3 B3, A2 E3 A3 C4, C2 E3 G3 C4, D2 D3 F#3 A3, "
             "B2 D#3 F#3 B3, "
             "E2 E3 G3 B3, E2 E3 G3 B3, A2 E3 A3 C4, A2 E3 A3 C4, C2 E3 G3 C4, C2 E3 G3 C4, B2 D#3 F#3 B3, "
             "B2 D#3 F#3 B3",
        "E4 - E4 G4 - E4 A4 G4  E4 - - - D4 E4 - -  E4 - E4 G4 - E4 C5 B4  A4 - F#4 - D4 - - - "
        "B4 - B4 E5 - B4 D5 B4  G4 - B4 - D5 - - -  C5 - A4 C5 - E5 C5 A4  B4 - F#4 - D#4 - F#4 - "
        "E5 - - C5 - - G4 -  F#4 - A4 - D5 - C5 -  B4 - - G4 - - D5 -  B4 - G4 - E4 - - - "
        "A4 - C5 E5 - - C5 -  G4 - C5 E5 - - G5 -  F#5 - D5 - A4 - D5 -  D#5 - B4 - F#4 - - - "
        "E4 - - - - - - -  - - - - G4 - F#4 -  E4 - - - - - - -  - - - - C5 - B4 - "
        "G4 - - - - - - -  - - - - E4 - G4 -  F#4 - - - - - - -  B3 - D#4 - F#4 - A4 -",
        "11-1115-", "ktstkkst", triangle)),
}


def main():
    FOLDER.mkdir(parents=True, exist_ok=True)
    for name, (peak, samples) in (SOUNDS | LOW_SOUNDS).items():
        rate = RATE
        if name in LOW_SOUNDS:
            samples, rate = [(a + b) / 2 for a, b in zip(samples[::2], samples[1::2])], RATE // 2
        factor = 32767 * peak / max(map(abs, samples))
        with wave.open(str(FOLDER / f"{name}.wav"), "wb") as file:
            file.setparams((1, 2, rate, 0, "NONE", ""))
            file.writeframes(b"".join(struct.pack("<h", round(sample * factor)) for sample in samples))


if __name__ == "__main__":
    main()
