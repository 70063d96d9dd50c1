/*
 * Fills in a credit's title and names, and lets the link type choose a button and a colour
 * together. Load activates the object only when there is data, so without data it stays as it was.
 */
namespace Tessaroon;

/// <summary>Names the makers of a world's level or song on its portal. Hidden if there is nobody to name.</summary>
public sealed class PortalCredit : Component
{
    public Text titleText = null!, peopleText = null!;
    public scrButtonURL? soundcloudButton, youtubeButton, twitterButton;
    public Color soundcloudColor = Palette.Gold, youtubeColor = Palette.Coral, twitterColor = Palette.Sky;

    public void Load(PortalCreditData? data)
    {
        if (data == null) return;
        Object.SetActive(true);
        data.Localize();
        QelString.SetLocalizedFont(titleText);
        QelString.SetLocalizedFont(peopleText);
        (titleText.Content, peopleText.Content) = (data.credit, data.people);
        (scrButtonURL? button, Color color) = data.linkType switch
        {
            PortalCreditData.LinkType.Soundcloud => (soundcloudButton, soundcloudColor),
            PortalCreditData.LinkType.Youtube => (youtubeButton, youtubeColor),
            PortalCreditData.LinkType.Twitter => (twitterButton, twitterColor),
            _ => (null, peopleText.Color),
        };
        // For other link types this is the colour that the names already have.
        peopleText.Color = color;
        if (Get<Layout>() is { } layout) layout.Enabled = true;
        // A link type whose button isn't assigned still colours the names, but there is nothing to
        // click.
        if (!button.Exists()) return;
        button.Object.SetActive(true);
        button.link = data.link;
    }
}
