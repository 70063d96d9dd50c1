using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>
/// What 10-X shows. First the ice only cracks. Then its plates turn with the held tones, and in the choruses they drift off. What was cut into
/// them is still there when they have gone: the open water carries the sky, and its stars stand where the lines were.
/// </summary>
public static class IceGoingOut
{
    /// <summary>Pictures are as large as the first view makes them, and these must fit each other.</summary>
    public const double FirstZoom = 106;
    private const double UnitsPerPicture = 10.24;

    // Lines of the song.
    private const int FirstChorus = 3, Quiet = 4, LastChorus = 6, Open = 7;
    private const int Rings = 4;

    private static readonly string[] tones = ["3c5a7c", "40607f", "395676"];
    private static IceSheet.Plate[] Plates => IceSheet.Plates;
    /// <summary>Those at the edges leave first, half of them in the first chorus.</summary>
    private static readonly int[] leaving =
        [.. Enumerable.Range(0, Plates.Length).OrderByDescending(static i => Math.Abs(Plates[i].Place.X) + Math.Abs(Plates[i].Place.Y))];

    public static void Show(Stage stage)
    {
        stage.Hang("moon", "disc", 13.4, 6.4, 34, "fff0d0", 40, depth: 109);
        for (int i = 0; i < Rings; i++) stage.Hang($"ring{i}", "ring", -13 + 9 * i, i % 2 == 0 ? 6 : -6, 5, "c8d8ff", 0, depth: 107);
        for (int i = 0; i < Plates.Length; i++)
            stage.Hang($"plate{i}", Plates[i].Picture.Name, Plates[i].Place.X, Plates[i].Place.Y, Exactly(Plates[i].Size), tones[i % tones.Length], 100,
                depth: 104);
        foreach ((int count, (Stage.Step held, Stage.Step released)) in stage.Holds.Index())
        {
            if (held.Line < FirstChorus) Crack(stage, held, count);
            else stage.Ripple(released.Tile, $"ring{count % Rings}", 0, 50, 45, height: 1);
            if (held.Line is Quiet or Quiet + 1) Rock(stage, held, count);
        }
        DriftOff(stage);
        ShowStars(stage);
    }

    /// <summary>One plate comes loose, and the water shows around it.</summary>
    private static void Crack(Stage stage, Stage.Step held, int count)
    {
        int plate = 5 * count % Plates.Length;
        Vector2 apart = Plates[plate].Outwards * (0.16f + 0.14f * held.Line);
        stage.Move(held.Tile, $"plate{plate}", held.Lasts, apart.X, apart.Y);
        stage.Turn(held.Tile, $"plate{plate}", held.Lasts, (count % 2 == 0 ? 1 : -1) * (0.6 + held.Line), "InOutSine");
    }

    /// <summary>All that are left turn to and fro.</summary>
    private static void Rock(Stage stage, Stage.Step held, int count)
    {
        foreach (int plate in leaving[(Plates.Length / 2)..])
            stage.Turn(held.Tile, $"plate{plate}", held.Lasts, (plate % 2 == 0 ? 5 : -5) * (count % 2 == 0 ? 1 : -0.4), "InOutSine");
    }

    private static void DriftOff(Stage stage)
    {
        const double beats = 12, way = 26, turnDeg = 70;
        int half = Plates.Length / 2;
        foreach ((int line, int[] plates) in new[] { (FirstChorus, leaving[..half]), (LastChorus, leaving[half..]) })
            foreach ((int plate, Stage.Step step) in plates.Zip(stage.Steps.Where(step => step.Line == line && step.IsOn(2))))
            {
                Vector2 there = Plates[plate].Outwards * (float)way;
                stage.Move(step.Tile, $"plate{plate}", beats * step.Pace, there.X, there.Y, "InQuad");
                stage.Turn(step.Tile, $"plate{plate}", beats * step.Pace, plate % 2 == 0 ? turnDeg : -turnDeg, "InQuad");
            }
    }

    /// <summary>Each step lights the stars of a petal, and under the last held tone the whole flower turns.</summary>
    private static void ShowStars(Stage stage)
    {
        Stage.Step[] last = [.. stage.Steps.Where(static step => step.Line == Open)];
        for (int i = 0; i < IceSheet.Petals; i++)
        {
            stage.Hang($"line{i}", IceSheet.Petal.Name, 0, 0, Exactly(IceSheet.ScreenHeight), "fff0d0", 0, depth: 108);
            stage.Hang($"star{i}", IceSheet.Stars.Name, 0, 0, Exactly(IceSheet.ScreenHeight), "fff0d0", 0, depth: 108);
            stage.Fade(stage.TileOf(LastChorus), $"star{i}", 14, 25);
            stage.Fade(last[2 * i].Tile, $"line{i}", 4, 45);
        }
        foreach ((int count, Stage.Step step) in last.Index())
        {
            stage.Fade(step.Tile, $"star{count % IceSheet.Petals}", 0, 100);
            stage.Fade(step.Tile, $"star{count % IceSheet.Petals}", 2, 60, afterBeats: 0.1);
        }
        TurnFlower(stage, 0, 0, 0);
        TurnFlower(stage, last[^2].Tile, last[^2].Lasts, 120);
    }

    private static void TurnFlower(Stage stage, int tile, double beats, double byDeg)
    {
        for (int i = 0; i < IceSheet.Petals; i++)
            foreach (string part in new[] { "line", "star" }) stage.Turn(tile, part + i, beats, 360.0 / IceSheet.Petals * i + byDeg, "InOutSine");
    }

    private static double Exactly(double units) => units * FirstZoom / UnitsPerPicture;
}
