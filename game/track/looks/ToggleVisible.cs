namespace Tessaroon;

/// <summary>Disables a script while this object is out of view.</summary>
public sealed class ToggleVisible : Component
{
    public Component? scriptToToggle;
    public bool ignoreIfDisabled;

    public override void OnVisible() => Toggle(true);
    public override void OnInvisible() => Toggle(false);

    private void Toggle(bool visible)
    {
        if (!scriptToToggle.Exists() || ignoreIfDisabled && !Object.IsActive) return;
        scriptToToggle.Enabled = visible;
    }
}
