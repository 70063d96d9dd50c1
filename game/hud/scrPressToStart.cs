namespace Tessaroon;

/// <summary>Asks for the press that starts a run, and for the one that continues after it.</summary>
public sealed class scrPressToStart : QuorBase
{
    /// <summary>Height of the text when results or a hint are below it.</summary>
    private const float RaisedY = 206;
    /// <summary>How long to wait before showing that the song is loading. Most songs load faster.</summary>
    private const float SilentSeconds = 0.5f;

    public Text text = null!;
    private Vector2 place;
    private bool waitsForSong;
    private float waitedSeconds;

    public override void OnCreate()
    {
        text = Get<Text>()!;
        text.Content = "";
        place = text.RectTransform.AnchoredPosition;
        QelString.SetLocalizedFont(text);
    }

    public override void Update()
    {
        if (!waitsForSong) return;
        waitedSeconds += Time.RealDelta;
        AskOnceReady();
    }

    public void ShowText()
    {
        waitedSeconds = 0;
        AskOnceReady();
        text.RectTransform.AnchoredPosition = place;
        DifficultyUIMode offered = scrMisc.DetermineDifficultyUIMode(lm.highestBPM);
        uiController.ShowDifficultyContainer(lm.hideDifficultyUI ? DifficultyUIMode.DontShow : offered);
    }

    /// <summary>Asks for a press after a run, to continue ("GoOn") or to try again ("Retry").</summary>
    public void Ask(string what)
    {
        waitsForSong = false;
        text.Content = QelString.Get("status.pressTo" + what);
        bool isAlone = string.IsNullOrEmpty(uiController.txtResults.Content)
            && string.IsNullOrEmpty(uiController.txtTryCalibrating.Content);
        text.RectTransform.AnchoredPosition = isAlone ? place : place with { Y = RaisedY };
    }

    public void HideText()
    {
        waitsForSong = false;
        text.Content = "";
    }

    /// <summary>Asks for the first press as soon as the song is loaded: earlier presses don't start the level.</summary>
    private void AskOnceReady()
    {
        waitsForSong = customLevel.OrNull() is { isLoadingSong: true };
        string device = GCS.d_drumcontroller ? "drum" : isMobile ? "tap" : "press";
        if (!waitsForSong) text.Content = QelString.Get($"status.{device}ToBegin");
        else if (text.Content.Length == 0 && waitedSeconds > SilentSeconds) text.Content = QelString.Get("status.loading");
    }
}
