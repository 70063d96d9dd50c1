namespace Tessaroon;

/// <summary>A screen that the story has too, with a look of its own.</summary>
public abstract class MobileMenuVariantScreen : MobileMenuScreen
{
    public bool zephrane;

    public override void Decode(Dictionary<string, object?> entry)
    {
        base.Decode(entry);
        zephrane = entry.Optional("zephrane", false);
    }
}
