namespace Tessaroon.Studio;

/// <summary>
/// The whale of 8-X, nearly two screens long. In the drawing, its tail is at 0 and its snout on the right at 300. It passes by
/// from tail to head, and moves away for the last choruses, until all of it is in view.
/// </summary>
internal sealed class DeepWhale
{
    private const int MiddleX = 150, RingCount = 3;
    /// <summary>The whale's size in percent, view units per step of the drawing, and height above the view's middle.</summary>
    private const double Size = 241, UnitsPerStep = 0.213, WhaleY = 2.5;
    private const string Skin = "0f3452", Lit = "236890", Teal = "7ff4ea", Gold = "ffd27a";

    private static readonly (int X, int Y)[] lights =
    [
        (30, 47), (52, 43), (74, 38), (96, 33), (60, 53), (84, 59), (118, 28), (140, 24), (108, 66), (134, 73), (162, 22), (184, 21),
        (160, 78), (186, 80), (206, 22), (228, 25), (212, 77), (236, 70), (250, 30), (272, 37),
    ];

    public static readonly PaperPicture[] Pictures =
    [
        new("whale", "M6 47.5Q60 38 108 24Q116 12 128 20Q170 8 216 12Q268 18 294 44Q284 54 252 58Q200 66 140 62Q80 57 6 52.5Z",
            "M40 50Q70 34 108 24Q170 8 216 12Q268 18 294 44Q292 64 262 76Q226 92 176 88Q90 82 40 54Z") { AspectRatio = 3 },
        new("grooves", "")
        {
            AspectRatio = 3, PenWidth = 0.9f, Lines = "M284 58Q250 68 190 70M278 64Q246 74 190 76M268 71Q240 80 194 82M254 79Q234 84 204 86",
        },
        new("fluke", "M92 44Q66 42 48 44Q30 16 4 6Q6 36 24 50Q6 64 4 94Q30 84 48 56Q66 58 92 56Z"),
        new("fin", "M18 4Q48 6 60 30Q78 68 94 98Q58 86 38 60Q18 34 6 14Z"),
        CommonPictures.Ring with { PenWidth = 1.6f },
    ];

    private readonly Stage stage;
    private readonly List<(string Tag, double X, double Y, double Width)> pieces = [];

    public DeepWhale(Stage stage)
    {
        this.stage = stage;
        Add("body", "whale", MiddleX, 50, Size, Skin, 100, 108);
        Add("grooves", "grooves", MiddleX, 50, Size, "061a2c", 80, 107);
        Add("fluke", "fluke", 2, 50, 0.42 * Size, Skin, 100, 108);
        Add("fin", "fin", 196, 92, 0.4 * Size, "0c2a44", 100, 106);
        Add("eye", "glow", 240, 47, 70, Gold, 0, 105);
        Add("eye", "dot", 240, 47, 20, Gold, 0, 104);
        Add("pupil", "dot", 241.5, 47, 11, "061a2c", 0, 103);
        for (int i = 0; i < lights.Length; i++)
        {
            Add($"light{i}", "glow", lights[i].X, lights[i].Y, 26, Teal, 0, 105);
            Add($"light{i}", "dot", lights[i].X, lights[i].Y, 3.4, "e8fffb", 0, 104);
        }
    }

    /// <summary>
    /// The whale moves on with each line of the song up to the last choruses, and more and more of its lights come on.
    /// </summary>
    public void Play()
    {
        (double X, int Lit)[] lines = [(34, 4), (24, 8), (15, 10), (2, 14), (-17, 14), (-20, 16)];
        stage.AddFloatingParticles("motes", "dot", "8fe8e070", 4);
        stage.Add("surface", "glow", 0, 15, 600, "8fd0ff", 0, 400, depth: 110);
        for (int i = 0; i < RingCount; i++) stage.Add($"ring{i}", "ring", 14.5, 4.8, 5, "b6fff0", 0, depth: 102);
        MoveTo(0, 0, 46, WhaleY);
        for (int line = 0; line < lines.Length; line++)
        {
            int tile = stage.FirstTileOf(line);
            stage.Move(tile, "whale", stage.LineBeats(line), lines[line].X, WhaleY, "Linear");
            for (int i = line == 0 ? 0 : lines[line - 1].Lit; i < lines[line].Lit; i++) stage.Fade(tile, $"light{i}", 3, 70, delayBeats: i % 4 * 1.5);
        }
        int quiet = stage.FirstTileOf(4);
        foreach (string tag in (string[])["eye", "pupil"]) stage.Fade(quiet, tag, 3, 100, delayBeats: 3);
        for (int call = 0; call < 5; call++) SpreadRing(quiet, 3 * call, call);
        foreach ((int i, (Stage.Step step, _, double after)) in stage.RegularBeats(3).Index())
        {
            stage.Turn(step.Tile, "fluke", 3, i % 2 == 0 ? 10 : -10, "InOutSine", after);
            stage.Turn(step.Tile, "fin", 3, i % 2 == 0 ? -8 : 6, "InOutSine", after);
        }
        SingAlong(stage.FirstTileOf(6));
        AddListeners();
    }

    /// <summary>Adds figures from the other levels of this world, who listen. The diving bell sways with the bars.</summary>
    private void AddListeners()
    {
        const double end = 147, barBeats = 3, bellSwayDeg = 4;
        stage.Add("8/main");
        foreach (Actor part in stage.All("bell").Prepend(stage["bell"])) part.Sway(0, end, barBeats, turn: bellSwayDeg);
    }

    /// <summary>
    /// For the last choruses, the whale moves away until all of it is in view, and one of its lights flashes with each note. At
    /// the end, only the lights remain of the whale.
    /// </summary>
    private void SingAlong(int chorusTile)
    {
        const double lowestKey = 69, keys = 18, scale = 0.5;
        MoveTo(chorusTile, 6, 0.8, 4.6, scale);
        stage.Fade(chorusTile, "surface", 12, 26);
        foreach (string tag in (string[])["body", "fluke", "fin"]) stage.Tint(chorusTile, tag, 6, Lit);
        BringCalf(stage.FirstTileOf(7));
        for (int i = 0; i < lights.Length; i++) stage.Fade(chorusTile, $"light{i}", 4, 60);
        int ring = 0;
        foreach (Stage.Step step in stage.Steps.Where(step => step.Tile > chorusTile))
        {
            int light = Math.Clamp((int)((step.Note.Key - lowestKey) * lights.Length / keys), 0, lights.Length - 1);
            stage.Fade(step.Tile, $"light{light}", 0, 100);
            stage.Fade(step.Tile, $"light{light}", 2, 60);
            if (step.IsOnEvery(step.BarBeats)) SpreadRing(step.Tile, 0, ring++);
        }
        int end = stage.Steps[^1].Tile;
        stage.Fade(end, "surface", 6, 45);
        foreach (string tag in (string[])["body", "grooves", "fluke", "fin", "eye", "pupil"]) stage.Fade(end, tag, 5, 0);
        for (int i = 0; i < lights.Length; i++) stage.Fade(end, $"light{i}", 2, 100);
    }

    /// <summary>The calf that has called throughout the song comes to swim below the whale.</summary>
    private void BringCalf(int tile)
    {
        const double size = 46, x = -6, y = -6.6, from = -36;
        stage.Add("calf", "fluke", x + from - 6, y, 0.42 * size, Lit, 100, depth: 106);
        stage.Add("calf", "whale", x + from, y, size, Lit, 100, depth: 106);
        stage.Add("calf", "glow", x + from + 3.8, y + 0.1, 20, Gold, 100, depth: 105);
        stage.Add("calf", "dot", x + from + 3.8, y + 0.1, 5, Gold, 100, depth: 104);
        stage.Add("calf", "dot", x + from + 3.9, y + 0.1, 3, "061a2c", 100, depth: 103);
        for (int i = 0; i < 4; i++) stage.Add("calf", "glow", x + from - 3.6 + 2 * i, y + 0.6 + 0.15 * i, 9, Teal, 90, depth: 105);
        stage.Move(tile, "calf", 9, -from, 0, "OutSine");
    }

    /// <summary>A ring spreads from a fixed point in the view, where the whale's mouth is in the last choruses.</summary>
    private void SpreadRing(int tile, double delayBeats, int index)
    {
        string tag = $"ring{index % RingCount}";
        stage.StretchTo(tile, tag, 0, 5, 5, delayBeats);
        stage.StretchTo(tile, tag, 4, 150, 150, delayBeats + 0.1);
        stage.Fade(tile, tag, 0, 30, delayBeats);
        stage.Fade(tile, tag, 4, 0, delayBeats + 0.1);
    }

    /// <summary>Moves the middle of the whale to a point, and scales the whale to a fraction of its size.</summary>
    private void MoveTo(int tile, double beats, double x, double y, double scale = 1)
    {
        foreach ((string pieceTag, double offsetX, double offsetY, double width) in pieces)
        {
            stage.Move(tile, pieceTag, beats, x + (scale - 1) * offsetX, y + (scale - 1) * offsetY);
            stage.StretchTo(tile, pieceTag, beats, scale * width, scale * width);
        }
    }

    private void Add(string tag, string picture, double x, double y, double width, string color, double opacity, int depth)
    {
        double offsetX = UnitsPerStep * (x - MiddleX), offsetY = UnitsPerStep * (50 - y);
        string pieceTag = $"whale{pieces.Count}";
        pieces.Add((pieceTag, offsetX, offsetY, width));
        stage.Add($"whale {tag} {pieceTag}", picture, offsetX, offsetY, width, color, opacity, depth: depth);
    }
}
