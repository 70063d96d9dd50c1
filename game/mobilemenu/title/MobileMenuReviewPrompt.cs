namespace Tessaroon;

/// <summary>Asks for a review once the first world is complete: at most once a week, and never again after a yes.</summary>
public sealed class MobileMenuReviewPrompt : QuorBase
{
    private const int MinDaysBetweenPrompts = 7;
    private const float MusicFadeSeconds = 0.5f;
    private static readonly DateTime epoch = new(2020, 1, 1);

    public MobileMenuController menuController = null!;
    public Popup popup = null!;
    public Button buttonSubmit = null!, buttonCancel = null!;
    /// <summary>The game's page in the store. If empty, the player isn't asked for a review.</summary>
    public string reviewPage = OnlineServices.StorePage;

    public override void OnCreate()
    {
        buttonSubmit.Clicked += GoToReviewPage;
        buttonCancel.Clicked += () => ShowRatingPrompt(false);
    }

    /// <summary>True if the question is shown now.</summary>
    public bool TryRunReviewPrompt()
    {
        if (reviewPage.Length == 0 || Persistence.ratedGame || Persistence.GetPercentCompletion(0, false) < 1) return false;
        int today = (int)(DateTime.Now - epoch).TotalDays, nextPromptDay = Persistence.GetNextRatingPromptDay();
        if (nextPromptDay >= 0 && today < nextPromptDay) return false;
        Persistence.SetNextRatingPromptDay(today + MinDaysBetweenPrompts);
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
