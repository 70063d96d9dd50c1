namespace Tessaroon;

/// <summary>Puts the renderer on its object into a layer.</summary>
public sealed class SetSortingLayer : Component
{
    public string sortingLayer = "";
    public int orderInLayer;

    public override void OnCreate()
    {
        Renderer renderer = Get<Renderer>()!;
        (renderer.SortingLayerName, renderer.SortingOrder) = (sortingLayer, orderInLayer);
    }
}
