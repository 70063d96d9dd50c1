namespace Tessaroon;

/// <summary>Switches on objects that a scene keeps off while it is built.</summary>
public sealed class SetActiveAtAwake : Component
{
    public List<SceneObject> objectsToSetActive = [];

    public override void OnCreate()
    {
        foreach (SceneObject one in objectsToSetActive) one.SetActive(true);
    }
}
