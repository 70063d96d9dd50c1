namespace Tessaroon;

/// <summary>
/// Shows the road several times at once. Scripts move and turn the copies; what stands on <see cref="Layers.Screen"/> is seen
/// once, over all of them.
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

    /// <summary>With none the road is seen as usual.</summary>
    public void Show(int count)
    {
        // Six judgements of one press would hide the road.
        foreach (scrHitTextMesh word in scrController.instance.cachedHitTexts.Values.SelectMany(static words => words))
            word.Object.Layer = Layers.Screen;
        scrCamera.instance.camobj.LayerMask = count == 0 ? Layers.MainMask : Layers.Mask(Layers.Screen);
        for (int i = 0; i < copies.Count; i++)
            if (i < count) copies[i].Enable();
            else copies[i].Disable();
    }
}
