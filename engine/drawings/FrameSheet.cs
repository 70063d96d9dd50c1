namespace Tessaroon.Engine;

/// <summary>The frames of one drawing, as sprites that share a texture. Their pivot is the drawing's origin.</summary>
public sealed class FrameSheet
{
    private readonly Dictionary<string, Sprite> byName = [];

    internal FrameSheet(string name, Sprite fullDrawing, IReadOnlyList<string> names, IReadOnlyList<Sprite> frames)
    {
        Name = name;
        FullDrawing = fullDrawing;
        Names = names;
        Frames = frames;
        for (int i = 0; i < names.Count; i++) byName[names[i]] = frames[i];
    }

    public string Name { get; }
    /// <summary>The drawing itself, as an SVG viewer shows it, but not cropped to the view.</summary>
    public Sprite FullDrawing { get; }
    public IReadOnlyList<string> Names { get; }
    /// <summary>The frames in the order of the drawing's file.</summary>
    public IReadOnlyList<Sprite> Frames { get; }

    /// <summary>Null when the drawing has no such frame.</summary>
    public Sprite? Find(string frame) => byName.GetValueOrDefault(frame);

    /// <summary>The frames of one movement: "run" returns "run-0", "run-1" and so on.</summary>
    public List<Sprite> GetFrames(string movement)
    {
        var found = new List<Sprite>();
        for (int i = 0; i < Names.Count; i++)
            if (Names[i].StartsWith(movement + "-", StringComparison.Ordinal)) found.Add(Frames[i]);
        return found;
    }
}
