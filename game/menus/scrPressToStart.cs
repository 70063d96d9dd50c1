namespace Tessaroon;

/// <summary>The text that asks for the first press.</summary>
public sealed class scrPressToStart : QuorBase
{
    public Text text = null!;

    public override void OnCreate()
    {
        text = Get<Text>()!;
        text.Content = "";
        QelString.SetLocalizedFont(text);
    }

    public void ShowText()
    {
        text.Content = QelString.Get(GCS.d_drumcontroller ? "status.drumToBegin" : isMobile ? "status.tapToBegin" : "status.pressToBegin");
        uiController.ShowDifficultyContainer(lm.hideDifficultyUI ? DifficultyUIMode.DontShow : scrMisc.DetermineDifficultyUIMode(lm.highestBPM));
    }

    public void HideText() => text.Content = "";
}
