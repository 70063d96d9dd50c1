using static Tessaroon.Studio.Strike;

namespace Tessaroon.Studio;

/// <summary>The drum kit of the songs. Each sound is generated once and used often.</summary>
public static class Drums
{
    public static readonly Drum Kick =
        new(Skin(0.3, 230, 62, 0.016, 0.085).Mix(Hiss(0.012, 0.003, 2000, 8000, 201), 0.3).Saturate(1.8), 0.8);
    public static readonly Drum SoftKick = new(Skin(0.3, 150, 66, 0.02, 0.08), 0.6);
    public static readonly Drum Snare = new(
        Skin(0.24, 300, 182, 0.012, 0.05).Mix(Hiss(0.24, 0.065, 1500, 9000, 202), 0.8), 0.36, 0.05, 0.12);
    public static readonly Drum Brush = new(Hiss(0.2, 0.05, 900, 6000, 213, 0.006), 0.3, 0.1, 0.15, 0.3, 5);
    public static readonly Drum Clap = new(MakeClap(), 0.42, -0.05, 0.18);
    public static readonly Drum Hat =
        new(Metal(0.09, 0.018, 345, 7500).Mix(Hiss(0.09, 0.015, 8000, 15000, 203), 0.7), 0.3, 0.4, 0.05, 0.55, 2);
    public static readonly Drum OpenHat = new(
        Metal(0.35, 0.09, 345, 7000).Mix(Hiss(0.35, 0.08, 8000, 15000, 204), 0.8), 0.17, 0.4, 0.08, 0.3, 2);
    public static readonly Drum Shaker = new(Hiss(0.1, 0.025, 5000, 12000, 205, 0.004), 0.26, -0.5, 0.08, 0.5, 2);
    public static readonly Drum Rim =
        new(Body(0.1, (1720, 1, 0.012), (2650, 0.5, 0.008), (520, 0.4, 0.015)), 0.24, -0.35, 0.2, 0.3, 2);
    public static readonly Drum Castanets = new(
        Body(0.09, (2310, 1, 0.011), (3480, 0.7, 0.008), (1240, 0.5, 0.014), (5200, 0.3, 0.004))
            .Mix(Hiss(0.006, 0.0015, 2500, 9000, 216), 0.7), 0.3, 0.3, 0.2, 0.35, 2);
    public static readonly Drum HighTom =
        new(Skin(0.4, 300, 165, 0.03, 0.1).Mix(Hiss(0.05, 0.01, 900, 5000, 206), 0.2), 0.5, 0.35, 0.15);
    public static readonly Drum LowTom =
        new(Skin(0.5, 210, 98, 0.03, 0.13).Mix(Hiss(0.05, 0.01, 700, 4000, 207), 0.2), 0.55, -0.35, 0.15);
    public static readonly Drum Crash = new(
        Metal(2.4, 0.55, 395, 4000).Mix(Hiss(2.4, 0.6, 4500, 14000, 208), 1.1).Gain(0.7), 0.3, -0.2, 0.1, 0);

    public static readonly Drum Anvil =
        new(Body(0.7, (1180, 1, 0.14), (1873, 0.7, 0.11), (2960, 0.5, 0.08), (4310, 0.3, 0.05)), 0.16, 0.3, 0.25, 0.3, 2);
    public static readonly Drum Bellows = new(Hiss(0.5, 0.16, 350, 2600, 214, 0.12), 0.3, -0.3, 0.1, 0.3, 3);
    /// <summary>The oar knocks in its lock, then its blade is drawn through the water.</summary>
    public static readonly Drum Oar = new(Body(0.9, (196, 0.5, 0.03), (410, 0.4, 0.018), (880, 0.15, 0.01))
        .Mix(Hiss(0.9, 0.2, 300, 2200, 215, 0.14), 0.9), 0.4, 0.2, 0.3, 0.3, 4);

    /// <summary>A nib that scratches one line over paper.</summary>
    public static readonly Drum Pen = new(Hiss(0.3, 0.09, 2600, 9000, 218, 0.03).Mix(Hiss(0.05, 0.01, 1200, 5000, 219), 0.5), 0.34, 0.25, 0.1, 0);

    /// <summary>Knuckles on a wooden door.</summary>
    public static readonly Drum Knock = new(
        Body(0.2, (262, 1, 0.03), (417, 0.7, 0.024), (903, 0.5, 0.012), (1720, 0.25, 0.006)).Mix(Hiss(0.01, 0.002, 900, 6000, 215), 0.8),
        0.75, 0.2, 0.25, 0);
    /// <summary>
    /// Bell and carriage of a typewriter. The bell rings at the end of a line, then the carriage flies back until it stops.
    /// </summary>
    public static readonly Drum Bell = new(Body(1.6, (2094, 1, 0.34), (4203, 0.35, 0.16), (5660, 0.25, 0.1), (8370, 0.12, 0.05)), 0.2, 0.3, 0.3, 0);
    public static readonly Drum Carriage = new(MakeCarriage(), 0.34, -0.1, 0.1, 0);

    /// <summary>The rising noise fades out in this time before the next part, so that its first beat stays clear.</summary>
    private const double RiserFadeOutSeconds = 0.05;

    /// <summary>A noise that gets louder and brighter towards the next part of a song.</summary>
    public static Track Riser(double seconds) =>
        Hiss(seconds, 100, 300, 12000, 209).LowPass(t => 500 + 7000 * Math.Pow(t / seconds, 2))
            .Envelope(t => Math.Pow(t / seconds, 2.2) * Math.Min(1, (seconds - t) / RiserFadeOutSeconds));

    private static Track MakeCarriage()
    {
        const double seconds = 0.6;
        const int teeth = 18;
        var carriage = new Track(seconds + 0.3);
        Track tooth = Body(0.03, (1350, 1, 0.004), (2900, 0.7, 0.003)), stop = Body(0.2, (196, 1, 0.04), (530, 0.6, 0.02), (1240, 0.4, 0.012));
        for (int i = 0; i < teeth; i++) carriage.Mix(tooth, 0.35, seconds * Math.Acos(1 - 2.0 * (i + 0.5) / teeth) / Math.PI);
        return carriage.Mix(stop, 1, seconds).Mix(Hiss(0.02, 0.005, 900, 7000, 217), 0.6, seconds);
    }

    private static Track MakeClap()
    {
        Track clap = Hiss(0.22, 0.055, 900, 8000, 210);
        return clap.Mix(Hiss(0.05, 0.01, 900, 7000, 211), 0.8, 0.010).Mix(Hiss(0.05, 0.01, 900, 7000, 212), 0.7, 0.019)
            .BandPass(1600, 0.7);
    }
}
