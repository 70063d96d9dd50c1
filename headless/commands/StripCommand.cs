using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// One picture of a level's moments, to be held beside its storyboard: the level plays itself, once, and is seen at some beats.
/// </summary>
internal sealed class StripCommand : ICommand
{
    private const int Columns = 3, MomentHeight = 240, CaptionHeight = 24, Gap = 1;

    private readonly List<(double Beat, Texture Picture)> moments = [];
    private int momentWidth;

    public string Name => "strip";
    public string Usage => "LEVEL [WIDTHxHEIGHT] [--calm] [--low] BEAT... [-o FILE.png]";

    public int Run(string[] arguments)
    {
        string path = "strip.png";
        if (arguments is [.., "-o", var file]) (path, arguments) = (file, arguments[..^2]);
        (int width, int height) = Arguments.TakeSize(ref arguments);
        momentWidth = MomentHeight * width / height;
        bool isCalm = arguments.Contains("--calm"), isLow = arguments.Contains("--low");
        arguments = [.. arguments.Except(["--calm", "--low"])];
        if (arguments.Length < 2) throw new UsageException("A level and its beats are needed");
        double[] beats = [.. arguments.Skip(1).Select(static beat => Arguments.Number(beat, "BEAT")).Order()];
        return LevelStage.Play(arguments[0], hasPictures: true, (run, host) =>
        {
            Window.SetSize(width, height);
            if (isCalm) Persistence.visualEffects = VisualEffects.Minimum;
            if (isLow) Persistence.visualQuality = VisualQuality.Low;
            host.Draws = false;
            run.Load(arguments[0], fromTile: 0, auto: true);
            run.Start();
            foreach (double beat in beats) Take(beat, run, host);
            Save(path, host);
        });
    }

    private void Take(double beat, LevelRun run, HeadlessHost host)
    {
        run.PlayTo(beat);
        moments.Add((beat, new Texture(Window.Width, Window.Height, Drawing.ReadPixels()!) { HasMipmaps = true }));
    }

    private void Save(string path, HeadlessHost host)
    {
        int rows = (moments.Count + Columns - 1) / Columns;
        Scenes.Register("Strip", Build);
        Window.SetSize(Math.Min(Columns, moments.Count) * (momentWidth + Gap), rows * (MomentHeight + CaptionHeight));
        Scenes.Load("Strip");
        host.Draws = true;
        for (int i = 0; i < 3; i++) host.RunFrame();
        host.SavePicture(path);
        Console.WriteLine(path);
    }

    private void Build()
    {
        new SceneObject("Camera").Add<Camera>().ClearColor = Palette.Ink;
        RectTransform root = SceneObject.Rect("Moments").RectTransform;
        root.Add<Canvas>().ReferenceSize = new Vector2(Window.Width, Window.Height);
        for (int i = 0; i < moments.Count; i++)
        {
            var place = new Vector2(i % Columns * (momentWidth + Gap), -(i / Columns) * (MomentHeight + CaptionHeight));
            var picture = SceneObject.Rect("Picture", root).Add<RawImage>();
            picture.Texture = moments[i].Picture;
            picture.RectTransform.Pin(new Vector2(0, 1), place, new Vector2(momentWidth, MomentHeight));
            var caption = SceneObject.Rect("Beat", root).Add<Text>();
            (caption.Content, caption.Size, caption.Font) = ($"Beat {moments[i].Beat}", 16, Font.Bold);
            caption.Align = TextAlign.Left;
            caption.RectTransform.Pin(new Vector2(0, 1), place - new Vector2(-4, MomentHeight), new Vector2(200, CaptionHeight));
        }
    }
}
