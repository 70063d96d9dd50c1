using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>The values that a material and its clones have in common; never changed after creation.</summary>
internal sealed record SharedValues(MaterialLayout Layout, Vector4[] Values)
{
    public static SharedValues None { get; } = new(MaterialLayout.Empty, []);

    /// <summary>A copy with further values, which replace those of the same property.</summary>
    public SharedValues With(MaterialLayout layout, Vector4[] values)
    {
        MaterialLayout combined = Layout;
        foreach (int id in layout.Ids)
            if (combined.IndexOf(id) < 0) combined = combined.With(id);
        var result = new Vector4[combined.Count];
        Values.CopyTo(result, 0);
        for (int i = 0; i < layout.Count; i++) result[combined.IndexOf(layout.Ids[i])] = values[i];
        return new SharedValues(combined, result);
    }
}
