/*
 * Fades the fair's scenery back in at beat 890 and colours the sky from beat 898 on. FinaleUpdate
 * works out sky and sun from the song beat alone, so a run that starts midway gets the right dawn
 * at once.
 */
namespace Tessaroon;

/// <summary>Dawn over the fair, from the end of the lap of honour on. Other parts of the finale have their own classes.</summary>
public sealed class Finale : FairPiece
{
    private const float BrightenBeat = 962, MorningBeat = 1006, EndBeat = 1056;
    private static readonly Color dawn = Color.Hex("3b2a68"), later = Color.Hex("4f2c68"), morning = Color.Hex("8a5070");

    [Part] private List<SpriteRenderer> finale = null!;
    [Part] private SpriteRenderer finaleSky = null!, finaleSun = null!;

    private List<Vorivi_Sprite> bgAll = [];
    private float sunStartY;

    public override void SetUp()
    {
        bgAll = HideScenery(finale);
        // Kept because FinaleUpdate sets the height from this base; adding to the current height
        // would pile up each frame.
        sunStartY = finaleSun.Transform.LocalPosition.Y;
    }

    public override void RegisterActions()
    {
        mb(890, FinaleFadeIn, 9999);
        mu(898, FinaleUpdate, EndBeat);
    }

    public void FinaleFadeIn()
    {
        level.EnableStuff(bgAll);
        level.FadeStuff(bgAll, 1, beats(8));
    }

    public void FinaleUpdate()
    {
        // The clamps hold each stage at 0 before its stretch and at 1 after it. At beat 1006 the
        // sky is exactly the later colour and the sun 2.4 higher; at 1056 it is 4 higher.
        float beat = (float)songBeat, dawnProgress = Math.Clamp(PemmelBGScript.SCALE(beat, BrightenBeat, MorningBeat, 0, 1), 0, 1),
            morningProgress = Math.Clamp(PemmelBGScript.SCALE(beat, MorningBeat, EndBeat, 0, 1), 0, 1);
        finaleSky.Color = Color.Mix(Color.Mix(dawn, later, dawnProgress), morning, morningProgress);
        finaleSun.Transform.LocalPosition = finaleSun.Transform.LocalPosition with { Y = sunStartY + 2.4f * dawnProgress + 1.6f * morningProgress };
        if (songBeat < 994) fair.fog.Fog2Update();
    }
}
