/*
 * Holds one message and its opacity in static fields, so that a message can be logged without a
 * reference to the component, whose update fades and draws it. A new message replaces the last at
 * full opacity.
 */
namespace Tessaroon;

/// <summary>A line of text that appears in debug mode, for example to confirm a shortcut, and fades.</summary>
public sealed class scrDebugHUDMessage : Component
{
    /// <summary>
    /// From an opacity of 1, steps of 0.02 take 50 frames at 60 fps, about 0.8 seconds.
    /// </summary>
    private const float FadePerFrameAt60Fps = 0.02f;

    private static float alpha = 1;
    private static string logtext = "";
    private Text txt = null!;

    public static void Log(string text)
    {
        logtext = text;
        alpha = 1;
    }

    public static void LogBool(bool value, string name) => Log(name + (value ? " on" : " off"));

    public override void Start() => txt = Get<Text>()!;

    public override void Update()
    {
        alpha = MathF.Max(0, alpha - Numbers.StepFrom60Fps(FadePerFrameAt60Fps, Time.RealDelta));
        txt.Enabled = QelC.debug && alpha > 0;
        if (!txt.Enabled) return;
        txt.Content = logtext;
        txt.Color = (scrVfx.instance.OrNull()?.currentColourScheme?.colourText ?? Color.White).WithAlpha(alpha);
    }
}
