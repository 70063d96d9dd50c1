namespace Tessaroon;

/// <summary>Keeps a text in the player's language, even if the language changes while the text exists.</summary>
public sealed class LabelLocalizer : Component
{
    public string Token = "token";
    public LangSection Section = Localization.DefaultSection;
    public Text? LocalizableLabel;

    public override void OnCreate()
    {
        LocalizableLabel ??= Get<Text>() ?? Object.GetInChildren<Text>(includeInactive: true);
        Refresh();
        Localization.OnLanguageChanged += Refresh;
    }

    public override void OnDestroy() => Localization.OnLanguageChanged -= Refresh;

    /// <summary>Leaves the text unchanged if the key has no text, not even in English.</summary>
    private void Refresh()
    {
        if (!LocalizableLabel.Exists() || !Localization.ExistsLocalizedString(Token, Section)) return;
        LocalizableLabel.Content = Localization.GetLocalizedString(Token, Section);
        QelString.SetLocalizedFont(LocalizableLabel);
    }
}
