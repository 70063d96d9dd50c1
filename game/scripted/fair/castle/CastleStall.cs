using System.Numerics;

namespace Tessaroon;

/// <summary>The player presses when the orbiting planet points at the marked rock. The path is invisible meanwhile.</summary>
public sealed class CastleStall : Defence
{
    private const double ClockStart = 185.039, StartBeat = 505, SecondsOfBeat = 0.375;
    private const float Bpm = 185, LaterBpm = 200;

    [Part] private List<SpriteRenderer> keep = null!;

    private List<Vorivi_Sprite> defend_bgstuff = [];

    protected override int FirstTile => tiles.Defend;
    protected override double[] Times => slumpo ? FairScore.DefendTimesOfExtra : FairScore.DefendTimes;
    protected override float ApproachSeconds => 3;
    protected override double Clock => ClockStart + (songBeat - StartBeat) * SecondsOfBeat;

    public override void SetUp()
    {
        defend_bgstuff = Fold(keep);
        base.SetUp();
    }

    public override void WriteBeats()
    {
        mb(0, DefendColors, 9999);
        mb(489, DefendSetup, 568);
        mu(489, DefendUpdate, 577);
        mbq(497, DefendFadeIn, DefendAtOnce, 568);
        mb(569, DefendFadeOut, -1);
    }

    /// <summary>Empty, because the colours of the rocks are constants.</summary>
    public void DefendColors() { }

    public void DefendSetup()
    {
        level.EnableStuff(defend_bgstuff);
        foreach (Vorivi_Sprite part in defend_castle.Parts) level.EnableStuff(part);
        Begin();
    }

    public void DefendFadeIn() => Fade(1, beats(8, Bpm));
    public void DefendAtOnce() => Fade(1, 0);

    public void DefendUpdate() => Defend();

    public void DefendFadeOut() => Fade(0, beats(8, LaterBpm));

    private void Fade(float opacity, float seconds)
    {
        level.FadeStuff(defend_bgstuff, opacity, seconds);
        foreach (Vorivi_Sprite part in defend_castle.Parts) level.FadeStuff(part, opacity, seconds);
    }

    protected override float GetAngle(double time) => (float)((time - ClockStart) * Math.PI / (2 * SecondsOfBeat)) - MathF.PI / 2;
}
