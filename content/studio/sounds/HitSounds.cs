/*
 * Synthesises the sounds that players hear when they hit. As with the effects, a table pairs names
 * with functions that build tracks, and All turns each into a finished sound; here one loudness
 * applies to the whole table. Recipes layer noise, drum skins, metal and short tones, and the
 * helpers below the table add what several layers can't do in one expression, such as staggered
 * claps, note sequences and gated tails.
 */
using static Tessaroon.Studio.Strike;

namespace Tessaroon.Studio;

/// <summary>
/// The sounds of hits. Most are dry and short. All start immediately and are equally loud, so that level makers can swap them
/// without changing the volume.
/// </summary>
public static class HitSounds
{
    /// <summary>
    /// The common target for all hits. A recipe can't make its sound louder as a whole; its volumes
    /// only set the balance of layers.
    /// </summary>
    private const double LoudnessDb = -12.5;

    /// <summary>
    /// Builds the sounds lazily, one for each step of the enumeration. Trim comes first so that no
    /// silence delays a hit, and the limiter last, because Normalise may raise peaks.
    /// </summary>
    public static IEnumerable<(string Name, Track Sound)> All()
    {
        foreach ((string name, Func<Track> make) in recipes)
            yield return (name, make().Trim().Normalise(LoudnessDb, track => Loudness.OfHit(track)).Limit(0.97, 0.001, 0.02));
    }

    /// <summary>
    /// The position of Saturate and LowPass in a chain matters: they shape only what has been mixed
    /// in before them. In KickRupture, the noise is added after both and stays crisp.
    /// </summary>
    private static readonly (string Name, Func<Track> Make)[] recipes =
    [
        ("Hat", () => Metal(0.12, 0.022, 330, 7000).Mix(Hiss(0.12, 0.012, 8000, 15000, 3), 0.5)),
        ("Kick", () => Skin(0.32, 480, 52, 0.012, 0.095).Mix(Hiss(0.02, 0.004, 1500, 6000, 4), 0.35).Saturate(1.6)),
        ("Shaker", () => Hiss(0.14, 0.03, 4500, 11000, 5, 0.002)),
        ("Sizzle", () => Metal(0.42, 0.11, 410, 6500).Mix(Hiss(0.42, 0.09, 7000, 14000, 6), 0.8)),
        ("Chuck", () => Hiss(0.16, 0.022, 700, 2600, 7).Mix(Body(0.16, (196, 0.4, 0.02), (392, 0.3, 0.016), (588, 0.2, 0.012)))),
        ("ShakerLoud", () => Hiss(0.2, 0.045, 3000, 12000, 8, 0.001).Mix(Hiss(0.03, 0.006, 1800, 5000, 9), 0.5).Saturate(2)),
        ("Hammer", () => Body(0.3, (523, 1, 0.05), (1411, 0.7, 0.035), (2719, 0.5, 0.02), (4373, 0.35, 0.01))
            .Mix(Hiss(0.01, 0.002, 2000, 9000, 10), 0.6)),
        ("KickChroma",
            () => Skin(0.4, 523, 65.4, 0.014, 0.13).Mix(Body(0.4, (130.8, 0.35, 0.12), (196, 0.2, 0.08))).Saturate(1.4)),
        ("SnareAcoustic2",
            () => Skin(0.28, 330, 186, 0.01, 0.05).Mix(Hiss(0.28, 0.06, 1400, 10000, 11), 0.9).Mix(Body(0.1, (331, 0.3, 0.03)))),
        ("Sidestick", () => Body(0.12, (1704, 1, 0.012), (2637, 0.6, 0.008), (497, 0.5, 0.018))
            .Mix(Hiss(0.01, 0.0015, 2000, 9000, 12), 0.5)),
        ("Stick", () => Body(0.12, (2093, 1, 0.014), (3520, 0.5, 0.008), (5274, 0.25, 0.004))),
        ("ReverbClack", () => AddReverb(Body(0.1, (1245, 1, 0.014), (2093, 0.7, 0.01), (3111, 0.3, 0.006)), 0.35, 0.5)),
        ("Squareshot", () =>
            Blip(0.16, t => 330 + 900 * Math.Exp(-t / 0.02), 0.05, (phase, step) => Wave.Pulse(phase, step, 0.25)).LowPass(7000)),
        ("PowerDown", () => PlayNotes(0.05, 0.045, 84, 79, 72)),
        ("PowerUp", () => PlayNotes(0.05, 0.045, 72, 79, 84)),
        ("KickHouse", () => Skin(0.36, 520, 48, 0.012, 0.12).Mix(Hiss(0.012, 0.003, 2500, 9000, 13), 0.5).Saturate(2.6)),
        ("KickRupture",
            () => Skin(0.34, 420, 55, 0.02, 0.1).Saturate(9).LowPass(5200).Mix(Hiss(0.04, 0.008, 900, 5000, 14), 0.3)),
        ("HatHouse", () => Metal(0.24, 0.06, 360, 6200).Mix(Hiss(0.24, 0.05, 7500, 15000, 15), 0.9)),
        ("SnareHouse", () => Claps(16, 3).Mix(Skin(0.2, 290, 196, 0.01, 0.04), 0.8).Mix(Hiss(0.24, 0.05, 1800, 11000, 17), 0.6)),
        ("SnareVapor", () => Gate(AddReverb(Skin(0.25, 260, 165, 0.012, 0.06).Mix(Hiss(0.25, 0.07, 1000, 8000, 18)), 0.9, 0.8), 0.26)),
        ("ClapHit", () => Claps(19, 3)),
        ("ClapHitEcho", () => { Track clap = Claps(20, 2); return DelayEffects.Echo(clap, 0.11, 0.45, 3).Mix(clap); }),
        ("ReverbClap", () => AddReverb(Claps(21, 3), 0.6, 0.6)),
        ("FireTile",
            () => Hiss(0.4, 0.09, 300, 3800, 22, 0.001).Mix(Crackle(0.4, 23), 0.8).Mix(Skin(0.2, 160, 70, 0.03, 0.06), 0.7)),
        ("IceTile", () => Body(0.45, (2637, 0.8, 0.09), (3951, 0.7, 0.07), (5588, 0.5, 0.05), (7459, 0.3, 0.03))
            .Mix(Hiss(0.05, 0.008, 6000, 14000, 24), 0.4)),
        ("VehiclePositive", () => TwoNoteHorn(0.09, 67, 72)),
        ("VehicleNegative", () => TwoNoteHorn(0.09, 72, 65)),
        ("CymbalCrash", () => Metal(1.8, 0.4, 395, 4200).Mix(Hiss(1.8, 0.45, 4000, 14000, 25), 1.1)
            .Mix(Hiss(0.03, 0.006, 900, 5000, 26), 0.6)),
    ];

    /// <summary>
    /// The dry sound goes on top of the scaled reverberation at full level, so the attack remains
    /// clear at any wetVolume.
    /// </summary>
    private static Track AddReverb(Track dry, double decaySeconds, double wetVolume) =>
        DelayEffects.Reverb(dry, decaySeconds, 5000, 0.45).Gain(wetVolume).Mix(dry);

    /// <summary>
    /// Leaves the track alone up to the given time and then closes within a few milliseconds: 6 ms
    /// later, the gain is down to 0.37. A hard cut would click.
    /// </summary>
    private static Track Gate(Track track, double seconds) =>
        track.Envelope(t => t < seconds ? 1 : Math.Exp(-(t - seconds) / 0.006));

    /// <summary>
    /// Several hands that clap not quite at the same time. The first is the loudest, so that the start stays clear.
    /// </summary>
    private static Track Claps(uint seed, int hands)
    {
        // The first hand has the longest noise and also forms the tail of the clap.
        Track clap = Hiss(0.22, 0.05, 900, 7500, seed);
        // The other hands follow 9 ms apart at 0.8 of the volume: three hands clap at 0, 9 and 18
        // ms. Each has a seed of its own, since equal noise would sound like an echo.
        for (int i = 1; i < hands; i++) clap.Mix(Hiss(0.2, 0.012, 900, 6500, seed + 40 + (uint)i), 0.8, 0.009 * i);
        // The click that marks the start is added after the filter, which would otherwise dull it.
        return clap.BandPass(1500, 0.6).Mix(Hiss(0.008, 0.0015, 1200, 8000, seed + 9), 0.7);
    }

    /// <summary>
    /// Notes are MIDI numbers, played in the given order: 72, 79, 84 rises from C5 over G5 to C6.
    /// The track leaves 0.25 seconds after the last step, enough for the last note to ring out.
    /// </summary>
    private static Track PlayNotes(double stepSeconds, double decay, params double[] notes)
    {
        var track = new Track(stepSeconds * notes.Length + 0.25);
        for (int i = 0; i < notes.Length; i++)
        {
            double hz = Wave.Hz(notes[i]);
            // Doubling the phase adds the octave at a quarter of the level, which brightens the
            // triangle wave.
            track.Mix(Blip(0.25, _ => hz, decay, (phase, _) => Wave.Triangle(phase) + 0.25 * Wave.Sine(2 * phase)), 1, stepSeconds * i);
        }
        return track;
    }

    /// <summary>
    /// The order of the notes carries the meaning: 67 to 72 rises for the positive sound, 72 to 65
    /// falls for the negative one.
    /// </summary>
    private static Track TwoNoteHorn(double stepSeconds, double first, double second)
    {
        var track = new Track(2 * stepSeconds + 0.2);
        // The second note starts after one step while the first still sounds, so they overlap.
        // With steps of 0.09 seconds it ends at 0.34, within the 0.38 of the track.
        foreach ((double note, double at) in new[] { (first, 0.0), (second, stepSeconds) })
        {
            double hz = Wave.Hz(note);
            // Two saw waves, one 0.7% faster, drift against each other and sound like a pair of
            // horns. Half volume makes up for adding them.
            track.Mix(
                Blip(0.25, _ => hz, 0.07, (phase, width) => Wave.Saw(phase, width) + Wave.Saw(phase * 1.007, width)), 0.5, at);
        }
        // Filtering comes after the loop, so that both notes pass through the same filter and lose
        // their harsh top.
        return track.LowPass(2600, 1.2);
    }

    /// <summary>
    /// Single frames of random level and pan, scattered over the track. The sequence of draws
    /// depends on which frames pass the threshold, so changing it alters every later crackle.
    /// </summary>
    private static Track Crackle(double seconds, uint seed)
    {
        var track = new Track(seconds);
        var noise = new Noise(seed);
        // If the noise is spread evenly between -1 and 1, about 3 frames in 2000 pass. Their level
        // sinks along the track to about 0.14 at the end.
        for (int i = 0; i < track.Frames; i++)
            if (Math.Abs(noise.Next()) > 0.9985)
                track.Add(i, noise.Next() * Math.Exp(-(double)i / track.Frames * 2), noise.Next() * 0.6);
        // The filter rounds the clicks but takes much of their level. The gain restores it, which
        // matters because FireTile mixes the crackle with other layers.
        return track.LowPass(6000).Gain(2.5);
    }
}
