namespace Tessaroon;

/// <summary>Values of properties that may be random. Currently they are returned as given.</summary>
public static class RandomValues
{
    extension(QelUtils)
    {
        public static float GetRandomFloat(LevelEvent levelEvent, string key) => levelEvent.GetFloat(key);
        public static int GetRandomInt(LevelEvent levelEvent, string key) => levelEvent.GetInt(key);
        public static Vector2 GetRandomVector2(LevelEvent levelEvent, string key) => (Vector2)levelEvent[key]!;
    }
}
