namespace Tessaroon;

/// <summary>
/// Changes tagged decorations (MoveDecorations events): numbers (except depths) and colours over the event's duration, everything
/// else immediately. Values that the event leaves out are null, or NaN for a single axis.
/// </summary>
public sealed class ffxMoveDecorationsPlus : DecorationEffect
{
    /// <summary>
    /// The new placement. Also determines what the new position is relative to, even if the event doesn't change the placement.
    /// </summary>
    public DecPlacementType movementType;
    public bool movementTypeUsed = true;
    public Vector2? targetPos;
    public Vector2? targetPivot;
    public Vector2? targetParallaxOffset;
    public float? targetRot;
    public Vector2? targetScale;
    public Color? targetColor;
    public float? targetOpacity;
    /// <summary>0 keeps the decoration still in the world, 1 moves it with the camera.</summary>
    public Vector2? targetParallax;
    public bool? visible;
    public int? targetDepth;
    public string? targetImageFilename;
    public MaskingType? targetMaskingType;
    public bool? targetUseMaskingDepth;
    public int? targetMaskingFrontDepth, targetMaskingBackDepth;

    public override void OnCreate()
    {
        base.OnCreate();
        hifiEffect = !levelIsSarvelSkip;
    }

    public override void Decode(LevelEvent evnt)
    {
        base.Decode(evnt);
        movementType = evnt.Get<DecPlacementType>("relativeTo");
        movementTypeUsed = evnt.IsUsed("relativeTo");
        targetPos = evnt.GetIfUsed<Vector2>("positionOffset") * ctrl.tileSize;
        targetPivot = evnt.GetIfUsed<Vector2>("pivotOffset") * ctrl.tileSize;
        targetParallaxOffset = evnt.GetIfUsed<Vector2>("parallaxOffset") * ctrl.tileSize;
        targetRot = evnt.GetIfUsed<float>("rotationOffset");
        targetScale = evnt.GetIfUsed<Vector2>("scale") / 100;
        targetColor = ColorIfUsed(evnt, "color");
        targetOpacity = evnt.GetIfUsed<float>("opacity") / 100;
        targetParallax = evnt.GetIfUsed<Vector2>("parallax") / 100;
        visible = evnt.GetIfUsed<bool>("visible");
        targetDepth = evnt.GetIfUsed<int>("depth");
        targetImageFilename = evnt.IsUsed("decorationImage") ? evnt.GetString("decorationImage") ?? "" : null;
        targetMaskingType = evnt.GetIfUsed<MaskingType>("maskingType");
        targetUseMaskingDepth = evnt.GetIfUsed<bool>("useMaskingDepth");
        targetMaskingFrontDepth = evnt.GetIfUsed<int>("maskingFrontDepth");
        targetMaskingBackDepth = evnt.GetIfUsed<int>("maskingBackDepth");
    }

    public override void StartEffect()
    {
        base.StartEffect();
        if (ctrl.visualQuality == VisualQuality.Low && isOfficialLevel && !levelIsSarvelSkip) return;
        AdjustDurationForHardbake();
        foreach (scrDecoration decoration in Targets.Find<scrDecoration>())
        {
            Move(decoration);
            TurnAndScale(decoration);
            Recolour(decoration);
            if (visible is { } shown) Show(decoration, shown && !decoration.forceHide);
            if (targetDepth is { } depth) decoration.SetDepth(depth);
            if (decoration is scrVisualDecoration image) ChangePicture(image);
            else if (decoration is scrParticleDecoration particles && targetImageFilename is { } name)
                particles.SetSprite(particles.manager.FindImage(name));
        }
    }

    /// <summary>In a run from the middle of the song, first fast-forwards the particles that this event hides.</summary>
    public override void ScrubToTime(float t)
    {
        if (startTime <= t && visible == false)
            foreach (scrParticleDecoration particles in Targets.Find<scrParticleDecoration>())
                vfx.seekSimulation.FastForward(particles, maySlowDown: true);
        base.ScrubToTime(t);
    }

    private void Show(scrDecoration decoration, bool isShown)
    {
        if (isShown) vfx.seekSimulation.PrepareToShow(decoration);
        decoration.SetVisible(isShown);
    }

    private void ChangePicture(scrVisualDecoration image)
    {
        // In players' levels, ignore the decoration's smoothing: it is on by default, so pixel art that relies on hard pixels may
        // have it, too.
        TextureManager.ImageOptions options = isOfficialLevel ? TextureManager.ImageOptions.Smooth : TextureManager.ImageOptions.None;
        if (targetImageFilename is { } name) image.SetSprite(image.manager.FindImage(name), options);
        if (targetMaskingType is { } type) image.SetMaskingType(type);
        if (targetUseMaskingDepth is { } hasRange) image.useMaskingDepth = hasRange;
        image.SetMaskingDepth(targetMaskingFrontDepth, targetMaskingBackDepth);
    }

    private void Move(scrDecoration decoration)
    {
        vfx.seekSimulation.CatchUp(decoration);
        if (movementTypeUsed && movementType != DecPlacementType.LastPosition && customLevel.Exists())
            decoration.SetPlacementType(movementType);
        if (targetPos is { } position)
        {
            if (movementType == DecPlacementType.LastPosition) CompleteEndedMoves(decoration.eventTweens);
            Vector2 from = movementType == DecPlacementType.LastPosition ? decoration.pivotPosVec : decoration.startPos;
            Change(decoration, TweenType.PositionX, TweenType.PositionY, () => decoration.pivotPosVec,
                x => decoration.SetPositionX(x, decoration.pivotOffsetVec),
                y => decoration.SetPositionY(y, decoration.pivotOffsetVec), from + position);
        }
        if (targetParallaxOffset is { } offset)
            Change(decoration, TweenType.ParallaxOffsetX, TweenType.ParallaxOffsetY, () => decoration.parallaxOffset,
                decoration.SetParallaxOffsetX, decoration.SetParallaxOffsetY, offset);
        if (targetPivot is { } pivot)
            Change(decoration, TweenType.PivotX, TweenType.PivotY, () => decoration.pivotOffsetVec,
                decoration.SetPivotX, decoration.SetPivotY, pivot);
        if (targetParallax is { } parallax)
            Change(decoration, TweenType.Parallax, parallax, decoration.SetParallax,
                () => Tweens.To(() => decoration.parallax.multiplier, decoration.SetParallax, parallax, duration));
    }

    /// <summary>
    /// Completes earlier moves that end by the time this one starts. Their tweens may still be a frame or two short of the end.
    /// </summary>
    private void CompleteEndedMoves(Dictionary<TweenType, Tween> running)
    {
        if (HasEnded(running, TweenType.PositionX)) running.Complete(TweenType.PositionX);
        if (HasEnded(running, TweenType.PositionY)) running.Complete(TweenType.PositionY);
    }

    private bool HasEnded(Dictionary<TweenType, Tween> running, TweenType type)
    {
        const double toleranceSeconds = 0.001;
        // Keys and hitboxes start effects at any time, so scheduled times can only be compared if the same trigger starts both.
        return running.GetValueOrDefault(type)?.Identifier is ffxMoveDecorationsPlus earlier
            && (earlier.floor == floor || !earlier.runManually && !runManually)
            && earlier.endTime <= startTime + toleranceSeconds;
    }

    private void TurnAndScale(scrDecoration decoration)
    {
        if (targetRot is { } angle)
            Change(decoration, TweenType.Rotation, () => decoration.rotAngle, decoration.SetRotation, angle);
        if (targetScale is { } scale)
            Change(decoration, TweenType.ScaleX, TweenType.ScaleY, () => decoration.scaleVec,
                x => decoration.SetScale(decoration.scaleVec with { X = x }),
                y => decoration.SetScale(decoration.scaleVec with { Y = y }), scale);
    }

    private void Recolour(scrDecoration decoration)
    {
        if (targetColor is { } color)
            Change(decoration, TweenType.Color, color, decoration.SetColor,
                () => Tweens.To(() => decoration.color, decoration.SetColor, color, duration));
        if (targetOpacity is { } opacity)
            Change(decoration, TweenType.Opacity, () => decoration.opacity, decoration.SetOpacity, opacity);
    }

    /// <summary>Changes each axis separately, so that another event can control the other one.</summary>
    private void Change(scrDecoration decoration, TweenType typeX, TweenType typeY, Func<Vector2> get,
        Action<float> setX, Action<float> setY, Vector2 target)
    {
        if (!float.IsNaN(target.X)) Change(decoration, typeX, () => get().X, setX, target.X);
        if (!float.IsNaN(target.Y)) Change(decoration, typeY, () => get().Y, setY, target.Y);
    }

    private void Change(scrDecoration decoration, TweenType type, Func<float> get, Action<float> set, float target) =>
        Change(decoration, type, target, set, () => Tweens.To(get, set, target, duration));

    /// <summary>Completes a running tween of the same value before starting the new one.</summary>
    private void Change<T>(scrDecoration decoration, TweenType type, T target, Action<T> set, Func<Tween> start)
    {
        decoration.eventTweens.Complete(type);
        if (duration > 0) StartTween(decoration.eventTweens, type, decoration, start());
        else set(target);
    }
}
