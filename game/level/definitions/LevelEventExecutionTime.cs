namespace Tessaroon;

/// <summary>When an event acts in relation to the beat of its tile.</summary>
public enum LevelEventExecutionTime
{
    OnPrebar,
    OnBar,
    Special,
}
