namespace Tessaroon;

/// <summary>Whether tagged events repeat after a number of beats, or on each following tile.</summary>
public enum RepeatType
{
    Beat,
    Floor,
}
