namespace Tessaroon;

/// <summary>Creates objects in the world; <see cref="Widgets"/> creates those of the interface.</summary>
internal static class WorldParts
{
    /// <summary>Creates an empty object that holds others.</summary>
    public static SceneObject Holder(Transform parent, string name, Vector2 place)
    {
        var holder = new SceneObject(name, parent);
        holder.Transform.LocalPosition = new Vector3(place, 0);
        return holder;
    }

    public static SpriteRenderer Picture(Transform? parent, string name, Sprite? sprite, int order = 0, string layer = "FloorTop")
    {
        var picture = new SceneObject(name, parent).Add<SpriteRenderer>();
        (picture.Sprite, picture.SortingLayerName, picture.SortingOrder) = (sprite, layer, order);
        return picture;
    }

    /// <summary>Creates a square for a material to draw on.</summary>
    public static SpriteRenderer Shape(Transform? parent, string name, Material? material, int order = 0, string layer = "Floor")
    {
        SpriteRenderer shape = Picture(parent, name, Blank.Sprite, order, layer);
        shape.SharedMaterial = material;
        return shape;
    }

    /// <summary>Makes an object fill a rectangle, with its colour or with what a shader draws.</summary>
    public static SpriteRenderer Fill(SceneObject thing, Vector2 size, string? shader = null)
    {
        SpriteRenderer quad = thing.GetOrAdd<SpriteRenderer>();
        (quad.Sprite, quad.Fill, quad.Size) = (Blank.Sprite, SpriteFill.Stretched, size);
        if (shader != null) quad.SharedMaterial = new Material(shader);
        return quad;
    }
}
