/*
 * Builds the review question as a canvas page with a popup of two texts and two buttons, then
 * attaches the prompt component, already filled with its references, to that page.
 */
namespace Tessaroon;

/// <summary>The window over the phone menu that asks for a review.</summary>
internal static class ReviewPromptTemplate
{
    public static MobileMenuReviewPrompt Make(MobileMenuController menu)
    {
        RectTransform page = SceneObject.MakeRect("Review").RectTransform;
        // Everything is larger than on a desktop.
        page.Object.Add(new Canvas { ReferenceSize = new Vector2(890, 500) });
        Popup popup = Popup.MakeColumn(page, "Question", 500);
        popup.AddText(QelString.Get("mobileMenu.reviewTitle"), 24, Font.Bold, Color.White);
        popup.AddText(QelString.Get("mobileMenu.review"), 16, Font.Regular, Palette.Dim);
        // The buttons come back as an array that is read by position below, so swapping these two
        // keys would swap submit and cancel.
        Button[] answers = popup.AddButtons("mobileMenu.reviewYes", "mobileMenu.reviewLater");
        var prompt = new MobileMenuReviewPrompt
        {
            menuController = menu, popup = popup, buttonSubmit = answers[0], buttonCancel = answers[1],
        };
        page.Object.Add(prompt);
        return prompt;
    }
}
