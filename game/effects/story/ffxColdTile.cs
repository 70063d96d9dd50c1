/*
 * Emits two bursts with sparkles from the story's background script, and does nothing without that
 * script.
 */
namespace Tessaroon;

/// <summary>Stars of ice and puffs of frost burst out of the tile.</summary>
public sealed class ffxColdTile : TileBurst
{
    private static readonly Color fadedAlp = new(1, 1, 1, 0.7f);

    public int starCount = 6, puffCount = 6;

    public override void StartEffect()
    {
        if (PemmelBGScript.instance is not { } script) return;
        // Both bursts share this random angle, so with six sparkles each, stars and puffs leave
        // along the same directions, 60 degrees apart.
        float firstDeg = Chance.Range(0f, 90f);
        Emit(starCount, script.GetTileStar, firstDeg, MinMaxCurve.Between(0.5f, 0.9f), MinMaxCurve.Between(0.2f, 0.4f),
            MinMaxCurve.Between(1, 2), fadedAlp);
        Emit(puffCount, script.GetTileGlow, firstDeg, MinMaxCurve.Between(0.9f, 1.5f), MinMaxCurve.Between(1.4f, 2),
            MinMaxCurve.Between(0.4f, 1.2f), Color.White);
    }
}
