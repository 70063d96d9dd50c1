namespace Tessaroon;

/// <summary>Hides its object when the scene starts. Scripts that refer to the object have found it by then.</summary>
public sealed class SetInactiveOnStart : Component
{
    public override void Start() => Object.SetActive(false);
}
