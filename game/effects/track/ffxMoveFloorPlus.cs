/*
 * Changes position, rotation, scale and opacity of a range of tiles, each property on its own.
 * Decode turns an event into fields, Start applies the single-value scale if one was given, and
 * StartEffect walks the range and calls one method per enabled property. Each of them completes
 * the running tween of its property, compares the value with the target and starts a new tween
 * only if they differ. The tweens live in the tiles' moveTweens, so effects on the same tile share
 * them.
 */
namespace Tessaroon;

/// <summary>Moves, turns, scales and fades a range of tiles (MoveTrack events).</summary>
public sealed class ffxMoveFloorPlus : ffxPlusBase
{
    /// <summary>
    /// Set in OnCreate; Tiles, and with it eventTweens and StartEffect, cannot be used before that.
    /// </summary>
    public scrLevelMaker levelMaker = null!;
    public int start;
    public int end;
    /// <summary>In world units, relative to each tile's position at the level's start.</summary>
    public Vector2 targetPos;
    /// <summary>
    /// The four flags switch off a whole property, while NaN in one component of the position or
    /// scale leaves out just that axis.
    /// </summary>
    public bool positionUsed = true;
    public float targetRot;
    public bool rotationUsed = true;
    /// <summary>One value for both axes, for effects without a MoveTrack event.</summary>
    public float targetScale = float.NaN;
    public Vector2 targetScaleV2;
    public bool scaleUsed = true;
    public float targetOpacity;
    public bool opacityUsed = true;
    /// <summary>Number of tiles to skip after each one that moves.</summary>
    public int gapLength;

    protected override IReadOnlyList<Tween?>? eventTweens
    {
        // Builds a new list on each read, holding all tweens filed on the tiles in the range,
        // whichever effect started them.
        get
        {
            var tweens = new List<Tween?>();
            foreach (scrFloor tile in Tiles) tweens.AddRange(tile.moveTweens.Values);
            return tweens;
        }
    }

    private IEnumerable<scrFloor> Tiles => TileRange.Of(levelMaker.listFloors, start, end, gapLength);

    public override void OnCreate()
    {
        base.OnCreate();
        levelMaker = lm;
    }

    public override void Start()
    {
        // NaN means that no single value was given, so the decoded targetScaleV2 stays; any other
        // value overwrites it on both axes.
        if (!float.IsNaN(targetScale)) targetScaleV2 = new Vector2(targetScale);
    }

    public override void Decode(LevelEvent evnt)
    {
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
        start = scnGame.IDFromTile(evnt.Get<(int, TileRelativeTo)>("startTile"), floorID, floors);
        end = scnGame.IDFromTile(evnt.Get<(int, TileRelativeTo)>("endTile"), floorID, floors);
        // Events without this key keep 0, which changes each tile in the range.
        if (evnt.data.ContainsKey("gapLength")) gapLength = evnt.GetInt("gapLength");
        targetPos = evnt.GetVector2("positionOffset") * ctrl.tileSize;
        positionUsed = !evnt.disabled["positionOffset"];
        targetRot = evnt.GetFloat("rotationOffset");
        rotationUsed = !evnt.disabled["rotationOffset"];
        // Scale and opacity come in percent: 150 becomes 1.5.
        targetScaleV2 = evnt.GetVector2("scale") / 100;
        scaleUsed = !evnt.disabled["scale"];
        targetOpacity = evnt.GetFloat("opacity") / 100;
        opacityUsed = !evnt.disabled["opacity"];
    }

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        foreach (scrFloor tile in Tiles)
        {
            // Must come before the changes, because they compare and tween from the tile's current
            // values.
            vfx.seekSimulation.CatchUp(tile);
            if (positionUsed) MoveTile(tile);
            if (rotationUsed) TurnTile(tile);
            if (scaleUsed) ScaleTile(tile);
            if (opacityUsed) FadeTile(tile);
        }
    }

    private void MoveTile(scrFloor tile)
    {
        Transform transform = tile.Transform;
        // Targets count from the rest position, so repeating an event does not push the tile
        // further: offset 2 on a start of 5 gives 7 each time. A NaN offset survives the addition,
        // which is why the sums can be tested.
        float x = targetPos.X + tile.startPos.X, y = targetPos.Y + tile.startPos.Y;
        if (!float.IsNaN(x)) Change(tile, TweenType.PositionX, () => transform.Position.X, transform.MoveX, x);
        if (!float.IsNaN(y)) Change(tile, TweenType.PositionY, () => transform.Position.Y, transform.MoveY, y);
    }

    private void TurnTile(scrFloor tile)
    {
        // Completing first lets the comparison see the old tween's end value instead of one
        // halfway.
        tile.moveTweens.Complete(TweenType.Rotation);
        float target = targetRot + tile.startRot.Z;
        if (Numbers.IsNear(target, tile.Transform.EulerDeg.Z)) return;
        StartTween(tile, TweenType.Rotation, () => tile.tweenRot.Z, value =>
        {
            // Changes only Z and then copies the whole vector, which keeps tweenRot and the
            // transform in step.
            tile.tweenRot = tile.tweenRot with { Z = value };
            tile.Transform.EulerDeg = tile.tweenRot;
        }, target);
    }

    private void ScaleTile(scrFloor tile)
    {
        Transform transform = tile.Transform;
        (float x, float y) = (targetScaleV2.X, targetScaleV2.Y);
        if (!float.IsNaN(x)) Change(tile, TweenType.ScaleX, () => transform.LocalScale.X, transform.ScaleX, x);
        if (!float.IsNaN(y)) Change(tile, TweenType.ScaleY, () => transform.LocalScale.Y, transform.ScaleY, y);
    }

    private void FadeTile(scrFloor tile)
    {
        tile.moveTweens.Complete(TweenType.Opacity);
        // TweenOpacity may return null; Replace then files nothing.
        if (!Numbers.IsNear(tile.opacity, targetOpacity))
            tile.moveTweens.Replace(TweenType.Opacity, tile.TweenOpacity(targetOpacity, duration, ease)?.StartNow());
    }

    /// <summary>Completes a running tween of the same value, then starts a new one unless the value is already right.</summary>
    private void Change(scrFloor tile, TweenType type, Func<float> get, Action<float> set, float target)
    {
        tile.moveTweens.Complete(type);
        if (!Numbers.IsNear(get(), target)) StartTween(tile, type, get, set, target);
    }

    /// <summary>
    /// Overwrites the entry without completing the old tween, so callers must call Complete first,
    /// as Change and TurnTile do.
    /// </summary>
    private void StartTween(scrFloor tile, TweenType type, Func<float> get, Action<float> set, float target) =>
        tile.moveTweens[type] = Tweens.To(get, set, target, duration).WithEase(ease).WithTarget(tile.Transform).StartNow();
}
