using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// All drawings of figures for judging their look: `./probe shot Figures 1=figures.png` shows them as the plan "figures"
/// sets them up, `FigureFrames` each of their frames.
/// </summary>
internal static class FigureSheets
{
    private const int Columns = 16;
    private const float Cell = 1.6f;

    public static void Register()
    {
        Scenes.Register("Figures", static () =>
        {
            SetStage();
            ScenePlan.Load("figures");
        });
        Scenes.Register("FigureFrames", DrawFrames);
    }

    private static void DrawFrames()
    {
        SetStage();
        int count = 0;
        foreach (string name in Content.NamesIn("figures"))
        {
            if (Content.LoadDrawing($"figures/{name}") is not { } sheet) continue;
            foreach (Sprite frame in sheet.Frames)
            {
                SpriteRenderer shown = new SceneObject(name).Add<SpriteRenderer>();
                shown.Sprite = frame;
                float x = (count % Columns - Columns / 2f + 0.5f) * Cell, y = 5.6f - count / Columns * 1.75f;
                shown.Transform.Position = new Vector3(x, y, 0);
                shown.Transform.LocalScale = new Vector3(0.75f);
                count++;
            }
        }
    }

    private static void SetStage()
    {
        var camera = new SceneObject("Sheet Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.ClearColor = Color.Hex("12142A");
        camera.Size = 7.2f;
    }
}
