namespace Tessaroon;

/// <summary>Hides its object at the start. Effects that refer to the object have found it by then.</summary>
public sealed class SetInactiveOnStart : Component
{
    public override void Start() => Object.SetActive(false);
}
