namespace Tessaroon;

/// <summary>Checks whether a text of the HUD covers part of the path, or a judgement word above it.</summary>
internal static class TextOverlap
{
    /// <summary>
    /// How many tiles before and after the current one are checked. Others are usually out of view; those further ahead count
    /// once the planets come closer.
    /// </summary>
    private const int TilesBehind = 12, TilesAhead = 24;
    /// <summary>Judgement words pop up above tiles that are at most this far from the current one.</summary>
    private const int HitTextRangeTiles = 2;
    /// <summary>
    /// In units of the world. TileRadius is half a tile plus its movement while the text fades; HitTextOffsetY is from tile to
    /// word.
    /// </summary>
    private const float TileRadius = 1.2f, HitTextRadius = 0.7f, HitTextOffsetY = 2.1f;

    /// <param name="includesHitTexts">False ignores judgement words, for example before the first press.</param>
    public static bool CoversPath(Text text, scrController controller, bool includesHitTexts = true)
    {
        if (string.IsNullOrEmpty(text.Content)) return false;
        RectTransform rect = text.RectTransform;
        Vector2 halfSize = text.PreferredSize / 2;
        Camera camera = controller.camy.camobj;
        // Measure from the upper edge, because titles are aligned to the top.
        var localCentre = new Vector2((rect.Min.X + rect.Max.X) / 2, rect.Max.Y - halfSize.Y);
        Vector2 centre = InWorld(localCentre), right = InWorld(localCentre + new Vector2(halfSize.X, 0)) - centre,
            up = InWorld(localCentre + new Vector2(0, halfSize.Y)) - centre;

        List<scrFloor> floors = scrLevelMaker.instance!.listFloors;
        int current = controller.currentSeqID, last = Math.Min(current + TilesAhead, floors.Count - 1);
        for (int i = Math.Max(0, current - TilesBehind); i <= last; i++)
        {
            scrFloor floor = floors[i];
            if (floor.opacity <= 0) continue;
            Vector2 tileOffset = floor.Transform.Position.xy() - centre;
            if (Covers(tileOffset, TileRadius)) return true;
            if (includesHitTexts && Math.Abs(i - current) <= HitTextRangeTiles && Covers(tileOffset + new Vector2(0, HitTextOffsetY), HitTextRadius))
                return true;
        }
        return false;

        Vector2 InWorld(Vector2 point)
        {
            Vector3 pixel = rect.ToWorld(new Vector3(point, 0));
            return camera.ScreenToWorld(pixel.xy() * camera.SizeInPixels / new Vector2(Window.Width, Window.Height)).xy();
        }

        bool Covers(Vector2 offset, float radius) => IsWithinAlongAxis(offset, right, radius) && IsWithinAlongAxis(offset, up, radius);
    }

    private static bool IsWithinAlongAxis(Vector2 offset, Vector2 halfAxis, float radius)
    {
        float length = halfAxis.Length();
        return length > 0 && MathF.Abs(Vector2.Dot(offset, halfAxis)) / length < length + radius;
    }
}
