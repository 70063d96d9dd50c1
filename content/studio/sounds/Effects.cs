/*
 * Synthesises the short sounds of the interface and of game events. A table gives each sound a
 * name, a target loudness and a function that builds it; All runs these functions one by one and
 * brings each result to its level. The helpers below the table layer noise, drum skins, tones and
 * mallet notes, mostly by mixing them into one track. Noise takes its seed from the recipe, so
 * another seed gives another variant of a sound.
 */
using static Tessaroon.Studio.Strike;

namespace Tessaroon.Studio;

/// <summary>
/// The sounds of the interface and of events such as explosions and achievements. Most are soft mallets in C major and quieter
/// than any song; things that break or speak have other sounds.
/// </summary>
public static class Effects
{
    /// <summary>
    /// Targets for Normalise, in steps of 4 dB. The overall level of a sound is set by its target,
    /// so volumes within a recipe only balance its layers against each other.
    /// </summary>
    private const double SoftDb = -26, PlainDb = -22, StrongDb = -18;
    /// <summary>
    /// Loudness of the sounds at the end of a failed run. They are louder than others, because the game plays them at half
    /// volume, and they replace the song that has just broken off.
    /// </summary>
    private const double PreExplosionDb = -15, ExplosionDb = -9;
    /// <summary>
    /// MIDI note numbers, in which 12 is an octave: B4 + 12 is 83, or B5, and A4 - 12 is 57, or A3.
    /// </summary>
    private const double C4 = 60, E4 = 64, F4 = 65, G4 = 67, A4 = 69, B4 = 71, C5 = 72, D5 = 74, E5 = 76, G5 = 79, A5 = 81,
        C6 = 84, E6 = 88, G6 = 91;

    /// <summary>
    /// Sounds are made while the caller enumerates, one per step, and a second enumeration makes
    /// them again.
    /// </summary>
    public static IEnumerable<(string Name, Track Sound)> All()
    {
        // The order matters: silence is trimmed before the loudness is measured, and the limiter
        // comes last so that it sees the final level. Limiting first would let Normalise raise
        // peaks above 0.9 again.
        foreach ((string name, double loudnessDb, Func<Track> make) in recipes)
            yield return (name, make().Trim().Normalise(loudnessDb, track => Loudness.OfHit(track, 0.1)).Limit(0.9));
    }

    /// <summary>
    /// Each entry holds a function rather than a finished track, so nothing is synthesised when the
    /// class is loaded. To add a sound, add an entry; All needs no change.
    /// </summary>
    private static readonly (string Name, double LoudnessDb, Func<Track> Make)[] recipes =
    [
        ("PowerUp", PlainDb, () => Mallet.Run(0.06, 0.16, C5, E5, G5, C6)),
        ("PowerDown", PlainDb, () => Mallet.Run(0.07, 0.16, C6, G5, E5, C5)),
        ("MenuSquelch", SoftDb, () => Mallet.Note(G5, 0.07, 0.5)),
        ("ApplauseQuiet", SoftDb, () => Applause(2.4, 18, 71)),
        ("Applause", PlainDb, () => Applause(3.6, 60, 72)),
        ("MascotActivate", PlainDb, () => Chirp(0.09, 700, 1250, 2)),
        ("MascotActivateNervous", PlainDb, () => Chirp(0.05, 900, 1150, 4)),
        ("MascotDeactivate", PlainDb, () => Chirp(0.12, 1150, 620, 1)),
        ("MascotHappy", PlainDb, () => Chirp(0.07, 800, 1500, 3)),
        ("Scream", PlainDb, () => Voice(0.9, t => 620 + 260 * Math.Exp(-t * 3) + 25 * Math.Sin(40 * t), 1100, 2600)),
        ("ModifierActivate", SoftDb, () => Mallet.Run(0.05, 0.12, G4, C5)),
        ("ModifierDeactivate", SoftDb, () => Mallet.Run(0.05, 0.12, C5, G4)),
        ("ScreenWipeIn", SoftDb, () => Sweep(0.42, 500, 4200, 81)),
        ("ScreenWipeOut", SoftDb, () => Sweep(0.42, 4200, 500, 82)),
        ("PurePerfect", PlainDb,
            () => AddReverb(Mallet.Run(0.085, 0.4, C5, E5, G5, C6, E6, G6).Mix(Mallet.Chord(0.7, C5, G5, C6), 0.8, 0.52), 1.6, 0.3)),
        ("MenuCrack", PlainDb, () => Crack(0.5, 83)),
        ("SpeechOverseer", SoftDb, () => Voice(0.085, _ => 105, 500, 1200)),
        ("SpeechDedezod", SoftDb, () => Voice(0.07, _ => 178, 750, 1700)),
        ("SpeechSef", SoftDb, () => Voice(0.06, _ => 310, 600, 2300)),
        ("VoriviCoin", PlainDb, () => Mallet.Run(0.055, 0.22, B4 + 12, E6)),
        ("VoriviLaser", PlainDb,
            () => Blip(0.32, t => 1900 * Math.Exp(-t * 7) + 180, 0.11, (p, s) => Wave.Pulse(p, s, 0.3)).LowPass(5000)),
        ("VoriviWrong", PlainDb, () => Mallet.Run(0.1, 0.14, E4, C4)),
        ("Banish", StrongDb, () => Sweep(0.7, 3000, 120, 84).Mix(Skin(0.6, 260, 38, 0.12, 0.2), 0.9, 0.1)),
        ("PlanetTransform", PlainDb, () => AddReverb(Mallet.Run(0.04, 0.2, C5, D5, G5, A5, C6, G6), 0.9, 0.3)),
        ("MenuCrackFinal", StrongDb, () => AddReverb(Crack(0.9, 85).Mix(Skin(0.7, 150, 36, 0.05, 0.25), 1.2), 1.4, 0.35)),
        ("EnterZephrane", PlainDb,
            () => AddReverb(Sweep(1.1, 250, 2600, 86).Gain(0.4).Mix(Mallet.Chord(0.8, A4, C5, E5, B4 + 12), 1, 0.7), 1.8, 0.4)),
        ("MobileButton", SoftDb, () => Mallet.Note(C5, 0.09)),
        ("MobileButtonLeft", SoftDb, () => Mallet.Note(A4, 0.09)),
        ("MobileButtonRight", SoftDb, () => Mallet.Note(D5, 0.09)),
        ("MobileButtonEnter", SoftDb, () => Mallet.Run(0.05, 0.14, C5, G5)),
        ("PortalSelect", PlainDb, () => Mallet.Run(0.06, 0.25, G4, C5, E5)),
        ("PortalDeselect", SoftDb, () => Mallet.Run(0.06, 0.18, E5, C5)),
        ("PortalLocked", SoftDb, () => Mallet.Run(0.08, 0.06, C4, C4)),
        ("PlanetCatch", SoftDb, () => Mallet.Note(E5, 0.12, 0.6)),
        ("PlanetRelease", SoftDb, () => Mallet.Note(C5, 0.12, 0.2)),
        ("PlanetPaint", SoftDb, () => Hiss(0.25, 0.08, 900, 5000, 87, 0.02).Mix(Mallet.Note(G5, 0.12), 0.7, 0.05)),
        ("SpeedTrialOn", PlainDb, () => Mallet.Run(0.045, 0.12, C5, D5, E5, G5)),
        ("SpeedTrialOff", PlainDb, () => Mallet.Run(0.045, 0.12, G5, E5, D5, C5)),
        ("NotificationIn", SoftDb, () => Mallet.Run(0.07, 0.2, E5, A5)),
        ("NotificationOut", SoftDb, () => Mallet.Run(0.07, 0.14, A5, E5)),
        ("MobileMenuXC1", PlainDb, () => Mallet.Chord(0.4, C4, G4)),
        ("MobileMenuXC2", PlainDb, () => Mallet.Chord(0.4, C4, G4, E5)),
        ("MobileMenuXC3", PlainDb, () => Mallet.Chord(0.5, C4, G4, E5, C6)),
        ("MobileMenuXF", PlainDb, () => AddReverb(Mallet.Run(0.07, 0.4, C5, G5, E6), 1.2, 0.35)),
        ("MobileMenuXR1", SoftDb, () => Stone(0.35, 88)),
        ("MobileMenuXR2", SoftDb, () => Stone(0.45, 89)),
        ("MobileMenuXR3", SoftDb, () => Stone(0.6, 90)),
        ("MobileMenuXH", SoftDb, () => Mallet.Note(G6, 0.2, 0.1)),
        ("MobileMenuMinesdone", PlainDb, () => AddReverb(Mallet.Run(0.09, 0.3, C5, F4 + 12, G5, C6), 1, 0.3)),
        ("MenuStonePanelOpen", SoftDb, () => Stone(0.55, 91)),
        ("MenuStonePanelClose", SoftDb, () => Stone(0.4, 92).Mix(Skin(0.2, 130, 55, 0.02, 0.06), 0.8, 0.3)),
        ("FireTile", PlainDb, () => Hiss(0.5, 0.12, 300, 3600, 93, 0.004).Mix(Skin(0.25, 150, 60, 0.03, 0.08), 0.8)),
        ("IceTile", PlainDb, () => Mallet.Run(0.03, 0.12, G6, E6 + 12, C6 + 12)),
        ("sndDangerTileWarning", PlainDb, () => Mallet.Run(0.12, 0.1, F4, B4, F4, B4)),
        ("sndDangerTilePreSpin", SoftDb, () => Mallet.Run(0.05, 0.08, B4, F4 + 12)),
        ("sndDangerTileSpin", PlainDb, () => Sweep(0.6, 400, 3200, 98).Mix(Stone(0.4, 99), 0.5, 0.4)),
        ("YouFool", PlainDb, () => Speech(250, 3)),
        ("YouAbsoluteBuffoon", PlainDb, () => Speech(210, 7)),
        ("PlanetPreExplosion", PreExplosionDb, () => Sweep(0.5, 200, 2400, 94).Envelope(t => t / 0.5)),
        ("PlanetExplosion", ExplosionDb, () => Boom(95)),
        ("PlanetExplosionHighscore", ExplosionDb, () => Boom(96).Mix(Mallet.Run(0.09, 0.35, C5, E5, G5, C6), 0.55, 0.15)),
        ("Calibration", PlainDb, CalibrationBeat),
        ("AchievementBubbleOpen", SoftDb, () => Blip(0.14, t => 380 + 2600 * t, 0.05, (p, _) => Wave.Sine(p))),
        ("AchievementBubbleClose", SoftDb, () => Blip(0.14, t => 760 - 2600 * t, 0.05, (p, _) => Wave.Sine(p))),
        ("AchievementIconBurst", PlainDb, () => Hiss(0.25, 0.05, 2500, 11000, 97).Mix(Mallet.Note(C6, 0.2), 0.9)),
        ("AchievementJingle", PlainDb, () => AddReverb(Mallet.Run(0.11, 0.4, G4, C5, E5, G5, E5, G5, C6), 1.3, 0.3)),
        ("AchievementJingleSmall", PlainDb, () => AddReverb(Mallet.Run(0.1, 0.3, C5, G5, C6), 1, 0.25)),
    ];

    /// <summary>
    /// The reverberation is scaled alone, and then the dry sound is mixed in at full level. So
    /// wetVolume changes only the tail.
    /// </summary>
    private static Track AddReverb(Track dry, double decaySeconds, double wetVolume) =>
        DelayEffects.Reverb(dry, decaySeconds, 5500).Gain(wetVolume).Mix(dry);

    /// <summary>Air that rushes past: a band of noise whose frequency glides.</summary>
    private static Track Sweep(double seconds, double fromHz, double toHz, uint seed)
    {
        // Starts from wide noise, so that the moving filter finds something to let through along
        // its whole path.
        Track air = Hiss(seconds, 100, 80, 14000, seed, 0.001);
        // Each channel gets a filter of its own, because a filter remembers earlier samples; a
        // shared one would carry the end of the left channel into the right. The samples are
        // replaced in place.
        foreach (float[] channel in new[] { air.Left, air.Right })
        {
            var filter = new Filter();
            // The frequency moves by equal ratios, which the ear hears as an even glide. Both ends
            // must be above zero. From 500 to 4200 Hz, the middle is 500 * sqrt(8.4), about 1450
            // Hz, not 2350.
            for (int i = 0; i < channel.Length; i++)
                channel[i] = (float)filter.Process(channel[i], fromHz * Math.Pow(toHz / fromHz, (double)i / channel.Length), 2.2).Band;
        }
        // Half a sine wave: silent at the start, loudest in the middle and silent at the end. Min
        // keeps later times at the end point.
        return air.Envelope(t => Math.Sin(Math.PI * Math.Min(1, t / seconds)));
    }

    private static Track Chirp(double sweepSeconds, double fromHz, double toHz, int times)
    {
        // Chirps start 1.4 sweeps apart. With 0.09 seconds and two chirps, they start at 0 and
        // 0.126, the second ends at 0.266, and the track lasts 0.352 seconds.
        var track = new Track(sweepSeconds * 1.4 * times + 0.1);
        for (int i = 0; i < times; i++)
        {
            // Each chirp is higher than the last by 12% of the first: three chirps from 800 Hz
            // start at 800, 896 and 992 Hz.
            double pitchFactor = 1 + 0.12 * i;
            // The pitch reaches its target after sweepSeconds, and Min holds it there for the
            // remaining 0.05 seconds.
            track.Mix(Blip(sweepSeconds + 0.05, t => pitchFactor * (fromHz + (toHz - fromHz) * Math.Min(1, t / sweepSeconds)), sweepSeconds * 0.8,
                (p, _) => Wave.Triangle(p)), 1, i * sweepSeconds * 1.4);
        }
        return track;
    }

    /// <summary>A small voice: pulses, filtered by two formants.</summary>
    private static Track Voice(double seconds, Func<double, double> hzAt, double firstFormantHz, double secondFormantHz)
    {
        // With a decay of 100 seconds the pulses hardly fade, so the envelope at the end alone
        // shapes the syllable.
        Track throat = Blip(seconds, hzAt, 100, (p, s) => Wave.Pulse(p, s, 0.2));
        // The raw pulses are copied to a second track before the first formant is filtered. So
        // both formants come from the same source and are added, instead of one filtering what the
        // other left.
        Track mouth = new Track(seconds).Mix(throat).BandPass(secondFormantHz, 6).Gain(0.6);
        // Rises in 8 ms and falls in the last 20 ms, which avoids clicks. A voice of 0.06 seconds
        // is at full level from 0.008 to 0.04.
        return throat.BandPass(firstFormantHz, 5).Mix(mouth).Envelope(t => Math.Min(1, Math.Min(t / 0.008, (seconds - t) / 0.02)));
    }

    private static Track Speech(double hz, int syllables)
    {
        // Syllables last 0.13 seconds and start 0.15 apart, so a short gap separates them.
        var track = new Track(0.15 * syllables + 0.2);
        for (int i = 0; i < syllables; i++)
        {
            // The pitch sinks by 6% of hz with each syllable: seven from 210 Hz end near 134 Hz.
            // The factor stays above zero only up to 17 syllables. The formants alternate between
            // 650 and 420 Hz, which sounds like changing vowels.
            double pitchFactor = 1 - 0.06 * i, open = i % 2 == 0 ? 650 : 420;
            track.Mix(Voice(0.13, t => hz * pitchFactor * (1 + 0.15 * Math.Sin(t * 24)), open, open * 2.6), 1, 0.15 * i);
        }
        return track;
    }

    /// <summary>
    /// Each person has one clap sound, a place in the stereo field and a pace. All random values
    /// come from one sequence, so an extra draw anywhere changes everything after it.
    /// </summary>
    private static Track Applause(double seconds, int people, uint seed)
    {
        var track = new Track(seconds);
        var random = new Noise(seed);
        for (int person = 0; person < people; person++)
        {
            // With Next between -1 and 1, people clap every 0.17 to 0.27 seconds, and their claps
            // centre on 600 to 1600 Hz.
            double clapIntervalSeconds = 0.17 + 0.05 * (random.Next() + 1), pan = random.Next() * 0.8, bodyHz = 1100 + 500 * random.Next();
            Track clap = Hiss(0.06, 0.012, 700, 6000, seed + 3 + (uint)person).BandPass(bodyHz, 0.9);
            // People start within the first 0.3 seconds, and each interval varies by up to 12%, so
            // they don't fall into step. Stopping 0.1 seconds before the end leaves room for a
            // whole clap of 0.06.
            for (double at = Math.Abs(random.Next()) * 0.3; at < seconds - 0.1; at += clapIntervalSeconds * (1 + 0.12 * random.Next()))
            {
                int start = Track.FrameAt(at);
                // Added frame by frame, because this is where the clap gets its pan; its left
                // channel serves as a mono source.
                for (int i = 0; i < clap.Frames; i++) track.Add(start + i, clap.Left[i], pan);
            }
        }
        // Swells for a quarter of a second and fades evenly over the second half: from 1.8 seconds
        // on, if the applause lasts 3.6.
        return track.Envelope(t => Math.Min(1, t / 0.25) * Math.Min(1, (seconds - t) / (seconds * 0.5)));
    }

    private static Track Crack(double seconds, uint seed)
    {
        var track = new Track(seconds);
        var random = new Noise(seed);
        // Nine bursts that grow quieter, from 1 to 0.36, and further apart. If seconds is 0.5, the
        // second comes after about 0.006 seconds and the last after about 0.2. Dividing by 9.0
        // avoids integer division, which would put them all at zero.
        for (int i = 0; i < 9; i++)
            track.Mix(Hiss(0.08, 0.008 + 0.006 * Math.Abs(random.Next()), 500, 5000, seed + (uint)i), 1 - 0.08 * i,
                seconds * 0.5 * Math.Pow(i / 9.0, 1.7));
        // Two short tones at the very start give the noise a solid knock.
        return track.Mix(Body(0.2, (310, 0.6, 0.03), (730, 0.4, 0.02)));
    }

    /// <summary>
    /// Low noise that swells and fades, while a tremor of about 11 Hz moves its level between 0.4
    /// and 1, like stone that grates.
    /// </summary>
    private static Track Stone(double seconds, uint seed) =>
        Hiss(seconds, seconds, 90, 700, seed, 0.02)
            .Envelope(t => Math.Sin(Math.PI * Math.Min(1, t / seconds)) * (0.7 + 0.3 * Math.Sin(t * 70)));

    /// <summary>
    /// Only the drum is saturated. The noise joins afterwards and stays clear of the distortion,
    /// and the reverberation covers both.
    /// </summary>
    private static Track Boom(uint seed) =>
        AddReverb(Skin(0.9, 190, 34, 0.05, 0.26).Saturate(2.2).Mix(Hiss(0.9, 0.16, 120, 4200, seed), 0.9), 1.1, 0.3);

    /// <summary>
    /// Half a minute of a plain beat at 130 beats per minute, with a soft chord in each bar. Players hear it while they set the
    /// music volume, if no song is loaded.
    /// </summary>
    private static Track CalibrationBeat()
    {
        // A beat lasts about 0.46 seconds, so 64 beats make 16 bars and 29.5 seconds.
        const double beat = 60.0 / 130;
        const int beats = 64;
        var track = new Track(beat * beats);
        Track kick = Skin(0.3, 210, 52, 0.018, 0.09).Saturate(1.5), stick = Body(0.1, (2093, 1, 0.014), (3520, 0.5, 0.008));
        // C major, A minor, F major and G major, kept close together by lowering some notes an
        // octave. The 62 is D4.
        double[][] chords = [[C4, E4, G4], [A4 - 12, C4, E4], [F4 - 12, A4 - 12, C4], [G4 - 12, B4 - 12, 62]];
        for (int i = 0; i < beats; i++)
        {
            track.Mix(kick, 0.9, i * beat).Mix(stick, 0.5, i * beat);
            // Integer division turns the beat into a bar, and the remainder picks the chord: beat
            // 20 is in bar 5, which takes chord 1, A minor. The four chords go round four times.
            if (i % 4 == 0) track.Mix(Mallet.Chord(0.5, chords[i / 4 % 4]), 0.25, i * beat);
        }
        return track;
    }
}
