namespace Tessaroon;

/// <summary>A remark for whoever builds the scene; does nothing.</summary>
public sealed class Note : Component
{
    public string text = "This is an editable note.";
}
