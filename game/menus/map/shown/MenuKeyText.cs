using Tessaroon.Engine;

namespace Tessaroon;

/// <summary>A text on the map that names the key for the menu, or the button for players with a game pad.</summary>
public sealed class MenuKeyText : QuorBase
{
    public string textKey = "";

    private bool isForPad;

    public override void Start() => Write();

    public override void Update()
    {
        if (isForPad != IsOnPad) Write();
    }

    private static bool IsOnPad => Input.IsOnPad || isGamepad;

    private void Write()
    {
        isForPad = IsOnPad;
        Text text = Object.Get<Text>()!;
        text.Content = QelString.Get(textKey, ("key", QelString.Get(isForPad ? "PadButton.Start" : "KeyCode.Escape")));
        QelString.SetLocalizedFont(text);
    }
}
