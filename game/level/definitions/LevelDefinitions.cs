namespace Tessaroon;

/// <summary>Reads the definitions of all events and settings into <see cref="GCS"/>; start-up and tools call it once.</summary>
public static class LevelDefinitions
{
    public static void Load() { } // declared only
}
