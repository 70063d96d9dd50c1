namespace Tessaroon;

/// <summary>Draws one planet: body, orbit ring, glow, tail, sparks, face, costume and its explosion.</summary>
[LateOrder(FrameOrders.LatePlanets)]
public partial class PlanetRenderer : QuorBase
{
    private const int ExplosionParticles = 2000;
    private const float ExplosionSeconds = 1.2f;

    public PlanetSprite sprite = null!;
    public scrRing ringComp = null!;
    public ParticleSystem coreParticles = null!, tailParticles = null!, sparks = null!;
    public SpriteRenderer ring = null!, glow = null!;
    public ParticleSystem deathExplosion = null!;
    public bool onlyRing;
    /// <summary>Whatever the look, an orbit is shown.</summary>
    public bool hasOrbit = true;
    /// <summary>For a planet that only shows where the ring will be: its tile.</summary>
    public int attachedDummyFloor;
    /// <summary>Set when the planet is shown as a decoration: it keeps its own look.</summary>
    public scrObjectDecoration? objectDecoration;

    /// <summary>What the look of the planet consists of.</summary>
    public Renderer[] appearanceRenderers => [sprite.meshRenderer, coreParticles, tailParticles, sparks, ring, glow];

    public override void OnCreate()
    {
        sprite.Init();
        faceHolder.Object.SetActive(false);
    }

    public override void LateUpdate()
    {
        if (emojiMode) faceHolder.Rotation = controller.camy.Transform.Rotation;
        if (rainbow) ShowRainbow();
    }

    /// <summary>Hides the planet, all but its ring if asked to.</summary>
    public void Destroy(bool keepRing)
    {
        onlyRing = keepRing;
        sprite.visible = false;
        ring.Enabled = keepRing;
        glow.Enabled = false;
        faceHolder.Object.SetActive(false);
        costumeSprite.OrNull()?.Object.SetActive(false);
        DisableParticles();
        deathExplosion.Clear();
    }

    public void Explode(float size)
    {
        Destroy(keepRing: false);
        deathExplosion.Object.SetActive(true);
        deathExplosion.StartSeconds = size * ExplosionSeconds;
        deathExplosion.Burst((int)(size * ExplosionParticles));
    }

    /// <summary>Shows the current look again; lightly, without the body.</summary>
    public void Revive(bool light = false)
    {
        onlyRing = false;
        if (!light) sprite.visible = true;
        ring.Enabled = glow.Enabled = true;
        PlayParticles();
        deathExplosion.Object.SetActive(false);
        if (light) return;
        if (wearsCostume) costumeSprite.OrNull()?.Object.SetActive(true);
        else if (emojiMode) faceHolder.Object.SetActive(true);
    }

    public void PlayParticles()
    {
        tailParticles.Play();
        coreParticles.Play();
        sparks.Play();
    }

    /// <summary>Ends the emission; what lives flies on.</summary>
    public void StopParticles()
    {
        tailParticles.StopEmitting();
        coreParticles.StopEmitting();
        sparks.StopEmitting();
        deathExplosion.Object.SetActive(false);
    }

    public void DisableParticles()
    {
        StopParticles();
        ClearParticles();
    }

    public void ClearParticles()
    {
        tailParticles.Clear();
        coreParticles.Clear();
        sparks.Clear();
    }

    /// <summary>Only the pivot glows from within; tails come from the way of those that circle it.</summary>
    internal void ShowAsPivot(bool isPivot)
    {
        if (coreParticles.IsEmitting == isPivot || !sprite.visible) return;
        if (isPivot) coreParticles.Play();
        else coreParticles.StopEmitting();
    }
}
