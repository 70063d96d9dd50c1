namespace Tessaroon;

/// <summary>Switches things on that were laid out switched off.</summary>
public sealed class SetActiveAtAwake : Component
{
    public List<SceneObject> objectsToSetActive = [];

    public override void OnCreate() => objectsToSetActive.ForEach(static thing => thing.SetActive(true));
}
