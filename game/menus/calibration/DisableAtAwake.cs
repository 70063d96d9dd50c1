namespace Tessaroon;

/// <summary>Deactivates its object on creation, until other code activates it.</summary>
public sealed class DisableAtAwake : Component
{
    public override void OnCreate() => Object.SetActive(false);
}
