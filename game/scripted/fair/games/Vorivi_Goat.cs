using System.Numerics;

namespace Tessaroon;

/// <summary>
/// A watch goat. It looks away between watches, and shoots a beam at the path if the player fails on the hold that it guards.
/// </summary>
public sealed class Vorivi_Goat : Component
{
    private const int AwayFrame = 0, TurningFrame = 1, WatchingFrame = 2;

    public Vorivi_Sprite goatHead = null!, goatEyeLight = null!, beamPrepare = null!, beam = null!;
    public Vector3 initpos;
    public bool fired;
    public float beamWidth;
    /// <summary>Position of the tile at which the beam ends.</summary>
    public Vector3 aimPosition;

    private readonly Color whiteClear = new(1, 1, 1, 0);

    public override void Update()
    {
        beam.render.Enabled = beamWidth > 0;
        if (beamWidth <= 0) return;
        float pulse = 0.06f * MathF.Sin(16 * MathF.PI * (float)Time.Now);
        Vector3 offset = aimPosition - beam.Transform.Position;
        beam.Transform.EulerDeg = new Vector3(0, 0, MathF.Atan2(offset.Y, offset.X) * Rotations.RadToDeg + 90);
        beam.Transform.LocalScale = new Vector3(beamWidth * (1 + pulse), offset.Length() / 2.8f, 1);
    }

    public void Enable()
    {
        goatHead.render.Enabled = goatEyeLight.render.Enabled = true;
        goatEyeLight.Transform.LocalScale = new Vector3(1, 0, 1);
    }

    /// <summary>Turns round to watch or to look away. While it watches, it is tilted by <paramref name="rollDeg"/>.</summary>
    public void SetWatching(bool isWatching, float rollDeg, float seconds)
    {
        goatHead.SetState(TurningFrame);
        Tweens.Group().Append(Transform.TurnLocallyTo(isWatching ? rollDeg : 0, seconds)).OnPausableRealTime()
            .OnComplete(() => goatHead.SetState(isWatching ? WatchingFrame : AwayFrame)).WithTarget(goatHead);
    }

    public void Fire(Vector3 target)
    {
        fired = true;
        aimPosition = target;
        beamWidth = 1.6f;
        beamPrepare.render.Enabled = true;
        beamPrepare.materialColor = Color.White;
        Tweens.To(() => beamWidth, value => beamWidth = value, 1, 0.4f).WithEase(Ease.OutSine).OnComplete(() => End(1));
    }

    public void End(float endtime)
    {
        beamPrepare.FadeMaterial(whiteClear, endtime);
        Tweens.To(() => beamWidth, value => beamWidth = value, 0, endtime * 0.25f).WithEase(Ease.OutExpo);
    }
}
