namespace Tessaroon.Engine;

/// <summary>
/// One frame, in its fixed order. The hosts call it: the window with the time that has passed, a run without a window
/// with the time it wants to pass.
/// </summary>
public static class GameLoop
{
    public static void RunFrame(double realSeconds)
    {
        Time.Advance(realSeconds);
        Audio.Advance(realSeconds);
        Input.BeginFrame();
        TextField.BeginFrame();
        Interface.HandleInput();
        World.Steps.RunUpdates();
        World.Routines.Run(atEndOfFrame: false);
        Tweens.RunPass();
        World.Steps.RunLateUpdates();
        Interface.Arrange();
        Sight.Update();
        if (!Window.IsMinimised) Drawing.Device?.DrawFrame();
        World.Routines.Run(atEndOfFrame: true);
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
