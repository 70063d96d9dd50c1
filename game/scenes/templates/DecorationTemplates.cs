/*
 * Assembles decorations as a pair of objects: a pivot that carries the decoration script and a
 * parallax, and a child that carries the picture or the text. `Image` and `Text` create the script
 * and the child, then `AddTo` joins them and links the script, child and parallax to each other.
 */
namespace Tessaroon;

/// <summary>One object for each kind of decoration: the pivot with its script, and below it what is drawn.</summary>
public static class DecorationTemplates
{
    private const int TextSize = 48;
    private const float WorldUnitsPerTextUnit = 0.01f;

    public static scrVisualDecoration Image(Transform parent)
    {
        var decoration = new scrVisualDecoration { decType = DecorationType.Image };
        AddTo(new SceneObject("Image", parent), decoration, new SceneObject("Picture", null));
        // Must follow `AddTo`, which sets `childTransform`.
        decoration.spriteRenderer = decoration.childTransform.Object.Add<SpriteRenderer>();
        return decoration;
    }

    public static scrTextDecoration Text(Transform parent)
    {
        SceneObject page = SceneObject.Rect("Text");
        page.RectTransform.SizeDelta = Vector2.Zero;
        // Text is laid out in large units and shrunk: a size of 48 becomes 0.48 world units.
        page.RectTransform.LocalScale = new Vector3(WorldUnitsPerTextUnit);
        var decoration = new scrTextDecoration
        {
            decType = DecorationType.Text,
            startingSize = TextSize,
            startingSpacing = 1,
            canvas = (Canvas)page.Add(new Canvas { IsInWorld = true }),
            text = (Text)page.Add(new Text { Wraps = false, TakesPointer = false }),
        };
        AddTo(new SceneObject("Text", parent), decoration, page);
        return decoration;
    }

    private static void AddTo(SceneObject pivot, scrDecoration decoration, SceneObject child)
    {
        // Keeps the child's local values, such as the small scale of a text page, instead of
        // recomputing them under the pivot.
        child.Transform.SetParent(pivot.Transform, keepWorldPosition: false);
        decoration.childTransform = child.Transform;
        pivot.Add(decoration);
        // Starts disabled; the link back to the decoration is set before the parallax joins the
        // pivot.
        decoration.parallax = (scrParallax)pivot.Add(new scrParallax { Enabled = false, decoration = decoration });
    }
}
