namespace Tessaroon;

/// <summary>What the level editor asks of all decorations at once.</summary>
public sealed partial class scrDecorationManager
{
    /// <summary>Shown in the editor for a picture that is missing or not chosen yet; play shows nothing there.</summary>
    public readonly Sprite defaultSprite = new(new Texture(EmptySize, EmptySize, PaintEmpty, "No picture"));

    private const int EmptySize = 100;

    /// <summary>The event of the decoration that the editor's pointer is on.</summary>
    public LevelEvent? hoveredDecoration;

    public void ShowSelectionBorders(LevelEvent source, bool show)
    {
        if (GetDecoration(source) is not { } decoration) return;
        decoration.ShowSelectionBorders(show, whiteColor: true);
        decoration.ShowHitboxBorders(show);
    }

    /// <param name="isSelected">Keeps its white line when the pointer leaves.</param>
    public void ShowHoverBorders(LevelEvent source, bool show, bool isSelected)
    {
        if (GetDecoration(source) is not { } decoration) return;
        decoration.ShowSelectionBorders(show || isSelected, whiteColor: !show);
        hoveredDecoration = show ? source : null;
    }

    public void ClearDecorationBorders()
    {
        foreach (scrDecoration decoration in allDecorations)
        {
            decoration.ShowSelectionBorders(false, false);
            decoration.ShowHitboxBorders(false);
        }
    }

    public void ToggleClickableBoxColliderForLevelEditor(bool value)
    {
        foreach (scrDecoration decoration in allDecorations) decoration.SetCollider(value);
    }

    public void ShowEmptyDecorations(bool show)
    {
        foreach (scrDecoration decoration in allDecorations)
            if (decoration is scrVisualDecoration { isEmpty: true } picture)
                picture.spriteRenderer.Sprite = show ? defaultSprite : null;
    }

    /// <summary>A frame with a cross.</summary>
    private static byte[] PaintEmpty()
    {
        const int line = 3;
        var pixels = new byte[EmptySize * EmptySize * 4];
        for (int i = 0; i < EmptySize * EmptySize; i++)
        {
            int x = i % EmptySize, y = i / EmptySize, fromEdge = Math.Min(Math.Min(x, y), EmptySize - 1 - Math.Max(x, y));
            bool isDrawn = fromEdge < line || Math.Abs(x - y) < line || Math.Abs(EmptySize - 1 - x - y) < line;
            pixels.AsSpan(4 * i, 3).Fill(255);
            pixels[4 * i + 3] = (byte)(isDrawn ? 170 : 30);
        }
        return pixels;
    }
}
