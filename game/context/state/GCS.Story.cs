namespace Tessaroon;

// What the story worlds remember during a run: each cutscene plays once.
public static partial class GCS
{
    public static bool seenCutscene2_1a;
    public static bool seenCutscene2_1b;
    public static bool seenCutscene3_1;
    public static bool seenCutscene4_2;
    public static bool seenCutscene4_4;
    public static bool seenCutscene4_6;
    public static bool seenCutscene4_12;
    public static bool seenCutsceneP_1;
    public static bool seenCutscene5_1;
    public static bool seenCutscene5_3;
    public static bool seenCutscene5_4;
    public static bool seenCutscene5_x;
    public static bool seenCutscene4b_1;
    public static bool enableCutsceneT5;

    public static bool banished;
    public static bool puzzle;
    /// <summary>Grades and first tiles of a story level's sections, for the medals of the pause menu.</summary>
    public static List<int>? pauseMedalStatsCurrent;
    public static List<int>? pauseMedalFloors;
    public static bool staticPlanetColors;
    public static bool transMode;
}
