namespace Tessaroon;

/// <summary>Base class of screens that look different in the story.</summary>
public abstract class MobileMenuVariantScreen : MobileMenuScreen
{
    public bool zephrane;

    public override void Decode(Dictionary<string, object?> entry)
    {
        base.Decode(entry);
        zephrane = entry.GetOptional("zephrane", false);
    }
}
