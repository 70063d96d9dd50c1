namespace Tessaroon;

/// <summary>Keeps rows that a list does not show now, for the next ones that come into view.</summary>
public sealed class ListItemPool : Component
{
    /// <summary>Copied for each row that is missing.</summary>
    public SceneObject itemPrefab = null!;
    /// <summary>Idle rows wait below it.</summary>
    public Transform itemHolder = null!;
    public readonly List<RectTransform> pooledItems = [];

    public bool Initialized { get; private set; }

    public void Initialize()
    {
        itemHolder = SceneObject.Rect(itemPrefab.Name + "Pool", Transform).Transform;
        Initialized = true;
    }

    /// <summary>Only the height of the place counts: a row is as wide as its parent.</summary>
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
