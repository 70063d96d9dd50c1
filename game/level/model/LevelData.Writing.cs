namespace Tessaroon;

public sealed partial class LevelData
{
    /// <summary>The level as file text of the present version.</summary>
    public string Encode() => ""; // declared only
}
