using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Covers the screen while the fair is set up. Also keeps the tiles around the castles invisible, because players follow the
/// rocks there.
/// </summary>
public sealed class AllCover : FairPiece
{
    private const int CoveredFrames = 6;
    private const float FadeSeconds = 0.1f;

    [Part] private SceneObject cover = null!;

    public int numUpdates;

    public override void SetUp() => WorldParts.Fill(cover, new Vector2(40, 30)).SortingLayerName = "FgFlash";

    public override void Update()
    {
        if (numUpdates <= CoveredFrames) numUpdates++;
        if (numUpdates < CoveredFrames) return;
        if (numUpdates == CoveredFrames)
            cover.Get<SpriteRenderer>()!.FadeTo(0, FadeSeconds, Ease.Linear).OnPausableRealTime().OnComplete(() => cover.SetActive(false));
        FadeAllCover();
    }

    public void FadeAllCover()
    {
        Hide(floors, tiles.Defend, 2 * fair.castle.defend_projectiles.Count);
        Hide(floors, tiles.Defend2, 2 * fair.otherCastle.defend_projectiles.Count);
    }

    /// <summary>
    /// Makes tiles invisible and stops their fades. Needed in every frame while the path fades in ahead of the player, which
    /// would show them again.
    /// </summary>
    internal static void Hide(List<scrFloor> floors, int first, int count)
    {
        for (int i = first; i < first + count; i++)
        {
            if (floors[i].opacity <= 0) continue;
            Tweens.Kill(floors[i]);
            floors[i].SetOpacity(0);
        }
    }
}
