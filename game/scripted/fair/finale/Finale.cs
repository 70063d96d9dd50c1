namespace Tessaroon;

/// <summary>Dawn over the fair, from the end of the lap of honour on. Other parts of the finale have their own classes.</summary>
public sealed class Finale : FairPiece
{
    private const float Brightens = 962, Turns = 1006, Ends = 1056;
    private static readonly Color dawn = Color.Hex("3b2a68"), later = Color.Hex("4f2c68"), morning = Color.Hex("8a5070");

    [Part] private List<SpriteRenderer> finale = null!;
    [Part] private SpriteRenderer finaleSky = null!, finaleSun = null!;

    private List<Vorivi_Sprite> bgAll = [];
    private float sunHeight;

    public override void SetUp()
    {
        bgAll = Fold(finale);
        sunHeight = finaleSun.Transform.LocalPosition.Y;
    }

    public override void WriteBeats()
    {
        mb(890, FinaleFadeIn, 9999);
        mu(898, FinaleUpdate, Ends);
    }

    public void FinaleFadeIn()
    {
        level.EnableStuff(bgAll);
        level.FadeStuff(bgAll, 1, beats(8));
    }

    public void FinaleUpdate()
    {
        float beat = (float)songBeat, share = Math.Clamp(PemmelBGScript.SCALE(beat, Brightens, Turns, 0, 1), 0, 1),
            end = Math.Clamp(PemmelBGScript.SCALE(beat, Turns, Ends, 0, 1), 0, 1);
        finaleSky.Color = Color.Mix(Color.Mix(dawn, later, share), morning, end);
        finaleSun.Transform.LocalPosition = finaleSun.Transform.LocalPosition with { Y = sunHeight + 2.4f * share + 1.6f * end };
        if (songBeat < 994) fair.fog.Fog2Update();
    }
}
