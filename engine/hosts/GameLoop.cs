using System.Diagnostics;

namespace Tessaroon.Engine;

/// <summary>
/// One frame, in its fixed order. The hosts call it: the window with the time that has passed, a run without a window
/// with the time it wants to pass.
/// </summary>
public static class GameLoop
{
    /// <summary>
    /// In a longer one the whole program stood still, and its song with it: cut in pieces, it would run on. Where somebody writes or
    /// edits, nothing plays, and no key may be lost.
    /// </summary>
    private const double LongestCutSeconds = 1;

    /// <summary>
    /// A frame for the real time between two moments of <see cref="Stopwatch"/>. At each press and release it is cut: an undrawn one
    /// first brings the game to that moment, so that a press meets the planets where they stood when it happened, however late its
    /// picture comes.
    /// </summary>
    public static void PassTime(long from, long to)
    {
        bool isCut = Input.TakesText || Stopwatch.GetElapsedTime(from, to).TotalSeconds <= LongestCutSeconds;
        // Any command may begin to play, so each piece asks anew.
        while ((isCut || Input.TakesCommands) && Input.NextMoment is { } next && next < to)
        {
            // Two devices may report out of order, but time never runs back.
            long moment = Math.Max(next, from);
            RunFrame(Stopwatch.GetElapsedTime(from, moment).TotalSeconds, moment, draws: false);
            from = moment;
        }
        RunFrame(Stopwatch.GetElapsedTime(from, to).TotalSeconds, to);
    }

    /// <param name="moment">What the frame shows, as <see cref="Stopwatch"/> counts; 0 is now.</param>
    /// <param name="draws">Off for a frame that only brings the game to the moment of a press; later presses wait.</param>
    public static void RunFrame(double realSeconds, long moment = 0, bool draws = true)
    {
        Time.Advance(realSeconds, draws);
        Audio.Advance(realSeconds, moment);
        Input.BeginFrame(draws ? long.MaxValue : moment);
        TextField.BeginFrame();
        Interface.HandleInput();
        World.Steps.RunUpdates();
        World.Routines.Run(atEndOfFrame: false);
        Tweens.RunPass();
        World.Steps.RunLateUpdates();
        Interface.Arrange();
        Sight.Update();
        if (draws)
        {
            if (!Window.IsMinimised) Drawing.Device?.DrawFrame();
            World.Routines.Run(atEndOfFrame: true);
        }
        World.RemoveDoomed();
        Scenes.CarryOutLoad();
    }

    /// <summary>Back to an empty world, as at the program's start; for tests and for runs that follow each other.</summary>
    public static void Reset()
    {
        Scenes.Clear();
        World.Clear();
        Tweens.Clear();
        Sight.Clear();
        Input.Reset();
        Interface.Reset();
        Shapes.Clear();
        Audio.Reset();
        Time.Reset();
    }
}
