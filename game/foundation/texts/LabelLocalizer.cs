namespace Tessaroon;

/// <summary>Keeps a label in the current language, also when it changes.</summary>
public sealed class LabelLocalizer : Component
{
    public string Token = "token";
    public LangSection Section = LangSection.Translations;
    public Text? LocalizableLabel;

    public override void Start() { } // declared only
}
