namespace Tessaroon;

/// <summary>
/// Shows the path after a win. Over four beats, the camera zooms out, and a light runs from the end of the path towards its
/// start, bringing back tiles that had disappeared. Long paths are shown as a <see cref="CompletedPathStrip"/>.
/// </summary>
public sealed class CompletedPathAnimation : QuorBase
{
    private const int DurationBeats = 4;
    /// <summary>Half the height of the widest view. Longer paths would be unrecognisable, so only their end is shown.</summary>
    private const float MaxCameraSize = 110;
    /// <summary>
    /// Heights between which the path is shown: below the title or the congratulations, and above the prompt or the results. 0 is
    /// the middle of the view, 1 its upper edge. <see cref="MaxWidthFraction"/> limits the width of the path.
    /// </summary>
    private const float BelowTitleY = 0.8f, BelowCongratulationsY = 0.3f, AbovePromptY = -0.62f, AboveResultsY = -0.26f;
    private const float MaxWidthFraction = 0.93f;
    private static readonly Vector2 margin = new(4, 1);
    private const float ColorFadeSeconds = 0.7f;
    /// <summary>Colour of a tile when the light reaches it, and the colour that it keeps.</summary>
    private static readonly Color flashColor = Color.White, litColor = Color.Hex("FFE3A0");

    private readonly List<scrFloor> tiles = [];
    private float durationSeconds, timer;
    private int litCount;
    private CompletedPathStrip? strip;

    /// <summary>Whether the level moves the camera on its last tile, usually for an ending of its own.</summary>
    public static bool HasOwnEnding(scrFloor lastTile) => lastTile.plusEffects.Any(static effect => effect is ffxCameraPlus);

    public void Show(scrFloor lastTile, float secondsPerBeat)
    {
        durationSeconds = DurationBeats * secondsPerBeat;
        timer = litCount = 0;
        float topY = IsTextVisible(controller.txtCongrats) ? BelowCongratulationsY : BelowTitleY;
        // If the player can't leave the level yet, medals are still going to appear below the path.
        bool hasResults = !controller.canExitLevel || IsTextVisible(controller.txtResults);
        float bottomY = hasResults ? AboveResultsY : AbovePromptY;
        (Vector2 middle, float size) = CollectTiles(lastTile, (topY - bottomY) / 2);
        strip = CompletedPathStrip.CreateIfNeeded(tiles, size);
        if (strip != null) StopParticles();
        controller.MoveCameraToPosition(middle - new Vector2(0, (topY + bottomY) / 2 * size), size, durationSeconds);
        Enabled = true;
    }

    public override void Update()
    {
        if (controller.currentState != States.Won)
        {
            strip?.Remove();
            Enabled = false;
            return;
        }
        timer += Time.Delta;
        strip?.Unroll(timer / durationSeconds);
        int dueCount = Math.Min(tiles.Count, (int)(tiles.Count * timer / durationSeconds) + 1);
        for (; litCount < dueCount; litCount++)
        {
            tiles[litCount].HideGlow();
            if (strip == null) RestoreTile(tiles[litCount]);
            else FadeOut(tiles[litCount]);
        }
        for (int i = 0; i < litCount && strip == null; i++)
        {
            float secondsSinceLit = timer - durationSeconds * i / tiles.Count;
            tiles[i].floorRenderer.color = Color.Mix(flashColor, litColor, Numbers.Clamp01(secondsSinceLit / ColorFadeSeconds));
        }
    }

    /// <summary>Stops rain, snow and sparks. They only fill the usual view, and would look like a patch from far away.</summary>
    private static void StopParticles()
    {
        foreach (scrDecoration decoration in customLevel.decManager.allDecorations)
            if (decoration is scrParticleDecoration { particleSystem: var particles }) particles.StopEmitting();
    }

    private static bool IsTextVisible(Text? text) => text is { Object.IsActive: true, Content.Length: > 0 };

    /// <summary>
    /// Collects the tiles from the last one back, as many as fit in the widest view. Returns their middle and half the height of
    /// the view that they need.
    /// </summary>
    /// <param name="lastTile">The tile on which the planets are.</param>
    /// <param name="maxHeightFraction">Fraction of the view's height that the path may take up.</param>
    private (Vector2 Middle, float Size) CollectTiles(scrFloor lastTile, float maxHeightFraction)
    {
        tiles.Clear();
        Vector2 halfView = controller.camy.camobj.HalfView, min = lastTile.startPos.xy(), max = min;
        float size = 0;
        for (scrFloor? tile = lastTile; tile.Exists(); tile = tile.prevfloor)
        {
            Vector2 newMin = Vector2.Min(min, tile.startPos.xy()), newMax = Vector2.Max(max, tile.startPos.xy());
            Vector2 halfSize = (newMax - newMin) / 2 + margin;
            float requiredSize = MathF.Max(halfSize.Y / maxHeightFraction, halfSize.X / (MaxWidthFraction * halfView.X) * halfView.Y);
            if (requiredSize > MaxCameraSize) break;
            min = newMin;
            max = newMax;
            size = requiredSize;
            tiles.Add(tile);
            PreventDisappearing(tile);
        }
        return ((min + max) / 2, MathF.Max(size, scrCamera.DefaultCameraOrthoSize));
    }

    private static void PreventDisappearing(scrFloor tile)
    {
        if (tile.Get<ffxFloorDisappearPlus>() is { } effect) effect.triggered = true;
    }

    /// <summary>Fades out the tile, because its corners would be visible beside the strip.</summary>
    private static void FadeOut(scrFloor tile) =>
        tile.moveTweens.Replace(TweenType.Opacity, tile.TweenOpacity(0, 0.2f, Ease.Linear));

    private static void RestoreTile(scrFloor tile)
    {
        const float seconds = 0.3f;
        if (tile.Get<ffxFloorDisappearPlus>() == null) return;
        TileAnimations.Move(tile, tile.startPos, seconds, Ease.OutSine);
        TileAnimations.Scale(tile, Vector3.One, seconds, Ease.OutSine);
        tile.moveTweens.Replace(TweenType.Rotation, tile.TweenRotation(0, seconds, Ease.OutSine));
        tile.moveTweens.Replace(TweenType.Opacity, tile.TweenOpacity(1, seconds, Ease.Linear));
    }
}
