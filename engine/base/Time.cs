namespace Tessaroon.Engine;

/// <summary>
/// The time of the current frame, updated once at its start. Game time follows <see cref="Scale"/>, real time doesn't.
/// </summary>
public static class Time
{
    /// <summary>The longest step of game time in a single frame, so that things don't jump after a hitch.</summary>
    private const float MaxDelta = 1f / 3;

    private static double sceneLoadedAt;
    private static float sinceDrawnFrame;

    /// <summary>Counts frames since the start; everything that waits for frames uses it.</summary>
    public static int Frame { get; private set; }
    /// <summary>Seconds of game time since the last frame.</summary>
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }
    /// <summary>False in the extra frames for presses and releases, which aren't drawn.</summary>
    public static bool IsFrameDrawn { get; private set; } = true;
    /// <summary>
    /// Game time between the last two drawn frames. Unlike <see cref="Delta"/>, it isn't shortened by undrawn frames for presses.
    /// </summary>
    public static float DrawnFrameDelta { get; private set; }
    public static double Now { get; private set; }
    public static double RealNow { get; private set; }
    public static double SinceSceneLoad => Now - sceneLoadedAt;
    /// <summary>0 while paused, else 1.</summary>
    public static float Scale { get; set; } = 1;

    internal static void Advance(double realSeconds, bool draws)
    {
        Frame++;
        IsFrameDrawn = draws;
        RealDelta = (float)realSeconds;
        RealNow += realSeconds;
        Delta = MathF.Min(RealDelta, MaxDelta) * Scale;
        Now += Delta;
        sinceDrawnFrame += Delta;
        if (!draws) return;
        DrawnFrameDelta = sinceDrawnFrame;
        sinceDrawnFrame = 0;
    }

    internal static void MarkSceneLoaded() => sceneLoadedAt = Now;

    /// <summary>Keeps <see cref="Frame"/>: a frame number that was stored somewhere must not occur again.</summary>
    internal static void Reset()
    {
        Delta = RealDelta = DrawnFrameDelta = sinceDrawnFrame = 0;
        Now = RealNow = sceneLoadedAt = 0;
        Scale = 1;
    }
}
