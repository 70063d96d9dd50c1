/*
 * Builds a hidden badge in Make, which UpdateUI then shows, colours and sizes for a level, or
 * hides again for Pending. ArtistLookup uses it as a clickable dot in the artist field and as a
 * text label in the rows of its list.
 */
namespace Tessaroon;

/// <summary>A coloured label that shows whether an artist's music may be used; without text, just a dot.</summary>
public sealed class ApprovalLevelBadge : QuorBase
{
    private const float Height = 22, DotSize = 14;

    private Image background = null!;
    private Text text = null!;

    /// <summary>Null if the badge can't be clicked.</summary>
    public Button? button { get; private set; }
    public ApprovalLevel approvalLevel { get; private set; }

    /// <summary>Creates a hidden badge at the right end of its parent.</summary>
    public static ApprovalLevelBadge Make(Transform parent, float rightMargin, bool isButton)
    {
        RectTransform area =
            Widgets.Area(parent, "Approval", new Vector2(1, 0.5f), new Vector2(-rightMargin, 0), new Vector2(DotSize));
        var badge = new ApprovalLevelBadge { background = Widgets.Plate(area, Color.White, Height / 2) };
        RectTransform textArea = Widgets.StretchedArea(area, "Text");
        badge.text = Widgets.Label(textArea, 13, TextAlign.Centre, Font.Bold);
        badge.text.Color = Palette.Ink;
        badge.background.TakesPointer = isButton;
        if (isButton)
        {
            badge.button = area.Add<Button>();
            badge.button.Graphic = badge.background;
        }
        area.Object.Add(badge);
        area.Object.SetActive(false);
        return badge;
    }

    public void UpdateUI(ApprovalLevel level, bool onlyColor)
    {
        // Stored before the early return, because ArtistLookup.UpdateEvidenceFields reads Pending
        // from a hidden badge as an unknown answer.
        approvalLevel = level;
        Object.SetActive(level != ApprovalLevel.Pending);
        if (level == ApprovalLevel.Pending) return;
        background.Color = ColorOf(level) ?? background.Color;
        text.Content = onlyColor ? "" : QelString.Get("enum.ApprovalLevel." + level);
        // The text has to be set first, as its preferred width decides the size: 60 wide gives a
        // badge of 76 by 22.
        Object.RectTransform.SizeDelta = onlyColor ? new Vector2(DotSize) : new Vector2(text.PreferredSize.X + 16, Height);
    }

    /// <summary>
    /// UpdateUI returns early for Pending, so null is left for numbers outside the enum, which the
    /// cast in ArtistData.Read lets through; the badge then keeps its previous colour.
    /// </summary>
    private static Color? ColorOf(ApprovalLevel level) => level switch
    {
        ApprovalLevel.Allowed or ApprovalLevel.MostlyAllowed => gc.allowedColor,
        ApprovalLevel.PartiallyDeclined => gc.particallyDeclinedColor,
        ApprovalLevel.Declined => gc.declinedColor,
        ApprovalLevel.ListingRejected => gc.listingRejectedColor,
        _ => null,
    };
}
