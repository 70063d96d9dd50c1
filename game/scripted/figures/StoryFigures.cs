namespace Tessaroon;

/// <summary>The figures that speak in cutscenes. They hold still, and their lines choose the frames.</summary>
public static class StoryFigures
{
    public const string Overseer = "overseer", Dedezod = "dedezod", Sef = "sef";

    /// <summary>Lets a thing of a plan show one of them.</summary>
    public static Vorivi_Sprite Speaker(SceneObject thing, string figure)
    {
        Vorivi_Sprite speaker = figure == Overseer
            ? OverseerSpeaker.AddTo(thing)
            : Vorivi_Sprite.AddTo(thing, Content.LoadDrawing($"figures/{figure}")!.Frames);
        speaker.animate = false;
        return speaker;
    }
}
