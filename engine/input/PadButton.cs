namespace Tessaroon.Engine;

/// <summary>The buttons of a game pad, named by their position, whatever is printed on them.</summary>
public enum PadButton
{
    South, East, West, North,
    Back, Guide, Start,
    LeftStick, RightStick, LeftShoulder, RightShoulder,
    Up, Down, Left, Right,
    /// <summary>Not buttons: the left stick, tilted to a side.</summary>
    StickUp, StickDown, StickLeft, StickRight,
    /// <summary>Triggers count as pressed when they are pulled more than halfway.</summary>
    LeftTrigger, RightTrigger,
    /// <summary>The first of <see cref="GamePad.ExtraButtons"/>.</summary>
    Extra0,
}
