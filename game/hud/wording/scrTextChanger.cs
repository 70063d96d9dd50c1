namespace Tessaroon;

/// <summary>
/// Localises its object's text. The key is <see cref="desktopText"/> or, if that is empty, the text itself. Phones and other
/// devices can have keys of their own.
/// </summary>
public sealed class scrTextChanger : QuorBase
{
    public string desktopText = "", mobileText = "", boothText = "", drumText = "", drumboothText = "";
    /// <summary>Whether to change the text only if the player's overall progress is between these stages.</summary>
    public bool customOverallStage;
    public int minStage, maxStage;
    /// <summary>Optional template for the text, which replaces "{s}" in it.</summary>
    public string format = "";
    /// <summary>Shows parts in double square brackets in red.</summary>
    public bool specialFormatting;
    public bool keepFont;
    public Text text = null!;

    public override void Start()
    {
        int stage = customOverallStage ? Persistence.GetOverallProgressStage() : 0;
        if (customOverallStage && (stage < minStage || stage > maxStage)) return;
        text = Get<Text>()!;
        if (Get<scrTextFader>() is { } fader) fader.oritext = text.Content;
        string key = ChooseKey(), localizedText = QelString.GetWithCheck(key, out bool exists);
        if (exists && !keepFont) QelString.SetLocalizedFont(text);
        text.Content = exists ? Format(localizedText) : key;
    }

    private string ChooseKey()
    {
        string key = text.Content;
        UseKeyIf(true, desktopText);
        UseKeyIf(GCS.d_booth, boothText);
        UseKeyIf(GCS.d_drumcontroller, drumText);
        UseKeyIf(isMobile, mobileText);
        UseKeyIf(GCS.d_booth && GCS.d_drumcontroller, drumboothText);
        return key == "levelSelect.subtitle" && IsAprilFools() && !GCS.FOOL_JOKER ? "levelSelect.aprilFools" : key;

        void UseKeyIf(bool condition, string newKey)
        {
            if (condition && newKey.Length > 0) key = newKey;
        }
    }

    private string Format(string localizedText)
    {
        if (specialFormatting) localizedText = localizedText.Replace("[[", "<color=red>").Replace("]]", "</color>");
        return format.Length > 0 ? format.Replace("{s}", localizedText) : localizedText;
    }
}
