namespace Tessaroon;

/// <summary>Tiles behind the planets fall away or, in the version with the story, fly at the Overseer, four at a time.</summary>
public sealed class TileKicks : StoryPiece
{
    private const float OffscreenPosition = 9999;

    private readonly List<(scrFloor Tile, float AngleRad)> doomedTiles = [];

    private BossLevelScript Boss => (BossLevelScript)level;

    public override void RegisterActions()
    {
        for (int j = 0; j < 7; j++)
        {
            float tile = 189 + 10 * j;
            mba(274.5f + 7.5f * j, KickFloors, [tile], -1);
            mba(277 + 7.5f * j, KickFloorsQ, [tile], 999);
        }
        for (int i = 0; i < 4; i++) mba(506 + 4 * i, DestroyFloors, [412 + 6 * i, 6, 45], -1);
        mba(522, DestroyFloors, [437, 7, -45], -1);
        mba(526, DestroyFloors, [444, 7, 45], -1);
    }

    /// <summary>
    /// Drops each doomed tile as soon as the planets have left it. If the player is late, they may still be on one when its beat
    /// comes.
    /// </summary>
    public override void Update()
    {
        for (int i = doomedTiles.Count - 1; i >= 0; i--)
        {
            (scrFloor tile, float angleRad) = doomedTiles[i];
            if (tile.seqID >= controller.currentSeqID) continue;
            Detach(tile, angleRad, beats(1));
            doomedTiles.RemoveAt(i);
        }
    }

    /// <summary>Four tiles draw back for a beat and fly at the Overseer. In the short version they draw back and fade.</summary>
    public void KickFloors(List<float> args)
    {
        Vector3 target = Boss.figure.TileImpactPosition;
        bool hasHit = false;
        for (int tile = (int)args[0] - 4; tile < (int)args[0]; tile++)
        {
            scrFloor floor = lm.listFloors[tile];
            floor.isLandable = false;
            Transform tileTransform = floor.Transform;
            Vector3 drawnBackPosition = tileTransform.Position - 0.5f * (target - tileTransform.Position) + RandomOffset(2);
            TweenGroup flight = Tweens.Group().Append(tileTransform.MoveTo(drawnBackPosition, beats(1), Ease.OutExpo));
            if (Boss.isLongVersion)
                flight.Append(tileTransform.MoveTo(target + RandomOffset(1), beats(1), Ease.InExpo)).OnComplete(() =>
                {
                    if (!hasHit) Boss.figure.HitBoss();
                    hasHit = true;
                });
            flight.WithTarget(tileTransform);
            Tweens.Call(beats(Boss.isLongVersion ? 2 : 1), () => floor.TweenOpacity(0, beats(0.5f), Ease.Linear)).WithTarget(floor);
            tileTransform.TurnBy(PemmelBGScript.RandSpread(90), beats(1), Ease.Linear);
        }
    }

    public void KickFloorsQ(List<float> args)
    {
        for (int tile = (int)args[0] - 4; tile < (int)args[0]; tile++)
        {
            Tweens.Kill(lm.listFloors[tile].Transform);
            lm.listFloors[tile].Transform.Position = new Vector3(OffscreenPosition);
        }
    }

    public void DestroyFloors(List<float> args)
    {
        for (int tile = (int)args[0] - (int)args[1]; tile < (int)args[0]; tile++) doomedTiles.Add((lm.listFloors[tile], args[2]));
    }

    /// <summary>Detaches a tile: it drifts off and fades, and planets can't land on it any more.</summary>
    /// <param name="angleRad">Direction in radians; at 0 the tile falls down.</param>
    public static void Detach(scrFloor tile, float angleRad, float seconds)
    {
        tile.isLandable = false;
        tile.TweenOpacity(0, seconds, Ease.Linear);
        var offset = new Vector3(2 * MathF.Sin(angleRad) + PemmelBGScript.RandSpread(0.5f),
            -2 * MathF.Cos(angleRad) + PemmelBGScript.RandSpread(0.5f), 0);
        tile.Transform.MoveLocallyTo(offset, seconds, Ease.OutCubic).Relative();
        tile.Transform.TurnBy(PemmelBGScript.RandSpread(90), seconds, Ease.Linear);
    }

    private static Vector3 RandomOffset(float distance) => new(PemmelBGScript.RandSpread(distance), PemmelBGScript.RandSpread(distance), 0);
}
