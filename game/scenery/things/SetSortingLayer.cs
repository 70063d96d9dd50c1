namespace Tessaroon;

/// <summary>Sets the sorting layer and order of the renderer on its object.</summary>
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
