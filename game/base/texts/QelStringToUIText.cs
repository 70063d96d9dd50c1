namespace Tessaroon;

/// <summary>Fills the text beside it with a keyed text when the scene starts.</summary>
public sealed class QelStringToUIText : Component
{
    public string key = "";
    public bool changeFontForLanguage = true;
    /// <summary>0 counts as 1.</summary>
    public float cjkScale;

    public override void Start()
    {
        if (Get<Text>() is not { } text)
        {
            Log.Error($"\"{Name}\" has the key \"{key}\" but no text to show it");
            return;
        }
        if (key.Length > 0) text.Content = QelString.Get(key);
        if (!changeFontForLanguage) return;
        QelString.SetLocalizedFont(text);
        if (cjkScale != 0) text.Size = MathF.Round(text.Size * cjkScale);
    }
}
