namespace Tessaroon;

/// <summary>Keeps the rows of a list that are out of view, to reuse them for those that come into view.</summary>
public sealed class ListItemPool : Component
{
    /// <summary>Copied whenever no unused row is left.</summary>
    public SceneObject itemPrefab = null!;
    /// <summary>Parent of the unused rows.</summary>
    public Transform itemHolder = null!;
    public readonly List<RectTransform> pooledItems = [];

    public bool Initialized { get; private set; }

    public void Initialize()
    {
        itemHolder = SceneObject.MakeRect(itemPrefab.Name + "Pool", Transform).Transform;
        Initialized = true;
    }

    /// <summary>Takes a row from the pool. Only the height of the position counts: rows are as wide as their parent.</summary>
    public RectTransform? GetPooledItem(Transform parent, Vector2 position)
    {
        if (!Initialized) return null;
        RectTransform item = itemHolder.Children.Count > 0 ? (RectTransform)itemHolder.Children[0] : MakeItem();
        item.SetParent(parent, keepWorldPosition: false);
        item.SetAnchorPosY(position.Y);
        item.OffsetMin = item.OffsetMin with { X = 0 };
        item.OffsetMax = item.OffsetMax with { X = 0 };
        item.Object.SetActive(true);
        return item;
    }

    public void SendItemBackToPool(RectTransform item)
    {
        if (!Initialized) return;
        item.SetParent(itemHolder, keepWorldPosition: false);
        item.Object.SetActive(false);
    }

    private RectTransform MakeItem()
    {
        RectTransform item = itemPrefab.Copy(itemHolder, active: false).RectTransform;
        item.LocalScale = Vector3.One;
        pooledItems.Add(item);
        return item;
    }
}
