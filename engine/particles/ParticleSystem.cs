namespace Tessaroon.Engine;

/// <summary>Many small sprites that are born, fly and fade by common rules.</summary>
public sealed class ParticleSystem : Renderer, IQuadSource
{
    private static readonly Material usual = new("Sprites/Default");

    public Sprite? Sprite { get; set; }
    public Color StartColor { get; set; } = Color.White;
    public float StartSize { get; set; } = 0.1f;
    public float StartSeconds { get; set; } = 1;
    public float PerSecond { get; set; } = 10;
    public bool IsEmitting { get; private set; }

    public override Bounds Bounds => default;
    protected override Material UsualMaterial => usual;

    public void Play() => IsEmitting = true;
    /// <summary>Ends the emission; what lives flies on.</summary>
    public void StopEmitting() => IsEmitting = false;
    public void Clear() { }
    public void Burst(int count) { }

    void IQuadSource.WriteQuads(QuadList quads) { }
}
