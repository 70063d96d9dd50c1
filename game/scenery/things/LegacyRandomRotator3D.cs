/*
 * OverrideTween starts a rotation to a random orientation and names itself as the completion
 * callback, so one call from Start keeps the object turning until EndTween kills the running
 * tween.
 */
namespace Tessaroon;

/// <summary>Rotates its object from one random orientation to the next.</summary>
public sealed class LegacyRandomRotator3D : Component
{
    /// <summary>Largest angle on each axis, as a share of a full turn.</summary>
    public float xRotationWeight = 0.5f, yRotationWeight = 0.5f, zRotationWeight = 0.5f;
    public float speed = 1;
    public float tweenAverageTime = 2, tweenTimeDeviation;
    /// <summary>Easings of the rotations, used one after the other.</summary>
    public Ease[] easeSequences = [];
    public Tween? tween;
    /// <summary>
    /// Begins at -1 so that the first increment selects the first easing.
    /// </summary>
    private int lastSelectedEaseIndex = -1;

    public override void Start() => OverrideTween();

    public void OverrideTween()
    {
        EndTween();
        // A weight of 0.5 allows -180 to 180 degrees.
        Vector3 maxDeg = 360 * new Vector3(xRotationWeight, yRotationWeight, zRotationWeight);
        Quaternion target = Rotations.FromEulerDeg(
            new Vector3(Chance.Range(-maxDeg.X, maxDeg.X), Chance.Range(-maxDeg.Y, maxDeg.Y), Chance.Range(-maxDeg.Z, maxDeg.Z)));
        // An average of 2, a deviation of 0.5 and a speed of 2 give 0.75 to 1.25 seconds.
        float seconds = Chance.Range(tweenAverageTime - tweenTimeDeviation, tweenAverageTime + tweenTimeDeviation) / speed;
        Transform transform = Transform;
        tween = Tweens.To(() => transform.Rotation, value => transform.Rotation = value, target, MathF.Max(seconds, 0.01f))
            .WithEase(NextEase()).WithTarget(transform).OnComplete(OverrideTween);
    }

    public void EndTween()
    {
        // The field is cleared first, and a tween that has completed is only dropped, not killed.
        Tween? running = tween;
        tween = null;
        if (running is { IsComplete: false }) running.Kill();
    }

    private Ease NextEase()
    {
        if (easeSequences.Length == 0) return Ease.Linear;
        lastSelectedEaseIndex = lastSelectedEaseIndex.IncrementWrap(easeSequences.Length);
        return easeSequences[lastSelectedEaseIndex];
    }
}
