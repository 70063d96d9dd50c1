namespace Tessaroon;

/// <summary>Activates objects and scripts at high visual quality, and deactivates them at low quality.</summary>
public sealed class HifiEnabler : QuorBase
{
    public SceneObject?[] objectsToActivate = [];
    public Component?[] scriptsToActivate = [];

    public override void OnCreate()
    {
        controller.UpdateVisualSettings();
        bool isHighQuality = controller.visualQuality == VisualQuality.High;
        foreach (SceneObject? target in objectsToActivate) target.OrNull()?.SetActive(isHighQuality);
        foreach (Component? script in scriptsToActivate)
            if (script.Exists()) script.Enabled = isHighQuality;
    }
}
