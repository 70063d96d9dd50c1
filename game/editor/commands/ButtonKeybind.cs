namespace Tessaroon;

/// <summary>Gives a button on the screen a key of its own.</summary>
public sealed class ButtonKeybind : Component
{
    public KeyModifier keyModifier;
    public KeyCode keyCode;

    public override void Update()
    {
        if (new EditorKeybind(keyModifier, keyCode).IsPressed()) Get<Button>()?.Click();
    }
}
