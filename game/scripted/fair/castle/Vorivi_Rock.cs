using System.Numerics;

namespace Tessaroon;

/// <summary>A rock that flies at the castle. Landing on its tile in time smashes it.</summary>
public sealed class Vorivi_Rock(Transform holder, Vorivi_Sprite rock, Vorivi_Sprite explo, Vorivi_Sprite fire)
{
    private const float QuarterTurnRad = MathF.PI / 2, Tolerance = 0.05f;

    public readonly Transform holder = holder;
    public readonly Vorivi_Sprite rock = rock, explo = explo, fire = fire;
    public scrFloor floor = null!;
    /// <summary>The parent, which turns the rock about its middle.</summary>
    public Transform spin => rock.Transform.Parent!;
    /// <summary>Direction from which the rock comes, in radians: 0 is above, clockwise is positive.</summary>
    public float angle;
    /// <summary>
    /// Rhythm of the rock, which sets its colour: 1 on the beat, 2 halves, 3 thirds and sixths, 4 quarters, 5 others.
    /// </summary>
    public int quant;
    /// <summary>Appearance and hit time on the castle's clock, and duration of a flight to the middle, in seconds.</summary>
    public double spawnTime, targetTime, tweenTime;
    public Vector3 spawnPos;
    public bool spawned, fadingIn, fadingOut, hit;

    public void SetBearing(float bearingRad)
    {
        angle = bearingRad;
        float beat = bearingRad / QuarterTurnRad, fract = beat - MathF.Floor(beat);
        bool IsAt(float fraction) => MathF.Abs(fract - fraction) < Tolerance;
        quant = IsAt(0) || IsAt(1) ? 1 : IsAt(0.5f) ? 2 : IsAt(0.333f) || IsAt(0.666f) || IsAt(0.833f) || IsAt(0.166f) ? 3
            : IsAt(0.25f) || IsAt(0.75f) ? 4 : 5;
    }

    public void Break(bool bursts = true)
    {
        rock.animate = true;
        fire.render.Enabled = false;
        if (!bursts) return;
        explo.render.Enabled = true;
        explo.Transform.LocalScale = new Vector3(0.7f);
        explo.Transform.ScaleTo(0.4f, 0.8f, Ease.OutCubic).OnPausableRealTime();
        explo.render.FadeTo(0, 0.8f).OnPausableRealTime().OnComplete(() => explo.render.Enabled = rock.render.Enabled = false);
        rock.FadeMaterial(new Color(1, 1, 1, 0), 0.5f).OnPausableRealTime();
    }
}
