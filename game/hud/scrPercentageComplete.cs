namespace Tessaroon;

/// <summary>Shows after a fail how much of the level was completed, or a message instead.</summary>
public sealed class scrPercentageComplete : Component
{
    public Text newBestText = null!;
    /// <summary>From 0 to 100.</summary>
    public float percent;
    public bool custommessage;
    public Text text = null!;

    public void UpdatePercent()
    {
        PrepareText();
        if (custommessage) return;
        scrController controller = scrController.instance;
        percent = controller.percentComplete * 100;
        text.Content = QelString.Get("status.complete", new Dictionary<string, object?> { ["pctComplete"] = (int)percent });
        bool isNewBest = controller.endLevelInfo.endLevelType == EndLevelType.NewBest;
        QelString.SetLocalizedFont(newBestText);
        newBestText.Content = QelString.Get("status.newbest");
        newBestText.Object.SetActive(isNewBest);
        text.RectTransform.Pivot = new Vector2(0.5f, isNewBest ? 0.275f : 0.5f);
    }

    /// <summary>Shows a message instead of the percentage. Later updates don't replace it.</summary>
    public void ShowMessage(string msg)
    {
        PrepareText();
        text.Content = msg;
        custommessage = true;
    }

    private void PrepareText()
    {
        text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
    }
}
