using static Tessaroon.Studio.Strike;

namespace Tessaroon.Studio;

/// <summary>
/// The sounds of a hold: a start, a seamless loop, middles and an end. Middles and end have a lead-in before their accent. The
/// game starts them earlier by its length, so that the accent is exactly on time.
/// </summary>
public static class HoldSounds
{
    private const double FuseMidLeadInSeconds = 0.107, ChimeMidLeadInSeconds = 0.212, FuseEndLeadInSeconds = 0.099;
    /// <summary>Pressing and letting go are as loud as any other hit; what sounds in between is softer.</summary>
    private const double PressDb = -12.5, PassingDb = -20;

    public static IEnumerable<(string Name, Track Sound)> All() =>
    [
        ("sndHeldbeatStartFuse", Finish(Hiss(0.3, 0.06, 1500, 7000, 31).Mix(Skin(0.1, 240, 120, 0.01, 0.03), 0.7), PressDb)),
        ("sndHeldbeatLoopFuse", FuseLoop()),
        ("sndHeldbeatMidFuse", Finish(JoinLeadIn(FuseMidLeadInSeconds, Riser(FuseMidLeadInSeconds, 33),
            Hiss(0.15, 0.03, 2000, 9000, 34).Mix(Body(0.15, (880, 0.5, 0.03)))), PassingDb)),
        ("sndHeldbeatMidChime", Finish(JoinLeadIn(ChimeMidLeadInSeconds, Riser(ChimeMidLeadInSeconds, 35).Gain(0.5),
            Body(0.9, (1568, 0.8, 0.22), (3136, 0.3, 0.12), (4710, 0.15, 0.07))), PassingDb)),
        ("sndHeldbeatEndFuse", Finish(JoinLeadIn(FuseEndLeadInSeconds, Riser(FuseEndLeadInSeconds, 36),
            Skin(0.25, 330, 82, 0.015, 0.07).Mix(Hiss(0.25, 0.045, 900, 8000, 37), 0.8)), PressDb)),
    ];

    private static Track Finish(Track track, double loudnessDb) =>
        track.Trim().Normalise(loudnessDb, sound => Loudness.OfHit(sound)).Limit(0.97);

    private static Track JoinLeadIn(double seconds, Track leadIn, Track accent) =>
        new Track(seconds + accent.Seconds).Mix(leadIn, 0.3).Mix(accent, 1, seconds);

    /// <summary>A noise that swells up to the accent.</summary>
    private static Track Riser(double seconds, uint seed) =>
        Hiss(seconds, 10, 1200, 8000, seed).Envelope(t => Math.Pow(t / seconds, 2));

    /// <summary>Sparks: the end is faded into the beginning, so the loop has no seam.</summary>
    private static Track FuseLoop()
    {
        const double seconds = 1, overlap = 0.25;
        Track sparks = Hiss(seconds + overlap, 100, 2500, 9000, 32);
        var flicker = new Noise(39);
        double volume = 0.6;
        sparks.Envelope(_ => volume += (0.6 + 0.4 * flicker.Next() - volume) * 0.002);
        var loop = new Track(seconds);
        int fade = Track.FrameAt(overlap);
        for (int i = 0; i < loop.Frames; i++)
        {
            double fadeIn = i < fade ? Math.Sin(Math.PI / 2 * i / fade) : 1,
                fadeOut = i < fade ? Math.Cos(Math.PI / 2 * i / fade) : 0;
            int tail = Math.Min(loop.Frames + i, sparks.Frames - 1);
            loop.Left[i] = (float)(sparks.Left[i] * fadeIn + sparks.Left[tail] * fadeOut);
            loop.Right[i] = (float)(sparks.Right[i] * fadeIn + sparks.Right[tail] * fadeOut);
        }
        return loop.Normalise(PassingDb - 8, track => Loudness.OfHit(track));
    }
}
