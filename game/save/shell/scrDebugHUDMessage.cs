namespace Tessaroon;

/// <summary>A line on the screen that tells what a debug key did and fades.</summary>
public sealed class scrDebugHUDMessage : Component
{
    public static float alpha = 1; // declared only
    private static string logtext = "";

    public static void Log(string text)
    {
        logtext = text;
        alpha = 1;
    }

    public static void LogBool(bool value, string name) => Log(name + (value ? " on" : " off"));

    public override void Update() { } // declared only
}
