namespace Tessaroon.Engine;

/// <summary>The time that a tween runs on.</summary>
public enum TweenClock
{
    /// <summary>Game time, which stops in a pause.</summary>
    Game,
    /// <summary>Real time, which continues in a pause, as menus need it.</summary>
    Real,
    /// <summary>Real time that stops in a pause: for what must stay in step with a song.</summary>
    PausableReal,
}
