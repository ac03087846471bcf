"""What makes and finishes sounds: noise and tones shaped over time, echo, loudness, MP3.

Samples are floating-point arrays, one column for each ear; times are seconds.
"""
import io
import subprocess
import wave

import numpy as np
from scipy import signal

RATE = 44100
BANDS = np.geomspace(30, 18000, 49)
MOMENT = round(0.4 * RATE)  # what the ear takes for one moment
MARGIN = 1152  # samples in a frame of an MP3
EAR = [  # it hears high tones better than low ones
    ([1.53084123, -2.65097999, 1.16907907], [1, -1.66365511, 0.71259543]),
    ([1, -2, 1], [1, -1.98916967, 0.98919904]),
]


def clock(seconds):
    return np.arange(round(seconds * RATE)) / RATE


def curve(t, *points):
    """A line through (time, value) points."""
    return np.interp(t, *zip(*points))


def noise(seconds, shape, seed=1):
    """Noise painted by shape(t, hertz), its loudness at every moment and pitch."""
    size = round(seconds * RATE)
    spectrum = np.fft.rfft(np.random.default_rng(seed).standard_normal((size, 2)), axis=0)
    hertz = np.fft.rfftfreq(size, 1 / RATE)
    t = clock(seconds)
    result = np.zeros((size, 2))
    for low, high in zip(BANDS, BANDS[1:]):
        inside = (hertz >= low) & (hertz < high)
        band = np.fft.irfft(spectrum * inside[:, None], size, axis=0)
        loudness = np.broadcast_to(shape(t, np.sqrt(low * high)), t.shape)
        result += band / max(np.std(band), 1e-9) * loudness[:, None]
    return result / np.sqrt(len(BANDS))


def around(hertz, centre, octaves):
    """How near a pitch is to a centre: 1 there, fading over so many octaves."""
    return np.exp(-(np.log2(hertz / centre) / octaves) ** 2)


def tone(hertz, loudness, overtones=(1,)):
    """A tone whose pitch and loudness may change; overtones are strengths of 1x, 2x, 3x …"""
    loudness, hertz = np.broadcast_arrays(loudness, hertz)
    phase = 2 * np.pi * np.cumsum(hertz) / RATE
    sound = sum(level * np.sin(phase * number) for number, level in enumerate(overtones, 1) if level)
    return np.repeat((sound * loudness)[:, None], 2, axis=1)


def bell(hertz, seconds, ring=0.4, metal=(1, 2.76, 5.4, 8.93), bright=0.5, pan=0.0):
    """Something struck: partials of the given ratios, the high ones dying first."""
    t = clock(seconds)
    sound = sum(bright ** i * np.exp(-t * (1 + i * 1.3) / ring) * np.sin(2 * np.pi * hertz * ratio * t)
                for i, ratio in enumerate(metal) if hertz * ratio < RATE / 2.2)
    return fade(sound[:, None] * [1 - max(0, pan), 1 + min(0, pan)], 0.001, 0.01)


def mix(*layers):
    """Adds layers, each samples or (start, samples) or (start, samples, loudness)."""
    layers = [layer if isinstance(layer, tuple) else (0, layer) for layer in layers]
    result = np.zeros((max(round(layer[0] * RATE) + len(layer[1]) for layer in layers), 2))
    for start, samples, *loudness in layers:
        first = round(start * RATE)
        result[first:first + len(samples)] += samples * (loudness[0] if loudness else 1)
    return result


def fade(samples, begin, end):
    t = np.arange(len(samples)) / RATE
    return samples * np.clip(np.minimum(t / begin, (t[-1] - t) / end), 0, 1)[:, None]


def cut(samples, seconds, tail=0.1):
    """The first seconds of a sound, with its end faded out."""
    return fade(samples[:round(seconds * RATE)], 0.0005, tail)


def echo(samples, seconds, wet=0.3, dark=4000):
    """A room that answers for so long, losing its high tones as it does."""
    room = noise(seconds, lambda t, f: np.exp(-t * 7 / seconds * (1 + f / dark)), seed=7)
    size = len(samples) + len(room)
    answer = np.fft.irfft(np.fft.rfft(samples, size, axis=0) * np.fft.rfft(room, size, axis=0), size, axis=0)
    answer *= np.std(samples) / max(np.std(answer[:len(samples)]), 1e-9)
    return mix(samples * (1 - wet / 2), answer * wet)


def seamless(samples, overlap):
    """Cuts a loop whose end melts into its beginning."""
    count = round(overlap * RATE)
    angle = np.linspace(0, np.pi / 2, count)[:, None]
    head = samples[:count] * np.sin(angle) + samples[-count:] * np.cos(angle)
    return np.concatenate([head, samples[count:-count]])


def decibel(value):
    return 20 * np.log10(max(value, 1e-9))


def loudness(samples):
    """How loud a sound is to the ear, in decibels below full: its loudest moments count, and high tones more than low ones."""
    for numerator, denominator in EAR:
        samples = signal.lfilter(numerator, denominator, samples, axis=0)
    energy = np.pad((samples**2).sum(1), (0, max(0, MOMENT - len(samples))))
    total = np.concatenate([[0], np.cumsum(energy)])
    moments = (total[MOMENT:] - total[:-MOMENT])[:: MOMENT // 4] / MOMENT
    return decibel(np.sqrt(np.mean(moments[moments >= np.quantile(moments, 0.75)])))


def save(samples, path, loud, loop=False):
    """Writes an MP3 of a given loudness; the few strokes that would go beyond full are rounded off, not cut.

    An MP3 blurs where it begins and ends. So a loop is written with a little of its end before it and of its beginning
    behind it, and the file tells players to leave that out, together with what the encoder adds.
    """
    knee, room = 0.6, 0.29
    for _ in range(4):  # rounding takes some of the loudness
        samples = samples * 10 ** ((loud - loudness(samples)) / 20)
        beyond = np.maximum(np.abs(samples) - knee, 0)
        samples = np.clip(samples, -knee, knee) + np.sign(samples) * room * np.tanh(beyond / room)
    if loop:
        samples = np.concatenate([samples[-MARGIN:], samples, samples[:MARGIN]])
    data = io.BytesIO()
    with wave.open(data, "wb") as file:
        file.setparams((2, 2, RATE, 0, "NONE", ""))
        file.writeframes((samples * 32767).astype("<i2").tobytes())
    subprocess.run(["lame", "--quiet", "-V", "3", "-", str(path)], input=data.getvalue(), check=True)
    if loop:
        mp3 = bytearray(path.read_bytes())
        gaps = slice(mp3.index(b"LAME") + 21, mp3.index(b"LAME") + 24)  # 12 bits for the beginning, 12 for the end
        mp3[gaps] = (int.from_bytes(mp3[gaps], "big") + (MARGIN << 12 | MARGIN)).to_bytes(3, "big")
        path.write_bytes(mp3)
