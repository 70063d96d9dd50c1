/*
 * Builds the error screen as a canvas with a dimming backdrop and a panel that holds two pages of
 * equal size, one for the message and one for support. Make creates the frame and the title, then
 * each Fill method adds its page and hands the buttons to the ErrorCanvas that Make returns. The
 * buttons get no actions here.
 */
namespace Tessaroon;

/// <summary>The error screen: a calm panel over the dimmed game.</summary>
public static class ErrorScreenTemplate
{
    /// <summary>
    /// Higher than the interface's overlay at 10,000, so that an error also covers the transition
    /// panel.
    /// </summary>
    private const int SortingOrder = 32000;
    private static readonly Vector2 panelSize = new(820, 520), buttonSize = new(160, 42);

    public static ErrorCanvas Make()
    {
        ErrorCanvas screen = null!;
        // The lambda must have run by the time Construct returns, because it assigns the screen
        // that is returned below.
        World.Construct(() =>
        {
            SceneObject root = SceneObject.MakeRect("Error Screen");
            root.Add<Canvas>().SortingOrder = SortingOrder;
            screen = root.Add<ErrorCanvas>();
            RectTransform backdrop = Widgets.StretchedArea(root.Transform, "Dim");
            backdrop.Add<Image>().Color = Palette.Ink.WithAlpha(0.7f);
            RectTransform panel = Widgets.Area(root.Transform, "Panel", new Vector2(0.5f), Vector2.Zero, panelSize);
            Image plate = Widgets.Plate(panel, Palette.Panel, 14);
            plate.BorderWidth = 1.5f;
            plate.BorderColor = Palette.Line;
            screen.txtTitle = Widgets.Label(Widgets.Area(panel, "Title", new Vector2(0.5f, 1), new Vector2(0, -24),
                new Vector2(760, 40)), 24, TextAlign.Centre);
            screen.txtTitle.Content = "Something went wrong";
            FillMainPanel(screen, panel);
            FillSupportPanel(screen, panel);
        });
        return screen;
    }

    private static void FillMainPanel(ErrorCanvas screen, RectTransform panel)
    {
        RectTransform main = Widgets.StretchedArea(panel, "Error");
        screen.mainPanel = main.Object;
        // The field starts 80 below the panel's top and ends at 80 + 350 = 430 of 520. The buttons
        // take up 24 to 66 from the bottom, which leaves 24 in between.
        RectTransform field = Widgets.Area(main, "Message", new Vector2(0.5f, 1), new Vector2(0, -80), new Vector2(760, 350));
        Widgets.Plate(field, Palette.Field);
        RectTransform textArea = Widgets.StretchedArea(field, "Lines", 14);
        screen.txtErrorMessage = Widgets.Label(textArea, 13, TextAlign.TopLeft, Font.Regular);
        screen.txtErrorMessage.Color = Palette.Dim;
        RectTransform row = AddButtonRow(main);
        screen.btnIgnore = AddButton(row, "Ignore", isAccent: true);
        screen.btnSubmit = AddButton(row, "Send a report");
        screen.btnLog = AddButton(row, "Open the log");
        screen.btnSupport = AddButton(row, "Get help");
    }

    private static void FillSupportPanel(ErrorCanvas screen, RectTransform panel)
    {
        RectTransform support = Widgets.StretchedArea(panel, "Support");
        // The whole page is handed over, like the main one, because the two cover the same area
        // and would overlap if shown together.
        screen.supportPagesPanel = support.Object;
        RectTransform row = AddButtonRow(support);
        screen.btnBack = AddButton(row, "Back", isAccent: true);
        screen.btnFaq = AddButton(row, "Questions");
        screen.btnDiscord = AddButton(row, "Discord");
        screen.btnSteam = AddButton(row, "Steam");
    }

    private static RectTransform AddButtonRow(RectTransform page)
    {
        RectTransform row =
            Widgets.Area(page, "Buttons", new Vector2(1, 0), new Vector2(-30, 24), new Vector2(760, buttonSize.Y));
        var layout = row.Add<Layout>();
        // Together with the alignment, this puts the button that is added first, the accented one,
        // at the right end.
        layout.IsReversed = true;
        layout.Align = TextAlign.Right;
        layout.Gap = 12;
        return row;
    }

    private static Button AddButton(RectTransform row, string text, bool isAccent = false)
    {
        // Anchor and position stay zero, because the row's Layout places the buttons.
        RectTransform area = Widgets.Area(row, text, Vector2.Zero, Vector2.Zero, buttonSize);
        return Widgets.TextButton(area, text, isAccent);
    }
}
