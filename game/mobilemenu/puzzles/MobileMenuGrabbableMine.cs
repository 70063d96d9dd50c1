namespace Tessaroon;

/// <summary>A mine that explodes when it is touched.</summary>
public sealed class MobileMenuGrabbableMine : MobileMenuGrabbable
{
    private const float BlastSeconds = 0.8f, BlastScale = 2.4f, LastScale = 1.5f;
    /// <summary>The picture of the explosion turns by this angle every 0.1 s.</summary>
    private const float TurnStepDeg = 422.7f, TurnStepSeconds = 0.1f;

    /// <summary>Hidden until the mine explodes.</summary>
    public SpriteRenderer explosion = null!;
    public scrSpike spike = null!;
    public bool exploded;

    public override void Update() =>
        explosion.Transform.EulerDeg = new Vector3(0, 0, (float)(Math.Round(Time.SinceSceneLoad / TurnStepSeconds) * TurnStepDeg % 360));

    public override bool Grab() => Explode();
    public override void Move(Vector2 pos) { }
    public override void Ungrab() { }

    /// <summary>False if the mine has already exploded.</summary>
    public bool Explode()
    {
        if (exploded) return false;
        exploded = true;
        explosion.Object.SetActive(true);
        explosion.FadeTo(0, BlastSeconds, Ease.Linear);
        explosion.Transform.ScaleXY(BlastScale);
        explosion.Transform.ScaleTo(LastScale, BlastSeconds, Ease.OutCubic);
        spike.shadow.Object.SetActive(false);
        spike.ballSprite.render.Enabled = false;
        scrSfx.instance.PlaySfx(SfxSound.FireTile, MixerGroup.SfxParent);
        this.DisableComponent<Shape>();
        return true;
    }
}
