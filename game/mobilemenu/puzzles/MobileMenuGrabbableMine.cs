namespace Tessaroon;

/// <summary>A touch is enough.</summary>
public sealed class MobileMenuGrabbableMine : MobileMenuGrabbable
{
    private const float BlastSeconds = 0.8f, BlastScale = 2.4f, LastScale = 1.5f;
    /// <summary>The light jumps round so far each tenth of a second.</summary>
    private const float JumpDeg = 422.7f, JumpSeconds = 0.1f;

    /// <summary>Hidden until then.</summary>
    public SpriteRenderer explosion = null!;
    public scrSpike spike = null!;
    public bool exploded;

    public override void Update() =>
        explosion.Transform.EulerDeg = new Vector3(0, 0, (float)(Math.Round(Time.SinceSceneLoad / JumpSeconds) * JumpDeg % 360));

    public override bool Grab() => Explode();
    public override void Move(Vector2 pos) { }
    public override void Ungrab() { }

    /// <summary>False when it has exploded before.</summary>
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
