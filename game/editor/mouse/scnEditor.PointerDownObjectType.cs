namespace Tessaroon;

public sealed partial class scnEditor
{
    /// <summary>What a mouse press has grabbed.</summary>
    public enum PointerDownObjectType { Decoration, Floor, Gizmo, None }
}
