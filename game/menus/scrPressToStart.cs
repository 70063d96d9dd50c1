/*
 * Keeps its text empty until ShowText fills in the prompt for the current device and sets the
 * difficulty display.
 */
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
        // A drum controller takes precedence over mobile.
        string device = GCS.d_drumcontroller ? "drum" : isMobile ? "tap" : "press";
        text.Content = QelString.Get($"status.{device}ToBegin");
        DifficultyUIMode offered = scrMisc.DetermineDifficultyUIMode(lm.highestBPM);
        // The level's hideDifficultyUI overrides whatever its highest BPM would offer.
        uiController.ShowDifficultyContainer(lm.hideDifficultyUI ? DifficultyUIMode.DontShow : offered);
    }

    public void HideText() => text.Content = "";
}
