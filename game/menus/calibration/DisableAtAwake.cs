namespace Tessaroon;

/// <summary>Its object waits until somebody switches it on.</summary>
public sealed class DisableAtAwake : Component
{
    public override void OnCreate() => Object.SetActive(false);
}
