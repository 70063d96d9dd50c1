namespace Tessaroon;

/// <summary>
/// Tiles of the fields that become deadly for a moment. They are marked, and five or six beats later they lean back, flash red
/// and spin. Planets that are still there fail.
/// </summary>
/// <param name="lessonTiles">The deadly tiles of a lesson; without any, those of the large level.</param>
public sealed class KillFloors(params DeadlyTiles[] lessonTiles) : StoryPiece
{
    private static readonly Color deadlyColor = Color.Hex("ff3b3b");
    private static readonly DeadlyTiles[] bossLevelTiles =
    [
        new(0, 95, 0, 1, 4, 5), new(1, 107, 8, 9, 10, 11, 12, 13, 14, 15), new(2, 119, 0, 1, 2, 3, 4, 5, 8, 9, 12, 13),
        new(3, 131, 0, 3, 4, 7, 8, 9, 10, 11, 12, 13, 14, 15),
        new(4, [.. Enumerable.Range(0, 32).Where(static tile => tile % 4 < 2)], 143, 148, 150, IsForgiven: true),
        new(4, [.. Enumerable.Range(0, 32).Where(static tile => tile % 4 >= 2)], 150, 155, 157, IsForgiven: true),
    ];

    private readonly DeadlyTiles[] killFloors = lessonTiles.Length > 0 ? lessonTiles : bossLevelTiles;
    private readonly Dictionary<scrFloor, SpriteRenderer> floorWarns = [];
    /// <summary>The tiles that ended the run. They stay red, so that players see why.</summary>
    private DeadlyTiles? fatalTiles;

    public override void SetUp()
    {
        Sprite warningSprite = Content.LoadDrawing("figures/nightwatch")!.Find("mark")!;
        foreach (scrFloor tile in killFloors.SelectMany(TilesOf).Distinct())
        {
            SpriteRenderer warning = WorldParts.Picture(tile.Transform, "Warning", warningSprite, 5);
            warning.SetAlpha(0);
            floorWarns[tile] = warning;
        }
    }

    public override void RegisterActions()
    {
        for (int i = 0; i < killFloors.Length; i++)
        {
            (_, _, float warn, float animate, float check, _) = killFloors[i];
            mba(warn, KillSound, [warn, animate], -1);
            mba(warn, WarnKillFloor, [i], -1);
            mba(animate, AnimateKillFloor, [i], -1);
            mba(check, CheckKillFloor, [i], -1);
        }
    }

    public void KillSound(List<float> t)
    {
        CueSound(t[0], "DangerTileWarning");
        CueSound(t[1], "DangerTilePreSpin");
        CueSound(t[1] + 1.5f, "DangerTileSpin");
    }

    /// <summary>Schedules a sound exactly on its beat, at any pitch.</summary>
    public void CueSound(float beat, string s)
    {
        double time = conductor.dspTimeSongPosZero + customLevel.TimeOfBeat(beat) / conductor.song.Pitch;
        AudioManager.Play("snd" + s, time, QelUtils.GetMixerGroup("ConductorPlaySound"), 0.6f);
    }

    public void WarnKillFloor(List<float> args)
    {
        DeadlyTiles deadlyTiles = killFloors[(int)args[0]];
        if (IsTooLate(deadlyTiles, deadlyTiles.WarnBeat, 2)) return;
        foreach (scrFloor tile in TilesOf(deadlyTiles))
        {
            SpriteRenderer warning = floorWarns[tile];
            Tweens.Group().Append(warning.FadeTo(1, beats(1), Ease.Linear)).Append(warning.FadeTo(0, beats(5), Ease.Linear)).WithTarget(warning);
            warning.Transform.LocalScale = new Vector3(0.8f);
            Tweens.Group().Append(warning.Transform.ScaleTo(1, beats(1), Ease.Linear))
                .Append(warning.Transform.ScaleTo(0.7f, beats(5), Ease.Linear)).WithTarget(warning.Transform);
        }
    }

    public void AnimateKillFloor(List<float> args)
    {
        DeadlyTiles deadlyTiles = killFloors[(int)args[0]];
        if (IsTooLate(deadlyTiles, deadlyTiles.AnimateBeat, 1)) return;
        foreach (scrFloor tile in TilesOf(deadlyTiles))
        {
            Color originalColor = tile.floorRenderer.color;
            tile.TweenColor(deadlyColor, beats(1), Ease.Linear, delay: beats(0.5f));
            Tweens.Call(beats(deadlyTiles.CheckBeat - deadlyTiles.AnimateBeat), () =>
            {
                if (fatalTiles != deadlyTiles) tile.TweenColor(originalColor, beats(1), Ease.Linear, delay: 0);
            }).WithTarget(tile);
            Tweens.Group().Append(tile.Transform.TurnBy(-20, beats(0.5f), Ease.OutCubic))
                .Append(tile.Transform.TurnBy(380, beats(2), Ease.InOutExpo)).WithTarget(tile.Transform);
        }
    }

    /// <summary>
    /// Ends the run, or counts a miss, if the planets are on these tiles. Planets that have left the field are safe.
    /// </summary>
    public void CheckKillFloor(List<float> args)
    {
        DeadlyTiles deadlyTiles = killFloors[(int)args[0]];
        if (QelC.auto || IsTooLate(deadlyTiles, deadlyTiles.CheckBeat, 1)
            || controller.currFloor is not { freeroamGenerated: true } currentTile) return;
        if (!TilesOf(deadlyTiles).Contains(currentTile)) return;
        // Debug mode skips ordinary fails, so it skips this one too.
        if (deadlyTiles.IsForgiven && QelC.debug) return;
        if (!deadlyTiles.IsForgiven && controller.curFreeRoamSection != deadlyTiles.FieldIndex) return;
        // Don't use the controller's switch: it is also on in no-fail mode, in which most of these tiles stay deadly.
        if (Persistence.freeroamInvulnerability || (deadlyTiles.IsForgiven && controller.noFail))
        {
            ForgivenTouch.CountMiss();
            return;
        }
        fatalTiles = deadlyTiles;
        controller.FailByHitbox("");
    }

    private IEnumerable<scrFloor> TilesOf(DeadlyTiles deadlyTiles) => deadlyTiles.Tiles.Select(tile => lm.listFreeroam[deadlyTiles.FieldIndex][tile]);

    /// <summary>
    /// Whether a frame was so long that a warning, a movement or a check is too late and has to be left out. Nobody should fail
    /// because of something they couldn't see. Tiles that no-fail mode forgives are never left out.
    /// </summary>
    private bool IsTooLate(DeadlyTiles deadlyTiles, float beat, float maxDelayBeats) => !deadlyTiles.IsForgiven && songBeat - beat >= maxDelayBeats;
}
