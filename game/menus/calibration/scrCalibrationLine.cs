/*
 * Turns the needle each frame by the planet's averageAngleOffset, negated and converted to
 * degrees, and fades its sprite in on request.
 */
namespace Tessaroon;

/// <summary>The needle that shows how late the presses are on average.</summary>
public sealed class scrCalibrationLine : Component
{
    public static scrCalibrationLine? instance;

    public scrCalibrationPlanet cplanet = null!;
    public SpriteRenderer sprite = null!;

    public override void OnCreate() => instance = this;

    public override void Update() =>
        Transform.LocalEulerDeg = new Vector3(0, 0, (float)-cplanet.averageAngleOffset * Rotations.RadToDeg);

    public void FadeIn()
    {
        // An enabled sprite is left alone, so repeated calls don't restart the fade.
        if (sprite.Enabled) return;
        sprite.Enabled = true;
        sprite.Color = QuorBase.ClearWhite;
        sprite.FadeTo(1, 0.6f, Ease.Linear);
    }
}
