namespace Tessaroon;

/// <summary>Phases of a run.</summary>
public enum States
{
    None = 0,
    /// <summary>Waits for the first press.</summary>
    Start = 1,
    Countdown = 2,
    /// <summary>The song fades in before a start in the middle of the level.</summary>
    Checkpoint = 3,
    PlayerControl = 4,
    /// <summary>The planets crumble or explode.</summary>
    Fail = 5,
    /// <summary>The fail screen waits for a press.</summary>
    Fail2 = 6,
    Won = 7,
}
