/*
 * Shows or hides a television with its tile, and fades its text in while the planet is near. The
 * map's Start hides the offer, its Update calls UpdateQelOfferText, and its OnBeat animates the
 * figure through ShowNextTvFrame. Scene objects that are missing are skipped.
 */
namespace Tessaroon;

/// <summary>A television on the map that offers another game of ours. It is missing until there is such a game.</summary>
public sealed partial class scnLevelSelect
{
    private const float QelOfferFadeSeconds = 0.3f, DimmedAlpha = 0.3f;

    public SpriteRenderer? tv, tvChick;
    public Sprite? tvChickSprite0, tvChickSprite1;
    public InterfaceGroup? textGroup;
    public Text? qelOfferText, qelOfferDismiss;
    public scrFloor? qelFloor;
    private bool showQelOffer, showingQelOfferText;
    /// <summary>Counts beats, to animate the figure on the television.</summary>
    private uint frameUsed;
    private float lastPlanetX;

    private void ShowQelOffer(bool show)
    {
        tv.OrNull()?.Object.SetActive(show);
        qelFloor.OrNull()?.Object.SetActive(show);
    }

    private void ShowQelOfferText(bool show)
    {
        showingQelOfferText = show;
        tv.OrNull()?.FadeTo(show ? DimmedAlpha : 1, QelOfferFadeSeconds);
        tvChick.OrNull()?.FadeTo(show ? DimmedAlpha : 1, QelOfferFadeSeconds);
        textGroup.OrNull()?.FadeTo(show ? 1 : 0, QelOfferFadeSeconds);
    }

    public void DismissQelOffer()
    {
        Persistence.showQelOffer = false;
        ShowQelOffer(false);
    }

    private void UpdateQelOfferText()
    {
        float planetX = planetTransform.Position.X;
        if (!showQelOffer || planetX == lastPlanetX) return;
        lastPlanetX = planetX;
        bool isNear = planetX is > 6 and < 10;
        // Starts a fade only when the state changes. Going from x = 6 to 7 fades the text in, 8
        // changes nothing, and 10 fades it out, because both limits are excluded.
        if (isNear != showingQelOfferText) ShowQelOfferText(isNear);
    }

    private void ShowNextTvFrame()
    {
        // Count 0 shows tvChickSprite1, count 1 tvChickSprite0. The highest uint is odd, so
        // wrapping to 0 keeps them alternating.
        if (tvChick.Exists()) tvChick.Sprite = frameUsed % 2 == 0 ? tvChickSprite1 : tvChickSprite0;
        frameUsed++;
    }
}
