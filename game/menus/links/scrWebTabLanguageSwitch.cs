namespace Tessaroon;

/// <summary>In a browser the Tab key changes between English and Chinese.</summary>
public sealed class scrWebTabLanguageSwitch : Component
{
    public override void Update()
    {
        if (!QelInput.WentDown(KeyCode.Tab)) return;
        QelString.ChangeLanguage(
            QelString.language == SystemLanguage.English ? SystemLanguage.ChineseSimplified : SystemLanguage.English);
        QelConstants.data.forceLanguage = true;
        QuorBase.controller.Restart(fromBeginning: false);
    }
}
