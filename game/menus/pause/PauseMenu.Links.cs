namespace Tessaroon;

/// <summary>Links to the maker's web pages, which are only shown outside levels. Those without an address are left out.</summary>
public sealed partial class PauseMenu
{
    private static readonly Vector2 placeInChina = new(-17, 2);

    public SocialPauseButton? brennickButton, youtubeButton, blueskyButton, twitterButton;

    public static void OpenDiscord() => Links.Open(MakerServices.DiscordInvitation);
    public static void OpenQQ() => Links.Open(MakerServices.QQGroup);
    public static void OpenYoutube() => Links.Open(MakerServices.YoutubeChannel);
    public static void OpenTwitter() => Links.Open(MakerServices.TwitterAccount);
    public static void OpenBluesky() => Links.Open(MakerServices.BlueskyProfile);
    public static void OpenBrennick() => Links.Open(MakerServices.HomePage);

    private void FindSocialLinks()
    {
        if (QelC.isSteamDeckOnSteamOS || controller.gameworld || controller.isPuzzleRoom) return;
        brennickButton = AddLink(MakerServices.HomePage, "home", OpenBrennick);
        if (QelString.isChinese)
        {
            if (brennickButton.Exists()) brennickButton.rectTransform.AnchoredPosition = placeInChina;
            return;
        }
        youtubeButton = AddLink(MakerServices.YoutubeChannel, "youtube", OpenYoutube);
        blueskyButton = AddLink(MakerServices.BlueskyProfile, "bluesky", OpenBluesky);
        twitterButton = AddLink(MakerServices.TwitterAccount, "twitter", OpenTwitter);
        for (int i = 0; i < socialPauseButtons.Count; i++)
            socialPauseButtons[i].rectTransform.SetAnchorPosX(
                (i - (socialPauseButtons.Count - 1) / 2f) * SocialPauseButton.Pitch);
    }

    private SocialPauseButton? AddLink(string address, string name, Action open)
    {
        if (address.Length == 0) return null;
        SocialPauseButton link = PauseTemplate.SocialLink(pauseMenuContainer, name);
        int place = socialPauseButtons.Count;
        link.action = open;
        link.button.Clicked += () =>
        {
            selectedSocialIndex = place;
            SelectVerticalFixed(1, 0);
            link.Select();
        };
        socialPauseButtons.Add(link);
        return link;
    }
}
