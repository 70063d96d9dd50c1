namespace Tessaroon;

/// <summary>Fades and tints for an object of a scene with all that hangs below it, whatever it is drawn with.</summary>
internal static class SpriteParts
{
    /// <summary>The object, then all below it.</summary>
    public static IEnumerable<SceneObject> WithAllBelow(SceneObject thing)
    {
        foreach (Transform part in thing.GetAllInChildren<Transform>(includeInactive: true)) yield return part.Object;
    }

    public static void Fade(SceneObject thing, float opacity, float seconds)
    {
        if (thing.Get<InterfaceGroup>() is { } group) group.FadeTo(opacity, seconds);
        else if (thing.Get<SpriteRenderer>() is { } sprite) sprite.FadeTo(opacity, seconds);
        else thing.Get<Graphic>()?.FadeTo(opacity, seconds);
    }
}
