namespace Tessaroon;

/// <summary>The tile's position, and how events move, turn and fade it.</summary>
public sealed partial class scrFloor
{
    private LazyFields<TileMotion> motion;

    /// <summary>
    /// Position and scale at the start of a run, and the rotation in degrees before level events change it. While a level is
    /// edited, the position is that on the path, without <see cref="offsetPos"/>.
    /// </summary>
    public Vector3 startPos;
    public Vector3 startRot { get => motion.Value.StartRot; set { if (value != startRot) motion.Writable.StartRot = value; } }
    public Vector3 startScale { get => motion.Value.StartScale; set { if (value != startScale) motion.Writable.StartScale = value; } }
    /// <summary>Offset from the position on the path, set by level events.</summary>
    public Vector3 offsetPos;
    /// <summary>Rotation that level events add at the start of the level, in degrees.</summary>
    public float rotationOffset { get => motion.Value.RotationOffset; set { if (value != rotationOffset) motion.Writable.RotationOffset = value; } }
    /// <summary>Current rotation in degrees, which tweens change.</summary>
    public Vector3 tweenRot { get => motion.Value.TweenRot; set { if (value != tweenRot) motion.Writable.TweenRot = value; } }
    /// <summary>Whether planets move along with the tile.</summary>
    public bool stickToFloor;

    public float opacity = 1;
    /// <summary>The opacity at the start of the level.</summary>
    public float opacityVal { get => motion.Value.StartOpacity; set { if (value != opacityVal) motion.Writable.StartOpacity = value; } }
    /// <summary>Progress of the animation in which the tile grows out of the previous one, 0 to 1; -1 without it.</summary>
    public float extendAnim { get => motion.Value.ExtendAnim; set { if (value != extendAnim) motion.Writable.ExtendAnim = value; } }
    /// <summary>The running tweens by what they change.</summary>
    public Dictionary<TweenType, Tween> moveTweens => motion.Writable.Tweens ??= [];

    /// <summary>
    /// Whether the tile's position or scale has changed since the last frame. The next two fields do the same for opacity and
    /// glow.
    /// </summary>
    private bool isTweening;
    private bool isFading;
    private bool isChangingGlowMult;

    /// <summary>
    /// For scripts that move tiles themselves: position and rotation before the movement, and its default direction.
    /// </summary>
    public Vector3 storedPos { get => motion.Value.StoredPos; set { if (value != storedPos) motion.Writable.StoredPos = value; } }
    public Vector3 storedRot { get => motion.Value.StoredRot; set { if (value != storedRot) motion.Writable.StoredRot = value; } }
    public Vector3 perpendicularAngleVector
    {
        get => motion.Value.PerpendicularAngle;
        set { if (value != perpendicularAngleVector) motion.Writable.PerpendicularAngle = value; }
    }

    public Transform thisTransform => Transform;

    /// <summary>
    /// Turns to the original rotation plus an angle in degrees. Always uses OutSine, the only ease that callers pass.
    /// </summary>
    public Tween TweenRotation(float angle, float duration, Ease ease) =>
        Tweens.To(() => tweenRot.Z, TurnTo, startRot.Z + angle, duration).WithEase(Ease.OutSine).WithTarget(this);

    public void SetRotation(float angle)
    {
        tweenRot = startRot;
        TurnTo(startRot.Z + angle);
    }

    /// <summary>
    /// Fades the tile, and sets <see cref="dontChangeMySprite"/>. Without a duration, the opacity is set immediately and the
    /// result is null.
    /// </summary>
    public Tween? TweenOpacity(float opacity, float duration, Ease ease)
    {
        dontChangeMySprite = true;
        if (duration > 0) return Tweens.To(() => this.opacity, ChangeOpacity, opacity, duration).WithEase(ease).WithTarget(this);
        ChangeOpacity(opacity);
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

    private void ChangeOpacity(float value)
    {
        opacity = value;
        // Enabled tiles of a level apply the opacity late in the frame. Disabled ones must not come into view with the old
        // opacity.
        if (!Enabled || isInMenu) ApplyOpacity();
    }

    /// <summary>Applies the opacity to the tile and its parts. Tiles on maps don't check it for changes each frame.</summary>
    internal void ApplyOpacity()
    {
        floorRenderer.Material.SetFloat(ShaderProperty_Alpha, opacity);
        // Remember the opacity, because the tile only applies differences to it once it is enabled again.
        if (lastFrame.Value.Opacity != opacity && lastFrame.Value.Opacity >= 0) lastFrame.Writable.Opacity = opacity;
        if (!controller.paused) SetIconColor(Color.White);
        if (!isFake) ApplyGlowOpacity();
        if (multiplanetLine.OrNull() is { } line) ApplyGuideOpacity(line);
        else if (play.Value.GuidePlanets is { } guidePlanets)
            foreach (PlanetRenderer planet in guidePlanets) planet.SetPlanetColor(planet.GetPlanetColor().WithAlpha(opacity));
    }

    private void ApplyGlowOpacity()
    {
        if (glow.Exists()) glow.Color = Color.White.WithAlpha(opacity * glowMultiplier * TopGlowOpacity);
    }

    /// <summary>Fades the line and planets that announce a larger ring; they vanish once the tile is reached.</summary>
    private void ApplyGuideOpacity(LineRenderer line)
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
