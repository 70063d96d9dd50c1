namespace Tessaroon;

/// <summary>Scatters, shrinks or fades a tile after the planets have left it.</summary>
public sealed class ffxFloorDisappearPlus : ffxPlusBase
{
    /// <summary>Beats after the next tile's entry at which it begins.</summary>
    public float tilesBehind = 4;
    public TrackAnimationType2 animType;

    public override void StartEffect() { } // declared only
}
