namespace Tessaroon;

public sealed partial class LevelEvent
{
    public enum DecodeResult
    {
        Success,
        NoTypeFound,
    }

    /// <summary>Reads an event object of a level file.</summary>
    public LevelEvent(Dictionary<string, object?> dict)
    {
        data = new PropertyMap<object?>();
        disabled = new PropertyMap<bool>();
        info = null!;
        Decode(dict);
    }

    /// <param name="explicitEventType">The type when the object does not name it: a settings block.</param>
    public DecodeResult Decode(Dictionary<string, object?> dict, string? explicitEventType = null, bool isGlobal = false) =>
        DecodeResult.NoTypeFound; // declared only

    /// <summary>Rewrites members of older files, in place, before their values are read.</summary>
    public void FixDefaultValues(Dictionary<string, object?> dict) { } // declared only
}
