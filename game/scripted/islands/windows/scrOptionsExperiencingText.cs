using System.Globalization;

namespace Tessaroon;

/// <summary>An endlessly scrolling text that shows how far the planets turned at the latest bend of the path.</summary>
public sealed class scrOptionsExperiencingText : QuorBase
{
    private const string Placeholder = "[angle]", SampleAngle = "90";

    public List<Text> experiencingTexts = [];
    /// <summary>In units of the interface a second.</summary>
    public float speed = -150;
    /// <summary>The gap between two texts.</summary>
    public float distance = 200;
    /// <summary>From the middle of one text to that of the next.</summary>
    public float fullDistance;
    public string baseString = "";
    public bool init, generatedWidth;
    /// <summary>How long the text has been scrolling, without pauses.</summary>
    private double seconds;

    public override void OnCreate()
    {
        if (controller.visualQuality != VisualQuality.Low && baseString == "") Init(0);
    }

    public void Init(float angle)
    {
        init = true;
        baseString = QelString.GetWithCheck("vorbyOptions.experiencing", out bool exists);
        if (!exists) baseString = "";
        SetAngleText(angle);
    }

    public void SetAngleText(float angle)
    {
        if (!init) Init(angle);
        string content = baseString.Replace(Placeholder, angle.ToString(CultureInfo.InvariantCulture));
        foreach (Text text in experiencingTexts) text.Content = content;
    }

    public override void Update()
    {
        if (!init || experiencingTexts.Count == 0 || !generatedWidth && !Measure()) return;
        seconds += Time.Delta;
        for (int i = 0; i < experiencingTexts.Count; i++)
            experiencingTexts[i].RectTransform.SetAnchorPosX((float)((fullDistance * i + seconds * speed) % (fullDistance * experiencingTexts.Count)));
    }

    /// <summary>Measures the text, then hides it until the level shows it.</summary>
    private bool Measure()
    {
        Text first = experiencingTexts[0];
        string content = first.Content;
        first.Content = baseString.Replace(Placeholder, SampleAngle);
        fullDistance = distance + first.PreferredSize.X;
        first.Content = content;
        generatedWidth = true;
        Object.SetActive(false);
        return false;
    }
}
