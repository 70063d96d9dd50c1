/*
 * Supplies the shared defence with this castle's tiles, hit times, clock and planet angle, and
 * fades its scenery in and out. SetUp hides the scenery and builds castle and rocks; DefendSetup
 * later enables scenery and castle and begins the defence. Clock and angle share their constants,
 * which must change together.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>The player presses when the orbiting planet points at the marked rock. The path is invisible meanwhile.</summary>
public sealed class CastleStall : Defence
{
    private const double StartClockSeconds = 185.039, StartBeat = 505, SecondsPerBeat = 0.375;
    private const float Bpm = 185, LaterBpm = 200;

    [Part] private List<SpriteRenderer> keep = null!;

    private List<Vorivi_Sprite> defend_bgstuff = [];

    protected override int FirstTile => tiles.Defend;
    /// <summary>
    /// Rock i belongs to tile FirstTile + 2 * i, so a table's order and length must fit the path.
    /// </summary>
    protected override double[] RockHitSeconds => slumpo ? FairScore.DefendRockTimesOfExtra : FairScore.DefendRockTimes;
    protected override float ApproachSeconds => 3;
    protected override double ClockSeconds => StartClockSeconds + (songBeat - StartBeat) * SecondsPerBeat;

    public override void SetUp()
    {
        defend_bgstuff = HideScenery(keep);
        base.SetUp();
    }

    public override void RegisterActions()
    {
        mb(0, DefendColors, 9999);
        mb(489, DefendSetup, 568);
        mu(489, DefendUpdate, 577);
        mbq(497, DefendFadeIn, DefendShowAtOnce, 568);
        mb(569, DefendFadeOut, -1);
    }

    /// <summary>Empty, because the colours of the rocks are constants.</summary>
    public void DefendColors() { }

    public void DefendSetup()
    {
        level.EnableStuff(defend_bgstuff);
        foreach (Vorivi_Sprite part in defend_castle.Parts) level.EnableStuff(part);
        BeginDefence();
    }

    public void DefendFadeIn() => Fade(1, beats(8, Bpm));
    public void DefendShowAtOnce() => Fade(1, 0);

    public void DefendUpdate() => UpdateDefence();

    public void DefendFadeOut() => Fade(0, beats(8, LaterBpm));

    private void Fade(float opacity, float seconds)
    {
        level.FadeStuff(defend_bgstuff, opacity, seconds);
        foreach (Vorivi_Sprite part in defend_castle.Parts) level.FadeStuff(part, opacity, seconds);
    }

    /// <summary>
    /// Gives a quarter turn per beat: -90 degrees (left) at beat 505, 0 (up) at beat 506, clock
    /// time 185.414. SetUp already calls this with each hit time to fix the rock's bearing, so use
    /// only the argument, not the current beat.
    /// </summary>
    protected override float GetAngle(double time) => (float)((time - StartClockSeconds) * Math.PI / (2 * SecondsPerBeat)) - MathF.PI / 2;
}
