namespace Tessaroon;

/// <summary>The name of a key, lit while it is held.</summary>
public sealed class KeyIndicator : QuorBase
{
    public KeyCode keyCodeA, keyCodeB;
    public Text text = null!;
    public Color idleColor = Color.White, activeColor = Palette.Sky;

    /// <param name="newKeyB">A second key that does the same.</param>
    public void SetKeyCode(KeyCode newKeyA, KeyCode newKeyB = KeyCode.None)
    {
        if (newKeyA == keyCodeA && newKeyB == keyCodeB) return;
        (keyCodeA, keyCodeB) = (newKeyA, newKeyB);
        text.Content = newKeyA is KeyCode.LeftShift or KeyCode.RightShift ? "Shift" : newKeyA.ToString();
    }

    public override void LateUpdate()
    {
        bool isHeld = Input.IsHeld(keyCodeA) || Input.IsHeld(keyCodeB);
        // While a field or button has the focus, it receives the key instead.
        text.Color = isHeld && Interface.Selected?.Get<Control>() == null ? activeColor : idleColor;
    }
}
