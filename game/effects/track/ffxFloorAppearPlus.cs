namespace Tessaroon;

/// <summary>Lets a tile fly, grow or fade into its place before the planets reach it.</summary>
public sealed class ffxFloorAppearPlus : ffxPlusBase
{
    /// <summary>Beats before the tile's entry at which it begins.</summary>
    public float tilesAhead = 3;
    public TrackAnimationType animType;

    public void FloorSetup() { } // declared only
    public override void StartEffect() { } // declared only
}
