namespace Tessaroon;

/// <summary>A note for developers who inspect a scene's objects. The game never reads it.</summary>
public sealed class QelNote : Component
{
    public string text = "This is an editable note.";
}
