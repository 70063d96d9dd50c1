namespace Tessaroon;

/// <summary>Hides its object once the scene stands; what refers to it found it before.</summary>
public sealed class SetInactiveOnStart : Component
{
    public override void Start() => Object.SetActive(false);
}
