namespace Tessaroon;

/// <summary>The figures that speak in cutscenes. They hold still, and their lines choose the frames.</summary>
public static class StoryFigures
{
    public const string Overseer = "overseer", Dedezod = "dedezod", Sef = "sef";

    /// <summary>Lets a thing of a plan show one of them.</summary>
    public static Vorivi_Sprite Speaker(SceneObject thing, string figure)
    {
        FrameSheet drawing = Content.LoadDrawing($"figures/{figure}")!;
        // The Overseer's drawing begins with the parts that move one by one elsewhere.
        Vorivi_Sprite speaker = Vorivi_Sprite.AddTo(thing, figure == Overseer ? drawing.Row("state") : drawing.Frames);
        speaker.animate = false;
        return speaker;
    }
}
