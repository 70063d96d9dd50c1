/*
 * Plays the ending once the countdown on the last board runs out. PlayEnding freezes the player,
 * measures how far each tile is from the planet and schedules Win. While doingEnding is set,
 * EndingUpdate recolours the tiles in each frame, also after the win.
 */
namespace Tessaroon;

/// <summary>The last board has no mines: from the planet outwards it becomes a picture.</summary>
public sealed partial class scnMinesweeper
{
    private const float SpreadTilesPerSecond = 8, GrownScale = 1.055f, SecondsToWin = 3.5f;
    private static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    private float[] endingDistances = [];
    private float endingTimer;
    private bool doingEnding;

    private void PlayEnding()
    {
        doingEnding = true;
        controller.responsive = false;
        (int x, int y) = field.Pos(selectedFloor);
        // Measured once, which is enough because the planets no longer take input.
        endingDistances = [.. Enumerable.Range(0, floors.Length).Select(index =>
            new Vector2(index % Stage.width - x, index / Stage.width - y).Length())];
        Tweens.Call(SecondsToWin, Win).OnRealTime().WithTarget(this);
    }

    private void EndingUpdate()
    {
        endingTimer += Time.Delta;
        Color red = ShownColor(isRed: true, out bool isRedRainbow), blue = ShownColor(isRed: false, out bool isBlueRainbow);
        for (int i = 0; i < floors.Length; i++)
        {
            (int x, int y) = field.Pos(i);
            Color target = BoardPictures.At(x, y) switch
            {
                'R' => Lighter(isRedRainbow ? RainbowAt(x) : red),
                'B' => Lighter(isBlueRainbow ? RainbowAt(x) : blue),
                _ => Color.White,
            };
            // A wave: a tile 4 away starts to change after 0.5 seconds and is done after 0.625.
            float share = Math.Clamp(SpreadTilesPerSecond * endingTimer - endingDistances[i], 0, 1);
            floors[i].SetTileColor(Color.Mix(Color.Hex(colorIdle), target, share));
            float scale = 1 + (GrownScale - 1) * share;
            floors[i].Transform.LocalScale = new Vector3(scale, scale, 1);
        }
    }

    /// <summary>Letters of a very light planet could not be read on white.</summary>
    private static Color ShownColor(bool isRed, out bool isRainbow)
    {
        Color saved = Persistence.GetPlayerColor(isRed), color = PlanetRenderer.ShownColor(saved);
        // Compared with the saved colour, so a rainbow planet keeps its rainbow even if grey is
        // returned.
        isRainbow = saved == PlanetRenderer.rainbowColor;
        return (color.R + color.G + color.B) / 3 >= 0.75f ? grey : color;
    }

    private static Color Lighter(Color color) => Color.Mix(color, Color.White, 0.25f);

    /// <summary>
    /// Hue runs from 0 at column 5 to 1 at column 36, where % 1 wraps it back to 0.
    /// </summary>
    private static Color RainbowAt(int column) =>
        Color.FromHsv(Math.Clamp((column - 5f) / (Stage.width - 10), 0, 1) % 1, 1, 1);
}
