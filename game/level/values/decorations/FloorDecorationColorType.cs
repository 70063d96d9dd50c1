namespace Tessaroon;

/// <summary>The colour schemes of a tile that is a decoration. <see cref="TrackColorType"/> has these names too.</summary>
public enum FloorDecorationColorType
{
    Single,
    Glow,
    Blink,
    Switch,
    Rainbow,
    Volume,
}
