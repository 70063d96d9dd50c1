/*
 * Runs the end of a hold: the strip drains and, with timing shown, a circle shrinks onto the next
 * tile, then widens and fades. While the hold is in progress, UpdateEndCircle derives the shared
 * rad and alp from it. Hit and Unfill store the starting time and fill, and may start tweens on
 * those same two fields. The Continue methods then redraw from them and clear the hit or unfilling
 * flag once the time is up.
 */
namespace Tessaroon;

/// <summary>How a hold ends: the strip that empties, and a circle that closes in on the next tile when timing is shown.</summary>
public sealed partial class scrHoldRenderer
{
    /// <summary>
    /// The last point repeats the first, which closes the ring: 33 points make 32 segments.
    /// </summary>
    private const int CirclePoints = 33;
    private const float WidestCircle = 1.8f, NarrowestCircle = 0.3f;
    private const float FadeSeconds = 0.4f;
    private const float RestSeconds = 0.1f;

    /// <summary>The flash at the end of the hold runs.</summary>
    public bool hit;
    public bool unfilling;
    public float unfillStartTime;
    public float unfillStartVal;
    public float unfillVal;
    public float tweenLength = 0.8f;
    public LineRenderer? endCircle;
    /// <summary>The last stretch of the hold, in radians, in which the circle closes in.</summary>
    public float earlyAngle = 2 * MathF.PI;
    public float perc;
    /// <summary>Radius and opacity of the circle.</summary>
    public float rad;
    public float alp;

    /// <summary>The hold ended as it should.</summary>
    public void Hit()
    {
        // A repeated call during the flash must not restart its clock or add a second pair of
        // tweens.
        if (!startFloor.showHoldTiming || hit) return;
        hit = true;
        MarkEnd();
        LetCircleGo();
    }

    /// <summary>The hold was let go: the strip empties.</summary>
    public void Unfill(bool withHoldTiming)
    {
        unfilling = true;
        MarkEnd();
        if (!startFloor.showHoldTiming) return;
        if (withHoldTiming) LetCircleGo();
        else (rad, alp) = (1, 0);
    }

    public void CreateEndCircle()
    {
        endCircle = Add<LineRenderer>();
        endCircle.Material = new Material("Sprites/Default");
        endCircle.IsInWorldSpace = true;
        endCircle.SortingLayerName = "Floor";
        endCircle.SortingOrder = startFloor.floorRenderer.SortingOrder + 5;
        endCircle.StartWidth = endCircle.EndWidth = 0.06f;
        // DrawEndCircle writes points by index, so they must exist beforehand.
        for (int i = 0; i < CirclePoints; i++) endCircle.Points.Add(default);
    }

    public void DrawEndCircle(Color color, float radius)
    {
        if (QelC.hidePemmelGimmicks || !endCircle.Exists() || !tailFloor.Exists()) return;
        endCircle.Enabled = true;
        endCircle.StartColor = endCircle.EndColor = color;
        Vector3 centre = tailFloor.Transform.Position;
        for (int i = 0; i < CirclePoints; i++)
        {
            (float sin, float cos) = MathF.SinCos((float)i / (CirclePoints - 1) * TwoPi);
            endCircle.Points[i] = centre + new Vector3(cos, sin, 0) * radius;
        }
    }

    /// <summary>
    /// Must run before ContinueEmptying, which sets holdCompletionEased to 0: the strip drains from
    /// the value kept here.
    /// </summary>
    private void MarkEnd()
    {
        unfillStartTime = (float)Time.Now;
        unfillStartVal = startFloor.holdCompletionEased;
    }

    /// <summary>It widens and fades.</summary>
    private void LetCircleGo()
    {
        Tweens.To(() => rad, value => rad = value, WidestCircle, FadeSeconds).WithEase(Ease.OutCubic).WithTarget(this);
        Tweens.To(() => alp, value => alp = value, 0, FadeSeconds).WithEase(Ease.Linear).WithTarget(this);
    }

    private void ContinueEmptying()
    {
        float passed = (float)Time.Now - unfillStartTime;
        perc = Numbers.Clamp01(passed / tweenLength);
        unfillVal = Eases.Between(unfillStartVal, 0, perc, Ease.OutCubic);
        startFloor.holdCompletionEased = 0;
        UpdateColor(touchColor, unfillVal);
        if (startFloor.showHoldTiming) DrawEndCircle(Color.White.WithAlpha(alp), rad);
        // With the default length the strip is empty after 0.8 s and the flag lasts until 0.9 s,
        // which leaves time for a frame that draws it at 0.
        unfilling = passed <= tweenLength + RestSeconds;
    }

    private void ContinueFlash()
    {
        DrawEndCircle(Color.White.WithAlpha(alp), rad);
        hit = (float)Time.Now - unfillStartTime <= tweenLength + RestSeconds;
    }

    private void UpdateEndCircle()
    {
        if (!endCircle.Exists()) CreateEndCircle();
        float held = startFloor.holdCompletion;
        if (held is >= 1 or <= 0)
        {
            endCircle!.Enabled = false;
            return;
        }
        float share = totalAngleLength / earlyAngle;
        // Maps the last earlyAngle of the hold to 0..1. With 3π in total and 2π early, share is
        // 1.5: a third of the way gives 0, two thirds 0.5 and the end 1.
        perc = Numbers.Clamp01(held * share - (share - 1));
        rad = Eases.Between(WidestCircle, NarrowestCircle, perc, Ease.InQuad);
        alp = Eases.Between(0, 1, perc, Ease.OutQuad);
        DrawEndCircle(Color.White.WithAlpha(alp), rad);
    }
}
