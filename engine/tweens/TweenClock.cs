namespace Tessaroon.Engine;

/// <summary>What a tween's seconds are.</summary>
public enum TweenClock
{
    /// <summary>Game time: stands still in a pause.</summary>
    Game,
    /// <summary>Real time, also in a pause: for menus.</summary>
    Real,
    /// <summary>Real time that stands still in a pause: for what must stay in step with a song.</summary>
    Unpaused,
}
