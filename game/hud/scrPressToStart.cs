namespace Tessaroon;

/// <summary>The text that asks for the first press, and after a run for the one that goes on.</summary>
public sealed class scrPressToStart : QuorBase
{
    /// <summary>Where results or a hint stand below it.</summary>
    private const float RaisedY = 206;

    public Text text = null!;
    private Vector2 place;

    public override void OnCreate()
    {
        text = Get<Text>()!;
        text.Content = "";
        place = text.RectTransform.AnchoredPosition;
        QelString.SetLocalizedFont(text);
    }

    public void ShowText()
    {
        string device = GCS.d_drumcontroller ? "drum" : isMobile ? "tap" : "press";
        text.Content = QelString.Get($"status.{device}ToBegin");
        text.RectTransform.AnchoredPosition = place;
        DifficultyUIMode offered = scrMisc.DetermineDifficultyUIMode(lm.highestBPM);
        uiController.ShowDifficultyContainer(lm.hideDifficultyUI ? DifficultyUIMode.DontShow : offered);
    }

    /// <summary>After a run: "GoOn" or "Retry".</summary>
    public void Ask(string what)
    {
        text.Content = QelString.Get("status.pressTo" + what);
        bool isAlone = string.IsNullOrEmpty(uiController.txtResults.Content)
            && string.IsNullOrEmpty(uiController.txtTryCalibrating.Content);
        text.RectTransform.AnchoredPosition = isAlone ? place : place with { Y = RaisedY };
    }

    public void HideText() => text.Content = "";
}
