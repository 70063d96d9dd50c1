namespace Tessaroon;

/// <summary>One of the paper squares that sweep over the sky in the warm-up.</summary>
public sealed class Vorivi_Mesh : Component
{
    public SpriteRenderer render = null!;
    /// <summary>Column of the square. The sweep reaches one column after the other.</summary>
    public float miscf;

    public override void OnCreate() => render = Get<SpriteRenderer>()!;
}
