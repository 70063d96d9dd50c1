namespace Tessaroon;

/// <summary>Helpers to fade objects of a scene, whether they are sprites or elements of the interface.</summary>
internal static class FadeHelpers
{
    /// <summary>Returns the object and all its descendants, including inactive ones.</summary>
    public static IEnumerable<SceneObject> WithDescendants(SceneObject target)
    {
        foreach (Transform part in target.GetAllInChildren<Transform>(includeInactive: true)) yield return part.Object;
    }

    public static void Fade(SceneObject target, float opacity, float seconds)
    {
        if (target.Get<InterfaceGroup>() is { } group) group.FadeTo(opacity, seconds);
        else if (target.Get<SpriteRenderer>() is { } sprite) sprite.FadeTo(opacity, seconds);
        else target.Get<Graphic>()?.FadeTo(opacity, seconds);
    }
}
