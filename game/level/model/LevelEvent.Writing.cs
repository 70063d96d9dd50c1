namespace Tessaroon;

public sealed partial class LevelEvent
{
    /// <summary>The members of this event as file text; a settings block has each on its own line.</summary>
    public string Encode(bool settings = false) => ""; // declared only

    public static string EscapeTextForJSON(string? text) => ""; // declared only
}
