/*
 * Emits one burst of embers from the background script's sparkles, if that script exists.
 */
namespace Tessaroon;

/// <summary>Embers fly out of the tile.</summary>
public sealed class ffxHotTile : TileBurst
{
    private static readonly Color fadedAlp = new(1, 1, 1, 0.6f);

    public int emberCount = 9;

    public override void StartEffect()
    {
        if (PemmelBGScript.instance is not { } script) return;
        // Nine embers leave 40 degrees apart, starting at 0.
        Emit(emberCount, script.GetTileEmber, 0, MinMaxCurve.Between(0.5f, 1.2f), MinMaxCurve.Between(1.1f, 1.5f),
            MinMaxCurve.Between(0.5f, 2), fadedAlp);
    }
}
