namespace Tessaroon;

/// <summary>Shows several localised texts below each other, optionally each in its own size.</summary>
public sealed class scrTextChangerMultiline : QuorBase
{
    public string[] localizationTokens = [];
    /// <summary>One factor for each text, or none at all.</summary>
    public float[] scales = [];
    public Text textComponent = null!;

    public override void Start()
    {
        textComponent = Get<Text>()!;
        QelString.SetLocalizedFont(textComponent);
        textComponent.Content = string.Join('\n', localizationTokens.Select(FormatLine));
    }

    /// <summary>Returns the localised text for a key, as one line of the whole; empty if there is none.</summary>
    private string FormatLine(string token, int index)
    {
        string text = QelString.GetWithCheck(token, out bool exists);
        if (!exists || scales.Length != localizationTokens.Length) return exists ? text : "";
        return $"<size={MathF.Round(scales[index] * textComponent.Size)}>{text}</size>";
    }
}
