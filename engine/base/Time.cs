namespace Tessaroon.Engine;

/// <summary>
/// The clocks of the frame, written once at its start. Game time obeys <see cref="Scale"/>, real time does not.
/// </summary>
public static class Time
{
    /// <summary>The longest step of game time a single frame may take, so that a hitch does not throw things about.</summary>
    private const float LongestDelta = 1f / 3;

    private static double sceneLoadedAt;

    /// <summary>Counts frames since the start; everything that waits for frames uses it.</summary>
    public static int Frame { get; private set; }
    /// <summary>Seconds of game time since the last frame.</summary>
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }
    public static double Now { get; private set; }
    public static double RealNow { get; private set; }
    public static double SinceSceneLoad => Now - sceneLoadedAt;
    /// <summary>0 while paused, else 1.</summary>
    public static float Scale { get; set; } = 1;

    internal static void Advance(double realSeconds)
    {
        Frame++;
        RealDelta = (float)realSeconds;
        RealNow += realSeconds;
        Delta = MathF.Min(RealDelta, LongestDelta) * Scale;
        Now += Delta;
    }

    internal static void MarkSceneLoaded() => sceneLoadedAt = Now;

    /// <summary>Frames are counted on: whoever has noted the number of one must not meet it again.</summary>
    internal static void Reset()
    {
        Delta = RealDelta = 0;
        Now = RealNow = sceneLoadedAt = 0;
        Scale = 1;
    }
}
