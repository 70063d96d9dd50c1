namespace Tessaroon;

/// <summary>Tagged events repeat after beats, or on each following tile.</summary>
public enum RepeatType
{
    Beat,
    Floor,
}
