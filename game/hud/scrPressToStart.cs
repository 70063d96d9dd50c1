namespace Tessaroon;

/// <summary>Asks for the press that starts a run, and for the one that continues after it.</summary>
public sealed class scrPressToStart : QuorBase
{
    /// <summary>Height of the text when results or a hint are below it.</summary>
    private const float RaisedY = 206;
    /// <summary>How long to wait before showing that the song is loading. Most songs load faster.</summary>
    private const float LoadingTextDelaySeconds = 0.5f;

    public Text text = null!;
    private Vector2 defaultPosition;
    private bool isWaitingForSong;
    private float waitedSeconds;

    public override void OnCreate()
    {
        text = Get<Text>()!;
        text.Content = "";
        defaultPosition = text.RectTransform.AnchoredPosition;
        QelString.SetLocalizedFont(text);
    }

    public override void Update()
    {
        if (!isWaitingForSong) return;
        waitedSeconds += Time.RealDelta;
        ShowPromptWhenReady();
    }

    public void ShowText()
    {
        waitedSeconds = 0;
        ShowPromptWhenReady();
        text.RectTransform.AnchoredPosition = defaultPosition;
        DifficultyUIMode availableDifficulties = scrMisc.DetermineDifficultyUIMode(lm.highestBPM);
        uiController.ShowDifficultyContainer(lm.hideDifficultyUI ? DifficultyUIMode.DontShow : availableDifficulties);
    }

    /// <summary>Asks for a press after a run, to continue ("GoOn") or to try again ("Retry").</summary>
    public void ShowPrompt(string keySuffix)
    {
        isWaitingForSong = false;
        text.Content = QelString.Get("status.pressTo" + keySuffix);
        bool isOnlyText = string.IsNullOrEmpty(uiController.txtResults.Content)
            && string.IsNullOrEmpty(uiController.txtTryCalibrating.Content);
        text.RectTransform.AnchoredPosition = isOnlyText ? defaultPosition : defaultPosition with { Y = RaisedY };
    }

    public void HideText()
    {
        isWaitingForSong = false;
        text.Content = "";
    }

    /// <summary>Asks for the first press as soon as the song is loaded: earlier presses don't start the level.</summary>
    private void ShowPromptWhenReady()
    {
        isWaitingForSong = customLevel.OrNull() is { isWaitingForSong: true };
        string device = GCS.d_drumcontroller ? "drum" : isMobile ? "tap" : "press";
        if (!isWaitingForSong) text.Content = QelString.Get($"status.{device}ToBegin");
        else if (text.Content.Length == 0 && waitedSeconds > LoadingTextDelaySeconds) text.Content = QelString.Get("status.loading");
    }
}
