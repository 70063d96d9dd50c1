/*
 * Fills socialPauseButtons from OnCreate. Outside levels that list is row 1 of the menu: LastRow
 * counts the row only if the list has entries, and FocusRow and ChangeSocialLink pick from it by
 * selectedSocialIndex. A click sets the same index, so the arrow keys continue from the clicked
 * link.
 */
namespace Tessaroon;

/// <summary>Links to the maker's web pages, which are only shown outside levels. Those without an address are left out.</summary>
public sealed partial class PauseMenu
{
    private static readonly Vector2 homeButtonPositionInChina = new(-17, 2);

    private SocialPauseButton? brennickButton, youtubeButton, blueskyButton, twitterButton;

    private static void OpenDiscord() => Links.Open(OnlineServices.DiscordInvitation);
    private static void OpenQQ() => Links.Open(OnlineServices.QQGroup);
    private static void OpenYoutube() => Links.Open(OnlineServices.YoutubeChannel);
    private static void OpenTwitter() => Links.Open(OnlineServices.TwitterAccount);
    private static void OpenBluesky() => Links.Open(OnlineServices.BlueskyProfile);
    private static void OpenBrennick() => Links.Open(OnlineServices.HomePage);

    private void AddSocialLinks()
    {
        if (QelC.isSteamDeckOnSteamOS || controller.gameworld || controller.isPuzzleRoom) return;
        brennickButton = AddLink(OnlineServices.HomePage, "home", OpenBrennick);
        if (QelString.isChinese)
        {
            if (brennickButton.Exists()) brennickButton.rectTransform.AnchoredPosition = homeButtonPositionInChina;
            return;
        }
        youtubeButton = AddLink(OnlineServices.YoutubeChannel, "youtube", OpenYoutube);
        blueskyButton = AddLink(OnlineServices.BlueskyProfile, "bluesky", OpenBluesky);
        twitterButton = AddLink(OnlineServices.TwitterAccount, "twitter", OpenTwitter);
        // Centres the row on 0, which needs the final count: four links sit at -1.5, -0.5, 0.5 and
        // 1.5 times Spacing, three at -1, 0 and 1.
        for (int i = 0; i < socialPauseButtons.Count; i++)
            socialPauseButtons[i].rectTransform.SetAnchorPosX(
                (i - (socialPauseButtons.Count - 1) / 2f) * SocialPauseButton.Spacing);
    }

    private SocialPauseButton? AddLink(string address, string name, Action open)
    {
        if (address.Length == 0) return null;
        SocialPauseButton link = PauseTemplate.AddSocialButton(pauseMenuContainer, name);
        // Taken before the link is added, so it equals the link's position in the list when the
        // click handler uses it.
        int index = socialPauseButtons.Count;
        link.action = open;
        link.button.Clicked += () =>
        {
            // Must come first, because SelectVerticalFixed focuses the link at this index through
            // FocusRow.
            selectedSocialIndex = index;
            SelectVerticalFixed(1, 0);
            link.Select();
        };
        socialPauseButtons.Add(link);
        return link;
    }
}
