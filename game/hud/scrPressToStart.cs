namespace Tessaroon;

/// <summary>The text that asks for the first press, and after a run for the one that goes on.</summary>
public sealed class scrPressToStart : QuorBase
{
    /// <summary>Where results or a hint stand below it.</summary>
    private const float RaisedY = 206;
    /// <summary>Most songs are there sooner, and nobody would read a word about it.</summary>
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

    /// <summary>After a run: "GoOn" or "Retry".</summary>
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

    /// <summary>Before the song is there no press begins the level.</summary>
    private void AskOnceReady()
    {
        waitsForSong = customLevel.OrNull() is { isLoadingSong: true };
        string device = GCS.d_drumcontroller ? "drum" : isMobile ? "tap" : "press";
        if (!waitsForSong) text.Content = QelString.Get($"status.{device}ToBegin");
        else if (text.Content.Length == 0 && waitedSeconds > SilentSeconds) text.Content = QelString.Get("status.loading");
    }
}
