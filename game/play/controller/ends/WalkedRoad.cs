namespace Tessaroon;

/// <summary>
/// A won level looks back: over four beats the camera draws away to show the road that was walked, and a light runs along it
/// from its end towards its start, bringing back the tiles that had gone.
/// </summary>
public sealed class WalkedRoad : QuorBase
{
    private const int Beats = 4;
    /// <summary>
    /// Half the height of the widest view. Of a longer road the last part is shown, or tiles would become dots.
    /// </summary>
    private const float FarthestSize = 30;
    /// <summary>Results leave so little room that smaller tiles are better than a stump of a road.</summary>
    private const float FarthestSizeOverResults = 44;
    /// <summary>
    /// The road lies between the texts. Where these end, from the view's middle, in shares of half its height: title and
    /// congratulations above, the way on and the results below.
    /// </summary>
    private const float BelowTitle = 0.8f, BelowCongratulations = 0.3f, AboveWayOn = -0.66f, AboveResults = -0.26f;
    private static readonly Vector2 margin = new(4, 1);
    private const float SettleSeconds = 0.7f;
    /// <summary>The road as the light comes, and what stays of it.</summary>
    private static readonly Color flash = Color.White, gleam = Color.Hex("FFE3A0");

    private readonly List<scrFloor> tiles = [];
    private float secondsForAll, timer;
    private int litCount;

    public void Show(scrFloor last, float secondsPerBeat)
    {
        secondsForAll = Beats * secondsPerBeat;
        timer = litCount = 0;
        float upper = IsSaid(controller.txtCongrats) ? BelowCongratulations : BelowTitle;
        // A level that cannot be left yet will show medals there.
        bool hasResults = !controller.canExitLevel || IsSaid(controller.txtResults);
        float lower = hasResults ? AboveResults : AboveWayOn;
        (Vector2 middle, float size) =
            Collect(last, (upper - lower) / 2, hasResults ? FarthestSizeOverResults : FarthestSize);
        controller.ShowPlace(middle - new Vector2(0, (upper + lower) / 2 * size), size, secondsForAll);
        Enabled = true;
    }

    public override void Update()
    {
        if (controller.currentState != States.Won || litCount == tiles.Count && timer > secondsForAll + SettleSeconds)
        {
            Enabled = false;
            return;
        }
        timer += Time.Delta;
        int due = Math.Min(tiles.Count, (int)(tiles.Count * timer / secondsForAll) + 1);
        for (; litCount < due; litCount++) BringBack(tiles[litCount]);
        for (int i = 0; i < litCount; i++)
        {
            float since = timer - secondsForAll * i / tiles.Count;
            tiles[i].floorRenderer.color = Color.Mix(flash, gleam, Numbers.Clamp01(since / SettleSeconds));
        }
    }

    private static bool IsSaid(Text? text) => text is { Object.IsActive: true, Content.Length: > 0 };

    /// <summary>
    /// The tiles from the last one back, as far as they fit; their middle and half the height of the view they need.
    /// </summary>
    /// <param name="last">Where the planets are.</param>
    /// <param name="heightShare">What the road may take of the view's height.</param>
    /// <param name="farthestSize">Half the height of the widest view.</param>
    private (Vector2 Middle, float Size) Collect(scrFloor last, float heightShare, float farthestSize)
    {
        tiles.Clear();
        Vector2 view = controller.camy.camobj.HalfView, min = last.startPos.xy(), max = min;
        float size = 0;
        for (scrFloor? tile = last; tile.Exists(); tile = tile.prevfloor)
        {
            Vector2 lower = Vector2.Min(min, tile.startPos.xy()), upper = Vector2.Max(max, tile.startPos.xy());
            Vector2 reach = (upper - lower) / 2 + margin;
            float needed = MathF.Max(reach.Y / heightShare, reach.X / view.X * view.Y);
            if (needed > farthestSize) break;
            (min, max, size) = (lower, upper, needed);
            tiles.Add(tile);
            StayHere(tile);
        }
        return ((min + max) / 2, MathF.Max(size, scrCamera.DefaultCameraOrthoSize));
    }

    /// <summary>What would still take it away does not any more.</summary>
    private static void StayHere(scrFloor tile)
    {
        if (tile.Get<ffxFloorDisappearPlus>() is { } leaving) leaving.triggered = true;
    }

    private static void BringBack(scrFloor tile)
    {
        const float seconds = 0.3f;
        tile.HideMark();
        if (tile.Get<ffxFloorDisappearPlus>() == null) return;
        TileAnimations.Move(tile, tile.startPos, seconds, Ease.OutSine);
        TileAnimations.Scale(tile, Vector3.One, seconds, Ease.OutSine);
        tile.moveTweens.Replace(TweenType.Rotation, tile.TweenRotation(0, seconds, Ease.OutSine));
        tile.moveTweens.Replace(TweenType.Opacity, tile.TweenOpacity(1, seconds, Ease.Linear));
    }
}
