namespace Tessaroon;

/// <summary>The bar below the goats' countdown, which runs out with it.</summary>
public sealed class Vorivi_Bar : Component
{
    public Vorivi_Sprite backBar = null!, frontBar = null!;
    /// <summary>Parent of the front bar at its left end, so that the bar shrinks towards the left.</summary>
    public SceneObject barFill = null!;

    public void Enable()
    {
        foreach (Vorivi_Sprite bar in (ReadOnlySpan<Vorivi_Sprite>)[backBar, frontBar])
        {
            bar.render.Enabled = true;
            bar.materialColor = Color.White;
        }
    }
}
