/*
 * When a planet lands, the eyes and their light flicker for half a beat, then the goat turns for a
 * whole one.
 */
namespace Tessaroon;

/// <summary>Wakes a stone goat: its eyes light up, and it turns.</summary>
public sealed class ffxActivateGoat : ffxPlusBase
{
    private const int FlickerSwings = 3;
    private const float LightOpacity = 0.3f;

    public SpriteRenderer? goatEyes, goatLight;
    public Transform? goatTrans;
    public float targetAngle;

    public override bool runOnHit => true;

    public override void StartEffect()
    {
        // All three objects are needed; if one is missing, nothing is animated.
        if (!goatEyes.Exists() || !goatLight.Exists() || !goatTrans.Exists()) return;
        goatEyes.FadeTo(1, beatSeconds / 2).WithEase(Ease.Flash, FlickerSwings);
        goatLight.FadeTo(LightOpacity, beatSeconds / 2).WithEase(Ease.Flash, FlickerSwings);
        // The delay equals the flicker's length, so the turn starts as it ends.
        goatTrans.TurnLocallyTo(targetAngle, beatSeconds, Ease.OutCubic).WithDelay(beatSeconds / 2);
    }
}
