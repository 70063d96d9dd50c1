using System.Diagnostics;

namespace Tessaroon.Engine;

/// <summary>
/// Runs frames, each with the same steps in a fixed order. Called by the hosts: a window passes the time that has gone by, a
/// headless run the time that it wants to pass.
/// </summary>
public static class GameLoop
{
    /// <summary>
    /// Longer frames are not split at presses. The whole program probably stood still then, and its song with it. If the frame
    /// were split, the game could run on through that time. While the player types or edits a level, frames are always split,
    /// because no level is playing and no key may be lost.
    /// </summary>
    private const double LongestCutSeconds = 1;

    /// <summary>
    /// Runs a frame for the real time between two <see cref="Stopwatch"/> timestamps. The frame is usually split at each press
    /// and release: an undrawn one first brings the game to that moment, so that a press meets the planets where they were when
    /// it happened, however late the frame is drawn.
    /// </summary>
    public static void PassTime(long from, long to)
    {
        bool isCut = Input.TakesText || Stopwatch.GetElapsedTime(from, to).TotalSeconds <= LongestCutSeconds;
        // Check TakesCommands each time, because any command may start the level.
        while ((isCut || Input.TakesCommands) && Input.NextMoment is { } next && next < to)
        {
            // The events of two devices may be out of order, but time must never run backwards.
            long moment = Math.Max(next, from);
            RunFrame(Stopwatch.GetElapsedTime(from, moment).TotalSeconds, moment, draws: false);
            from = moment;
        }
        RunFrame(Stopwatch.GetElapsedTime(from, to).TotalSeconds, to);
    }

    /// <param name="moment">The moment that the frame shows, as a <see cref="Stopwatch"/> timestamp; 0 for now.</param>
    /// <param name="draws">
    /// False for a frame that only brings the game to the moment of a press or release; later ones usually wait.
    /// </param>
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

    /// <summary>Returns to an empty world, as at the program's start; for tests and for several runs in one program.</summary>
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
