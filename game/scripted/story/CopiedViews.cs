namespace Tessaroon;

/// <summary>
/// Shows the path several times at once. Scripts move and rotate the copies. Things on <see cref="Layers.Screen"/> are shown only
/// once, above all copies.
/// </summary>
public sealed class CopiedViews
{
    public readonly List<scrPlanetCopyCam> copies = [];

    public CopiedViews(int count)
    {
        for (int i = 0; i < count; i++)
        {
            var view = new SceneObject($"Copied View {i}").Add<Camera>();
            (view.Clear, view.LayerMask) = (ClearMode.DepthOnly, Layers.MainMask & ~Layers.Mask(Layers.Screen));
            copies.Add(view.Object.Add<scrPlanetCopyCam>());
        }
        Show(0);
    }

    /// <summary>With 0, the path is shown as usual.</summary>
    public void Show(int count)
    {
        // Show hit texts only once: with a copy for each view, they would hide the path.
        foreach (scrHitTextMesh hitText in scrController.instance.cachedHitTexts.Values.SelectMany(static hitTexts => hitTexts))
            hitText.Object.Layer = Layers.Screen;
        scrCamera.instance.camobj.LayerMask = count == 0 ? Layers.MainMask : Layers.Mask(Layers.Screen);
        for (int i = 0; i < copies.Count; i++)
            if (i < count) copies[i].Enable();
            else copies[i].Disable();
    }
}
