namespace Tessaroon;

/// <summary>A bar that runs out, below the goats' count.</summary>
public sealed class Vorivi_Bar : Component
{
    public Vorivi_Sprite backBar = null!, frontBar = null!;
    /// <summary>Holds the front by its left end.</summary>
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
