namespace Tessaroon;

/// <summary>Checks whether a text of the HUD covers part of the path, or a judgement word above it.</summary>
internal static class RoadBehindText
{
    /// <summary>
    /// How many tiles before and after the current one are checked. Others are usually out of view; those further ahead count
    /// once the planets come closer.
    /// </summary>
    private const int TilesBehind = 12, TilesAhead = 24;
    /// <summary>Judgement words pop up above tiles that are at most this far from the current one.</summary>
    private const int TilesWithWord = 2;
    /// <summary>
    /// In units of the world. TileReach is half a tile plus its movement while the text fades; WordY is from tile to word.
    /// </summary>
    private const float TileReach = 1.2f, WordReach = 0.7f, WordY = 2.1f;

    /// <param name="hasWords">False ignores judgement words, for example before the first press.</param>
    public static bool IsThere(Text text, scrController controller, bool hasWords = true)
    {
        if (string.IsNullOrEmpty(text.Content)) return false;
        RectTransform rect = text.RectTransform;
        Vector2 half = text.PreferredSize / 2;
        Camera camera = controller.camy.camobj;
        // Measure from the upper edge, because titles are aligned to the top.
        var middle = new Vector2((rect.Min.X + rect.Max.X) / 2, rect.Max.Y - half.Y);
        Vector2 centre = InWorld(middle), right = InWorld(middle + new Vector2(half.X, 0)) - centre,
            up = InWorld(middle + new Vector2(0, half.Y)) - centre;

        List<scrFloor> floors = scrLevelMaker.instance!.listFloors;
        int current = controller.currentSeqID, last = Math.Min(current + TilesAhead, floors.Count - 1);
        for (int i = Math.Max(0, current - TilesBehind); i <= last; i++)
        {
            scrFloor floor = floors[i];
            if (floor.opacity <= 0) continue;
            Vector2 place = floor.Transform.Position.xy() - centre;
            if (Covers(place, TileReach)) return true;
            if (hasWords && Math.Abs(i - current) <= TilesWithWord && Covers(place + new Vector2(0, WordY), WordReach)) return true;
        }
        return false;

        Vector2 InWorld(Vector2 point)
        {
            Vector3 pixel = rect.ToWorld(new Vector3(point, 0));
            return camera.ScreenToWorld(pixel.xy() * camera.PixelSize / new Vector2(Window.Width, Window.Height)).xy();
        }

        bool Covers(Vector2 way, float reach) => IsWithin(way, right, reach) && IsWithin(way, up, reach);
    }

    private static bool IsWithin(Vector2 way, Vector2 side, float reach)
    {
        float length = side.Length();
        return length > 0 && MathF.Abs(Vector2.Dot(way, side)) / length < length + reach;
    }
}
