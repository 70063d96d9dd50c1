namespace Tessaroon;

/// <summary>Helpers to fade objects of a scene, whether they are sprites or elements of the interface.</summary>
internal static class SpriteParts
{
    /// <summary>Returns the object and all its descendants, including inactive ones.</summary>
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
