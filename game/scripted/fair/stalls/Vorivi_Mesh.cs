namespace Tessaroon;

/// <summary>One paper square of the warm-up's swipe.</summary>
public sealed class Vorivi_Mesh : Component
{
    public SpriteRenderer render = null!;
    /// <summary>Its column: the swipe reaches one after the other.</summary>
    public float miscf;

    public override void OnCreate() => render = Get<SpriteRenderer>()!;
}
