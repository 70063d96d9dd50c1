using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Covers the screen while the fair is put up, and keeps the tiles around the castles unseen all the time: there one follows the
/// rocks.
/// </summary>
public sealed class AllCover : FairPiece
{
    private const int FramesCovered = 6;
    private const float FadeSeconds = 0.1f;

    [Part] private SceneObject cover = null!;

    public int numUpdates;
    private readonly List<scrFloor> unseen = [];

    public override void SetUp()
    {
        WorldParts.Fill(cover, new Vector2(40, 30)).SortingLayerName = "FgFlash";
        unseen.AddRange(floors.GetRange(tiles.Defend, 2 * FairScore.DefendBeats(slumpo).Length));
        unseen.AddRange(floors.GetRange(tiles.Defend2, 2 * FairScore.Defend2Beats(slumpo).Length));
    }

    public override void Update()
    {
        if (numUpdates <= FramesCovered) numUpdates++;
        if (numUpdates < FramesCovered) return;
        if (numUpdates == FramesCovered)
            cover.Get<SpriteRenderer>()!.FadeTo(0, FadeSeconds, Ease.Linear).OnUnpausedTime().OnComplete(() => cover.SetActive(false));
        FadeAllCover();
    }

    public void FadeAllCover()
    {
        foreach (scrFloor floor in unseen)
            if (floor.opacity > 0) floor.SetOpacity(0);
    }
}
