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
    private const double MaxSplitFrameSeconds = 1;

    /// <summary>
    /// Runs a frame for the real time between two <see cref="Stopwatch"/> timestamps. The frame is usually split at each press
    /// and release: an undrawn one first brings the game to that moment, so that a press meets the planets where they were when
    /// it happened, however late the frame is drawn.
    /// </summary>
    public static void RunFrames(long fromTimestamp, long toTimestamp)
    {
        bool canSplit = Input.IsEditingText || Stopwatch.GetElapsedTime(fromTimestamp, toTimestamp).TotalSeconds <= MaxSplitFrameSeconds;
        // Check KeysAreCommands each time, because any command may start the level.
        while ((canSplit || Input.KeysAreCommands) && Input.NextTimestamp is { } next && next < toTimestamp)
        {
            // The events of two devices may be out of order, but time must never run backwards.
            long timestamp = Math.Max(next, fromTimestamp);
            RunFrame(Stopwatch.GetElapsedTime(fromTimestamp, timestamp).TotalSeconds, timestamp, draws: false);
            fromTimestamp = timestamp;
        }
        RunFrame(Stopwatch.GetElapsedTime(fromTimestamp, toTimestamp).TotalSeconds, toTimestamp);
    }

    /// <param name="timestamp">The moment that the frame shows, as a <see cref="Stopwatch"/> timestamp; 0 for now.</param>
    /// <param name="draws">
    /// False for a frame that only brings the game to the moment of a press or release; later ones usually wait.
    /// </param>
    public static void RunFrame(double realSeconds, long timestamp = 0, bool draws = true)
    {
        Time.Advance(realSeconds, draws);
        Audio.Advance(realSeconds, timestamp);
        Input.BeginFrame(draws ? long.MaxValue : timestamp);
        TextField.BeginFrame();
        Interface.HandleInput();
        World.Steps.RunUpdates();
        World.Routines.Run(atEndOfFrame: false);
        Tweens.RunPass(draws);
        World.Steps.RunLateUpdates();
        Interface.UpdateLayouts();
        Visibility.Update();
        if (draws)
        {
            if (!Window.IsMinimised) Drawing.Device?.DrawFrame();
            World.Routines.Run(atEndOfFrame: true);
        }
        World.RemoveMarked();
        Scenes.ApplyPendingLoad();
    }

    /// <summary>Returns to an empty world, as at the program's start; for tests and for several runs in one program.</summary>
    public static void Reset()
    {
        Scenes.Clear();
        World.Clear();
        Tweens.Clear();
        Visibility.Clear();
        Input.Reset();
        Interface.Reset();
        Shapes.Clear();
        Audio.Reset();
        Time.Reset();
    }
}
