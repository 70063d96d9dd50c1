namespace Tessaroon;

public sealed partial class scnEditor
{
    /// <summary>A copied tile: its direction, its events, and the decorations that are placed relative to it.</summary>
    public readonly record struct FloorData(
        char stringDirection, float floatDirection, List<LevelEvent> levelEventData, List<LevelEvent> attachedDecorations);

    /// <summary>What the clipboard holds.</summary>
    public enum ClipboardContent { None, Floors, Decorations }
}
