namespace Tessaroon;

/// <summary>A logo with a separate picture for Chinese.</summary>
public sealed class ChineseDLCLogo : Component
{
    public Vorivi_Sprite spr = null!;

    public override void Start() => spr.SetState(QelString.isChinese ? 1 : 0);
}
