namespace Tessaroon;

/// <summary>The colours of the clockwork in one section: the night behind it, its wheels, and the spring.</summary>
public readonly record struct ClockworkTone(Color Background, Color Wheels, Color Spring)
{
    public ClockworkTone(string background, string wheels, string spring) : this(Color.Hex(background), Color.Hex(wheels), Color.Hex(spring)) { }

    public static ClockworkTone Mix(ClockworkTone from, ClockworkTone to, float fraction) => new(
        Color.Mix(from.Background, to.Background, fraction), Color.Mix(from.Wheels, to.Wheels, fraction),
        Color.Mix(from.Spring, to.Spring, fraction));
}
