namespace Tessaroon;

/// <summary>The look of a portal: its glow, cap, icon and particles.</summary>
public sealed class scrPortalParticles : QuorBase
{
    public SpriteRenderer? glowSprite;
    public SpriteRenderer? cap;
    public SpriteRenderer? icon;
    public ParticleSystem? ps;
    /// <summary>The icon's own colour.</summary>
    public Color color = Color.White;
    public bool speedTrial;
}
