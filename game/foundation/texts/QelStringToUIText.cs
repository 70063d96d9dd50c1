namespace Tessaroon;

/// <summary>Fills the text beside it with a keyed text when the scene starts.</summary>
public sealed class QelStringToUIText : Component
{
    public string key = "";
    public bool changeFontForLanguage = true;
    /// <summary>0 counts as 1.</summary>
    public float cjkScale;

    public override void Start() { } // declared only
}
