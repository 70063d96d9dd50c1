namespace Tessaroon;

public sealed partial class PropertyInfo
{
    public float Validate(float value) => value; // declared only
    public int Validate(int value) => value; // declared only
    public Vector2 Validate(Vector2 value, bool forceAllowEmpty = false) => value; // declared only
    public (float, float) Validate((float, float) pair) => pair; // declared only

    /// <summary>Whether the editor shows the property for this event under the open group.</summary>
    public bool CheckIfShown(LevelEvent? currentEvent, string? group = null) => true; // declared only

    /// <summary>Whether it is shown and takes input.</summary>
    public bool CheckIfEnabled(LevelEvent? currentEvent, string? group = null) => true; // declared only

    /// <summary>True when any of the pairs holds for the event.</summary>
    public bool ValueMatch(List<(string key, string value)> pairs, LevelEvent? currentEvent) => false; // declared only
}
