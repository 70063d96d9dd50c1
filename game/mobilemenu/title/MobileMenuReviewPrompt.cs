namespace Tessaroon;

/// <summary>Asks for a review once the first world is complete: at most once a week, and never again after a yes.</summary>
public sealed class MobileMenuReviewPrompt : QuorBase
{
    private const int DaysBetween = 7;
    private const float MusicFadeSeconds = 0.5f;
    private static readonly DateTime firstDay = new(2020, 1, 1);

    public MobileMenuController menuController = null!;
    public Popup popup = null!;
    public Button buttonSubmit = null!, buttonCancel = null!;
    /// <summary>The game's page in the store. If empty, the player isn't asked for a review.</summary>
    public string reviewPage = MakerServices.ReviewPage;

    public override void OnCreate()
    {
        buttonSubmit.Clicked += GoToReviewPage;
        buttonCancel.Clicked += () => ShowRatingPrompt(false);
    }

    /// <summary>True if the question is shown now.</summary>
    public bool TryRunReviewPrompt()
    {
        if (reviewPage.Length == 0 || Persistence.ratedGame || Persistence.GetPercentCompletion(0, false) < 1) return false;
        int today = (int)(DateTime.Now - firstDay).TotalDays, next = Persistence.GetNextRatingPromptDay();
        if (next >= 0 && today < next) return false;
        Persistence.SetNextRatingPromptDay(today + DaysBetween);
        Persistence.Save();
        return ShowRatingPrompt(true);
    }

    public bool ShowRatingPrompt(bool show)
    {
        if (show) popup.Show();
        else
        {
            popup.Hide();
            conductor.song2!.FadeTo(1, MusicFadeSeconds);
        }
        menuController.Enable(!show, instant: false);
        if (!show) menuController.JumpToMenuEntrance();
        return true;
    }

    public void GoToReviewPage()
    {
        ShowRatingPrompt(false);
        Persistence.ratedGame = true;
        Persistence.Save();
        Links.Open(reviewPage);
    }
}
