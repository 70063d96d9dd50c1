namespace Tessaroon;

/// <summary>The figures that speak in cutscenes. Codes in their lines choose their frames.</summary>
public static class StoryFigures
{
    public const string Overseer = "overseer", Dedezod = "dedezod", Sef = "sef";

    /// <summary>Shows a figure at an object of a scene plan.</summary>
    public static Vorivi_Sprite AddSpeaker(SceneObject target, string figure)
    {
        Vorivi_Sprite speaker = figure == Overseer
            ? OverseerSpeaker.AddTo(target)
            : Vorivi_Sprite.AddTo(target, Content.LoadDrawing($"figures/{figure}")!.Frames);
        speaker.animate = false;
        return speaker;
    }
}
