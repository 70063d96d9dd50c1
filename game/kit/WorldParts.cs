namespace Tessaroon;

/// <summary>Creates objects in the world; <see cref="Widgets"/> creates those of the interface.</summary>
internal static class WorldParts
{
    /// <summary>Creates an empty object that holds others.</summary>
    public static SceneObject Holder(Transform parent, string name, Vector2 position)
    {
        var holder = new SceneObject(name, parent);
        holder.Transform.LocalPosition = new Vector3(position, 0);
        return holder;
    }

    public static SpriteRenderer Picture(Transform? parent, string name, Sprite? sprite, int order = 0, string layer = "FloorTop")
    {
        var picture = new SceneObject(name, parent).Add<SpriteRenderer>();
        picture.Sprite = sprite;
        picture.SortingLayerName = layer;
        picture.SortingOrder = order;
        return picture;
    }

    /// <summary>Creates a square for a material to draw on.</summary>
    public static SpriteRenderer Shape(Transform? parent, string name, Material? material, int order = 0, string layer = "Floor")
    {
        SpriteRenderer shape = Picture(parent, name, WhiteSquare.Sprite, order, layer);
        shape.SharedMaterial = material;
        return shape;
    }

    /// <summary>Makes an object fill a rectangle, with its colour or with what a shader draws.</summary>
    public static SpriteRenderer Fill(SceneObject target, Vector2 size, string? shader = null)
    {
        SpriteRenderer quad = target.GetOrAdd<SpriteRenderer>();
        quad.Sprite = WhiteSquare.Sprite;
        quad.Fill = SpriteFill.Stretched;
        quad.Size = size;
        if (shader != null) quad.SharedMaterial = new Material(shader);
        return quad;
    }
}
