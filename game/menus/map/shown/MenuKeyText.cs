using Tessaroon.Engine;

namespace Tessaroon;

/// <summary>Names in a text of the map what opens the menu: a key, or a button for whoever has a game pad in hand.</summary>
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
