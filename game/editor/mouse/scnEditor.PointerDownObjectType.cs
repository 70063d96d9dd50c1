namespace Tessaroon;

public sealed partial class scnEditor
{
    /// <summary>What a press of the mouse took hold of.</summary>
    public enum PointerDownObjectType { Decoration, Floor, Gizmo, None }
}
