using Tessaroon.Engine;

namespace Tessaroon;

/// <summary>A text on the map that names the key for the menu, or the button for players with a game pad.</summary>
public sealed class MenuKeyText : QuorBase
{
    public string textKey = "";

    private bool showsPadButton;

    public override void Start() => UpdateText();

    public override void Update()
    {
        if (showsPadButton != UsesGamepad) UpdateText();
    }

    private static bool UsesGamepad => Input.IsUsingPad || isGamepad;

    private void UpdateText()
    {
        showsPadButton = UsesGamepad;
        Text text = Object.Get<Text>()!;
        text.Content = QelString.Get(textKey, ("key", QelString.Get(showsPadButton ? "PadButton.Start" : "KeyCode.Escape")));
        QelString.SetLocalizedFont(text);
    }
}
