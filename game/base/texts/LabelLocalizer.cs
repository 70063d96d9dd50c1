namespace Tessaroon;

/// <summary>Keeps a label in the current language, also when it changes.</summary>
public sealed class LabelLocalizer : Component
{
    public string Token = "token";
    public LangSection Section = LangSection.Translations;
    public Text? LocalizableLabel;

    public override void Start()
    {
        LocalizableLabel ??= Object.GetInChildren<Text>(includeInactive: true);
        Refresh();
        Localization.OnLanguageChanged += Refresh;
    }

    public override void OnDestroy() => Localization.OnLanguageChanged -= Refresh;

    private void Refresh()
    {
        if (LocalizableLabel.Exists()) LocalizableLabel.Content = Localization.GetLocalizedString(Token, Section);
    }
}
