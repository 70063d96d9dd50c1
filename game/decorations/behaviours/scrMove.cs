namespace Tessaroon;

/// <summary>
/// Moves its object steadily, at the speed of the song. It can be told to slow down after a fail, and then drift back.
/// </summary>
public sealed class scrMove : Component
{
    private const float DecelerationPerSecond = 1.5f;

    /// <summary>Units a second.</summary>
    public Vector2 velocity;
    public bool waitTillSongStarts;
    public float delay;
    public bool decelerateOnFail;
    public double timeStart;
    public bool moving;
    public float velocityMultiplier = 1;

    public override void Update()
    {
        scrConductor? conductor = scrConductor.instance.OrNull();
        if (!moving && (!waitTillSongStarts || conductor is { hasSongStarted: true }))
        {
            timeStart = Time.SinceSceneLoad;
            moving = true;
        }
        float step = (conductor?.song.OrNull()?.Pitch ?? 1) * Time.Delta;
        if (moving && Time.SinceSceneLoad > timeStart + delay)
            Transform.LocalPosition += new Vector3(velocity * (step * velocityMultiplier), 0);
        if (decelerateOnFail && QuorBase.controller.OrNull()?.currentState is States.Fail or States.Fail2) SlowDown(step);
    }

    private void SlowDown(float step)
    {
        velocityMultiplier = Math.Clamp(velocityMultiplier - step * DecelerationPerSecond, -1, 1);
        if (Get<scrSpriteAnimator>() is { } animator) animator.Enabled = velocityMultiplier is <= 0 or >= 0.75f;
    }
}
