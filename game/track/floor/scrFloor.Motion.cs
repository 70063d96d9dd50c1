namespace Tessaroon;

/// <summary>Where the tile stands, and how events move, turn and fade it.</summary>
public sealed partial class scrFloor
{
    private Rare<TileMotion> motion;

    /// <summary>Place, turn in degrees and size at the start of the level.</summary>
    public Vector3 startPos;
    public Vector3 startRot { get => motion.Now.StartRot; set { if (value != startRot) motion.Own.StartRot = value; } }
    public Vector3 startScale { get => motion.Now.StartScale; set { if (value != startScale) motion.Own.StartScale = value; } }
    /// <summary>What level events add to the place on the path.</summary>
    public Vector3 offsetPos;
    /// <summary>Turns the tile at the start of the level, in degrees.</summary>
    public float rotationOffset { get => motion.Now.RotationOffset; set { if (value != rotationOffset) motion.Own.RotationOffset = value; } }
    /// <summary>The turn in degrees as it is being tweened.</summary>
    public Vector3 tweenRot { get => motion.Now.TweenRot; set { if (value != tweenRot) motion.Own.TweenRot = value; } }
    /// <summary>Planets move along with the tile.</summary>
    public bool stickToFloor;

    public float opacity = 1;
    /// <summary>The opacity at the start of the level.</summary>
    public float opacityVal { get => motion.Now.StartOpacity; set { if (value != opacityVal) motion.Own.StartOpacity = value; } }
    /// <summary>Progress of growing out of the tile before, from 0 to 1; -1 when it does not.</summary>
    public float extendAnim { get => motion.Now.ExtendAnim; set { if (value != extendAnim) motion.Own.ExtendAnim = value; } }
    /// <summary>The running tweens by what they change.</summary>
    public Dictionary<TweenType, Tween> moveTweens => motion.Own.Tweens ??= [];

    /// <summary>What has changed since the last frame, for those who follow the tile.</summary>
    public bool isTweening;
    public bool isFading;
    public bool isChangingGlowMult;

    /// <summary>Kept by scripted levels, which move tiles on their own.</summary>
    public Vector3 storedPos { get => motion.Now.StoredPos; set { if (value != storedPos) motion.Own.StoredPos = value; } }
    public Vector3 storedRot { get => motion.Now.StoredRot; set { if (value != storedRot) motion.Own.StoredRot = value; } }
    public Vector3 perpendicularAngleVector
    {
        get => motion.Now.PerpendicularAngle;
        set { if (value != perpendicularAngleVector) motion.Own.PerpendicularAngle = value; }
    }

    public Transform thisTransform => Transform;

    /// <summary>Turns to its resting rotation plus an angle in degrees; always settles with a sine, as callers expect.</summary>
    public Tween TweenRotation(float angle, float duration, Ease ease) =>
        Tweens.To(() => tweenRot.Z, TurnTo, startRot.Z + angle, duration).WithEase(Ease.OutSine).WithTarget(this);

    public void SetRotation(float angle)
    {
        tweenRot = startRot;
        TurnTo(startRot.Z + angle);
    }

    /// <summary>Fades; without a duration at once and with no tween. The tile then keeps its look when it is landed on.</summary>
    public Tween? TweenOpacity(float opacity, float duration, Ease ease)
    {
        dontChangeMySprite = true;
        if (duration > 0) return Tweens.To(() => this.opacity, FadeTo, opacity, duration).WithEase(ease).WithTarget(this);
        FadeTo(opacity);
        return null;
    }

    public void SetOpacity(float opacity) => TweenOpacity(opacity, 0, Ease.Linear);

    /// <summary>Puts the pivot planet on this tile.</summary>
    public void ForceSnap() => controller.chosenPlanet.Transform.Position = Transform.Position;

    private void TurnTo(float deg)
    {
        tweenRot = tweenRot with { Z = deg };
        Transform.EulerDeg = tweenRot;
    }

    private void FadeTo(float value)
    {
        opacity = value;
        // An awake tile of a level shows it late in the frame; one that sleeps must not come into view with its old opacity.
        if (!Enabled || isOfMenu) ShowOpacity();
    }

    /// <summary>Tiles of maps do not look by themselves.</summary>
    internal void ShowOpacity()
    {
        floorRenderer.Material.SetFloat(ShaderProperty_Alpha, opacity);
        // Once it is awake again, only what differs from what was seen last is shown.
        if (seen.Now.Opacity != opacity && seen.Now.Opacity >= 0) seen.Own.Opacity = opacity;
        if (!controller.paused) SetIconColor(Color.White.WithAlpha(opacity));
        if (!isFake) ShowGlowOpacity();
        if (multiplanetLine.OrNull() is { } line) ShowGuideOpacity(line);
        else if (play.Now.GuidePlanets is { } guidePlanets)
            foreach (PlanetRenderer planet in guidePlanets) planet.SetPlanetColor(planet.GetPlanetColor().WithAlpha(opacity));
    }

    private void ShowGlowOpacity()
    {
        if (glow.Exists()) glow.Color = Color.White.WithAlpha(opacity * glowMultiplier * TopGlowOpacity);
    }

    /// <summary>The line and the planets that show a larger ring. Once the tile is reached they go by themselves.</summary>
    private void ShowGuideOpacity(LineRenderer line)
    {
        if (controller.currentSeqID >= seqID) return;
        line.StartColor = line.StartColor.WithAlpha(opacity * 0.5f);
        line.EndColor = line.EndColor.WithAlpha(opacity * 0.5f);
        foreach (PlanetRenderer planet in dummyPlanets)
        {
            planet.SetPlanetColor(planet.GetPlanetColor().WithAlpha(opacity));
            planet.SetTailColor(planet.GetTailColor().WithAlpha(opacity));
        }
    }
}
