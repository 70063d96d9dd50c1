namespace Tessaroon;

/// <summary>The colours of the clockwork in one section: the night behind it, its wheels, and the spring.</summary>
public readonly record struct ClockworkTone(Color Ground, Color Wheels, Color Spring)
{
    public ClockworkTone(string ground, string wheels, string spring) : this(Color.Hex(ground), Color.Hex(wheels), Color.Hex(spring)) { }

    public static ClockworkTone Mix(ClockworkTone from, ClockworkTone to, float share) => new(
        Color.Mix(from.Ground, to.Ground, share), Color.Mix(from.Wheels, to.Wheels, share), Color.Mix(from.Spring, to.Spring, share));
}
