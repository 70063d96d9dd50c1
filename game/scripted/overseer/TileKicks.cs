namespace Tessaroon;

/// <summary>Tiles that have been walked fly at the Overseer, four at a time, or fall away behind the planets.</summary>
public sealed class TileKicks : StoryPiece
{
    private const float Far = 9999;

    private BossLevelScript Boss => (BossLevelScript)level;

    public override void WriteBeats()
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

    /// <summary>Back for a beat, as a breath in, and then at him.</summary>
    public void KickFloors(List<float> args)
    {
        Vector3 target = Boss.camy.Transform.Position with { Z = 0 } + new Vector3(4.4f, 1, 0);
        bool hasHit = false;
        for (int tile = (int)args[0] - 4; tile < (int)args[0]; tile++)
        {
            scrFloor floor = lm.listFloors[tile];
            floor.isLandable = false;
            Transform place = floor.Transform;
            Vector3 from = place.Position;
            Vector3 back = from - 0.5f * (target - from) + new Vector3(PemmelBGScript.RandSpread(1), PemmelBGScript.RandSpread(1), 0);
            Vector3 at = target + new Vector3(PemmelBGScript.RandSpread(1), PemmelBGScript.RandSpread(1), 0);
            Tweens.Group().Append(place.MoveTo(back, beats(1), Ease.OutExpo)).Append(place.MoveTo(at, beats(1), Ease.InExpo))
                .WithTarget(place).OnComplete(() =>
                {
                    if (!hasHit) Boss.figure.HitBoss();
                    hasHit = true;
                });
            Tweens.Call(beats(2), () => floor.TweenOpacity(0, beats(0.5f), Ease.Linear)).WithTarget(floor);
            place.TurnBy(PemmelBGScript.RandSpread(90), beats(1), Ease.Linear);
        }
    }

    public void KickFloorsQ(List<float> args)
    {
        for (int tile = (int)args[0] - 4; tile < (int)args[0]; tile++)
        {
            Tweens.Kill(lm.listFloors[tile].Transform);
            lm.listFloors[tile].Transform.Position = new Vector3(Far);
        }
    }

    public void DestroyFloors(List<float> args)
    {
        for (int tile = (int)args[0] - (int)args[1]; tile < (int)args[0]; tile++)
        {
            scrFloor floor = lm.listFloors[tile];
            floor.isLandable = false;
            floor.TweenOpacity(0, beats(1), Ease.Linear);
            var way = new Vector3(2 * MathF.Sin(args[2]) + PemmelBGScript.RandSpread(0.5f),
                -2 * MathF.Cos(args[2]) + PemmelBGScript.RandSpread(0.5f), 0);
            floor.Transform.MoveLocallyTo(way, beats(1), Ease.OutCubic).Relative();
            floor.Transform.TurnBy(PemmelBGScript.RandSpread(90), beats(1), Ease.Linear);
        }
    }
}
