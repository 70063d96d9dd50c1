namespace Tessaroon;

/// <summary>Activates objects that were created inactive.</summary>
public sealed class SetActiveAtAwake : Component
{
    public List<SceneObject> objectsToSetActive = [];

    public override void OnCreate() => objectsToSetActive.ForEach(static thing => thing.SetActive(true));
}
