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


def tune():
    """Eight bars that lead back to their beginning: a walking bass, soft chords and a small melody."""
    beat = 60 / 112
    chords = [("A2", "A3 C4 E4"), ("F2", "F3 A3 C4"), ("C3", "G3 C4 E4"), ("G2", "G3 B3 D4")] * 2
    melody = ("A4 - C5 E5 - D5 C5 -  A4 - C5 A4 - - G4 -  E4 - G4 C5 - B4 G4 -  D5 - B4 G4 - - - - "
              "A4 - C5 E5 - G5 E5 -  F5 - E5 C5 - - A4 -  G4 - C5 E5 - D5 C5 -  B4 - D5 G4 - - - -").split()
    length = int(32 * beat * RATE)
    looped = [0.0] * length

    def add(at, samples):  # what rings on at the end is heard at the beginning
        start = int(at * beat * RATE)
        for i, sample in enumerate(samples):
            looped[(start + i) % length] += sample

    for bar, (bass, chord) in enumerate(chords):
        for quarter in range(4):
            pitch = note(bass) * (1.5 if quarter == 2 else 1)
            add(bar * 4 + quarter, tone(beat, pitch, triangle, attack=0.01, fade=3, volume=0.5))
            if quarter % 2:
                add(bar * 4 + quarter, noise(0.06, 0.2, volume=0.08, seed=quarter))
        for name in chord.split():
            add(bar * 4, tone(beat * 4, note(name), sine, attack=0.08, fade=2, volume=0.13))
    for eighth, name in enumerate(melody):
        if name != "-":
            add(eighth / 2, tone(beat * 1.4, note(name), sine, attack=0.01, fade=4, volume=0.36))
    return looped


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
    "Tune": (0.6, tune()),
}


def main():
    FOLDER.mkdir(parents=True, exist_ok=True)
    for name, (peak, samples) in SOUNDS.items():
        rate = RATE
        if name == "Tune":  # half the size; it has no high notes
            samples, rate = [(a + b) / 2 for a, b in zip(samples[::2], samples[1::2])], RATE // 2
        factor = 32767 * peak / max(map(abs, samples))
        with wave.open(str(FOLDER / f"{name}.wav"), "wb") as file:
            file.setparams((1, 2, rate, 0, "NONE", ""))
            file.writeframes(b"".join(struct.pack("<h", round(sample * factor)) for sample in samples))


if __name__ == "__main__":
    main()
