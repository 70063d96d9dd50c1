namespace Tessaroon;

/// <summary>
/// Tiles of the fields that become deadly for a moment. They are marked, and five or six beats later they lean back, flash red
/// and spin. Planets that are still there fail.
/// </summary>
/// <param name="lesson">The deadly tiles of a lesson; without any, those of the large level.</param>
public sealed class KillFloors(params DeadlyTiles[] lesson) : StoryPiece
{
    private static readonly Color deadly = Color.Hex("ff3b3b");
    private static readonly DeadlyTiles[] bossKills =
    [
        new(0, 95, 0, 1, 4, 5), new(1, 107, 8, 9, 10, 11, 12, 13, 14, 15), new(2, 119, 0, 1, 2, 3, 4, 5, 8, 9, 12, 13),
        new(3, 131, 0, 3, 4, 7, 8, 9, 10, 11, 12, 13, 14, 15),
        new(4, [.. Enumerable.Range(0, 32).Where(static tile => tile % 4 < 2)], 143, 148, 150, IsForgiven: true),
        new(4, [.. Enumerable.Range(0, 32).Where(static tile => tile % 4 >= 2)], 150, 155, 157, IsForgiven: true),
    ];

    private readonly DeadlyTiles[] killFloors = lesson.Length > 0 ? lesson : bossKills;
    private readonly Dictionary<scrFloor, SpriteRenderer> floorWarns = [];
    /// <summary>The tiles that ended the run. They stay red, so that players see why.</summary>
    private DeadlyTiles? killer;

    public override void SetUp()
    {
        Sprite mark = Content.LoadDrawing("figures/nightwatch")!.Find("mark")!;
        foreach (scrFloor tile in killFloors.SelectMany(TilesOf).Distinct())
        {
            SpriteRenderer warning = WorldParts.Picture(tile.Transform, "Warning", mark, 5);
            warning.SetAlpha(0);
            floorWarns[tile] = warning;
        }
    }

    public override void WriteBeats()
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
        DeadlyTiles kill = killFloors[(int)args[0]];
        if (IsMissed(kill, kill.Warn, 2)) return;
        foreach (scrFloor tile in TilesOf(kill))
        {
            SpriteRenderer mark = floorWarns[tile];
            Tweens.Group().Append(mark.FadeTo(1, beats(1), Ease.Linear)).Append(mark.FadeTo(0, beats(5), Ease.Linear)).WithTarget(mark);
            mark.Transform.LocalScale = new Vector3(0.8f);
            Tweens.Group().Append(mark.Transform.ScaleTo(1, beats(1), Ease.Linear))
                .Append(mark.Transform.ScaleTo(0.7f, beats(5), Ease.Linear)).WithTarget(mark.Transform);
        }
    }

    public void AnimateKillFloor(List<float> args)
    {
        DeadlyTiles kill = killFloors[(int)args[0]];
        if (IsMissed(kill, kill.Animate, 1)) return;
        foreach (scrFloor tile in TilesOf(kill))
        {
            Color harmless = tile.floorRenderer.color;
            tile.TweenColor(deadly, beats(1), Ease.Linear, delay: beats(0.5f));
            Tweens.Call(beats(kill.Check - kill.Animate), () =>
            {
                if (killer != kill) tile.TweenColor(harmless, beats(1), Ease.Linear, delay: 0);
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
        DeadlyTiles kill = killFloors[(int)args[0]];
        if (QelC.auto || IsMissed(kill, kill.Check, 1) || controller.currFloor is not { freeroamGenerated: true } here) return;
        if (!TilesOf(kill).Contains(here)) return;
        // Debug mode skips ordinary fails, so it skips this one too.
        if (kill.IsForgiven && QelC.debug) return;
        if (!kill.IsForgiven && controller.curFreeRoamSection != kill.Area) return;
        // Don't use the controller's switch: it is also on in no-fail mode, in which most of these tiles stay deadly.
        if (Persistence.freeroamInvulnerability || (kill.IsForgiven && controller.noFail))
        {
            ForgivenTouch.Mark();
            return;
        }
        killer = kill;
        controller.FailByHitbox("");
    }

    private IEnumerable<scrFloor> TilesOf(DeadlyTiles kill) => kill.Tiles.Select(tile => lm.listFreeroam[kill.Area][tile]);

    /// <summary>
    /// Whether a frame was so long that a warning, a movement or a check is too late and has to be left out. Nobody should fail
    /// because of something they couldn't see. Tiles that no-fail mode forgives are never left out.
    /// </summary>
    private bool IsMissed(DeadlyTiles kill, float beat, float withinBeats) => !kill.IsForgiven && songBeat - beat >= withinBeats;
}
