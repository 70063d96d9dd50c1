namespace Tessaroon;

/// <summary>
/// Makes its object copy the movement of a planet, rotated and scaled. Fades it in and, after <see cref="lifeTime"/>, out.
/// </summary>
public sealed class dfxFollowPlanet : QuorBase
{
    private const float FadeSeconds = 1;

    public bool isBlue;
    public Vector3 planetStartPos;
    public scrPlanet planet = null!;
    /// <summary>In degrees.</summary>
    public float rotation;
    public float scale;
    /// <summary>Seconds of the song until the object fades out; 0 keeps it visible.</summary>
    public float lifeTime;
    public Vector3 startPos;
    public float time;
    public bool fadeTriggered;

    public override void Start()
    {
        planet = isBlue ? controller.planetBlue : controller.planetRed;
        planetStartPos = planet.Transform.Position;
        startPos = Transform.Position;
        if (Get<SpriteRenderer>() is { } sprite) sprite.Color = sprite.Color.WithAlpha(0);
        FadeTo(1);
    }

    public override void Update()
    {
        Vector3 movement = planet.Transform.Position - planetStartPos;
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(rotation));
        Transform.Position = startPos + scale * new Vector3(movement.X * cos - movement.Y * sin, movement.X * sin + movement.Y * cos, 0);
        time += (float)conductor.deltaSongPos * d_speed;
        if (lifeTime == 0 || time <= lifeTime || fadeTriggered) return;
        fadeTriggered = true;
        FadeTo(0);
    }

    private void FadeTo(float alpha)
    {
        if (Get<SpriteRenderer>() is not { } sprite) return;
        Tweens.To(() => sprite.Color.A, value => sprite.Color = sprite.Color.WithAlpha(value), alpha, FadeSeconds)
            .WithTarget(sprite);
    }
}
