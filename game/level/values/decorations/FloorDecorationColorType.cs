namespace Tessaroon;

/// <summary>The colour schemes of a tile that is a decoration. <see cref="TrackColorType"/> has the same names.</summary>
public enum FloorDecorationColorType
{
    Single,
    Glow,
    Blink,
    Switch,
    Rainbow,
    Volume,
}
