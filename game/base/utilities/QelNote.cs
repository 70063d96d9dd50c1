namespace Tessaroon;

/// <summary>A remark for whoever looks at a scene's objects; the game never reads it.</summary>
public sealed class QelNote : Component
{
    public string text = "This is an editable note.";
}
