using System.Globalization;

namespace Tessaroon;

/// <summary>Sets single coordinates of positions and sizes, and offers other small helpers for scripts.</summary>
public static class QelExtensions
{
    public static void SetAnchorPosX(this RectTransform rect, float x) =>
        rect.AnchoredPosition = rect.AnchoredPosition with { X = x };
    public static void SetAnchorPosY(this RectTransform rect, float y) =>
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };

    public static void MoveX(this Transform transform, float x) => transform.Position = transform.Position with { X = x };
    public static void MoveY(this Transform transform, float y) => transform.Position = transform.Position with { Y = y };
    public static void MoveZ(this Transform transform, float z) => transform.Position = transform.Position with { Z = z };
    public static void MoveXY(this Transform transform, float x, float y) =>
        transform.Position = new Vector3(x, y, transform.Position.Z);
    public static void MoveXY(this Transform transform, Vector2 position) => transform.MoveXY(position.X, position.Y);
    public static void MoveXY(this Transform transform, Vector3 position) => transform.MoveXY(position.X, position.Y);

    public static void LocalMoveX(this Transform transform, float x) =>
        transform.LocalPosition = transform.LocalPosition with { X = x };
    public static void LocalMoveY(this Transform transform, float y) =>
        transform.LocalPosition = transform.LocalPosition with { Y = y };
    public static void LocalMoveZ(this Transform transform, float z) =>
        transform.LocalPosition = transform.LocalPosition with { Z = z };
    public static void LocalMoveXY(this Transform transform, float x, float y) =>
        transform.LocalPosition = new Vector3(x, y, transform.LocalPosition.Z);
    public static void LocalMoveXY(this Transform transform, Vector2 position) => transform.LocalMoveXY(position.X, position.Y);

    public static void TranslateX(this Transform transform, float delta) => transform.LocalPosition += new Vector3(delta, 0, 0);
    public static void TranslateZ(this Transform transform, float delta) => transform.LocalPosition += new Vector3(0, 0, delta);
    public static void TranslateY(this Transform transform, float delta) => transform.LocalPosition += new Vector3(0, delta, 0);

    public static void ScaleX(this Transform transform, float x) => transform.LocalScale = transform.LocalScale with { X = x };
    public static void ScaleY(this Transform transform, float y) => transform.LocalScale = transform.LocalScale with { Y = y };
    public static void ScaleZ(this Transform transform, float z) => transform.LocalScale = transform.LocalScale with { Z = z };
    public static void ScaleXY(this Transform transform, float x, float y) =>
        transform.LocalScale = new Vector3(x, y, transform.LocalScale.Z);
    public static void ScaleXY(this Transform transform, float scale) => transform.ScaleXY(scale, scale);

    public static void SetAlpha(this SpriteRenderer renderer, float alpha) => renderer.Color = renderer.Color with { A = alpha };

    /// <summary>Shakes the object. The duration is in frames, at 60 frames per second.</summary>
    public static void Shake(this Component component, int jitterCount, int jitterAmount) =>
        component.GetOrAddComponent<scrThingShake>().activateThingJitter(jitterCount, jitterAmount);

    public static void StopShake(this Component component) => component.GetOrAddComponent<scrThingShake>().StopShake();

    public static int IncrementWrap(this int index, int count) => count == 0 ? index + 1 : (index + 1) % count;
    public static int DecrementWrap(this int index, int count) => index == 0 ? count - 1 : index - 1;

    /// <summary>Makes the whole texture transparent.</summary>
    public static void Clear(this RenderTexture texture) => Drawing.Clear(texture, Color.Clear);

    /// <summary>Saves the texture as a PNG file, and replaces an existing one.</summary>
    /// <param name="isOpaque">Whether to make all pixels opaque.</param>
    public static void SaveAsPNG(this RenderTexture texture, string path, bool isOpaque = false)
    {
        byte[] pixels = Drawing.ReadPixels(texture) ?? new byte[texture.Width * texture.Height * 4];
        for (int i = 3; isOpaque && i < pixels.Length; i += 4) pixels[i] = byte.MaxValue;
        Pictures.Save(path, texture.Width, texture.Height, pixels);
    }

    /// <summary>Converts a colour from a number in the form 0xAARRGGBB.</summary>
    public static Color ARGBToColor(this uint argb) => ((argb << 8) | (argb >> 24)).RGBAToColor();
    public static Color RGBAToColor(this uint rgba) =>
        new Color(rgba >> 24, (rgba >> 16) & 255, (rgba >> 8) & 255, rgba & 255) * (1 / 255f);

    /// <summary><see cref="AudioSource.IsPlaying"/> is already true for a scheduled sound that hasn't begun.</summary>
    public static bool IsActuallyPlayingNotJustScheduled(this AudioSource source) => source.IsPlaying && source.PositionSeconds > 0;

    public static string RemoveRichTags(this string text) => QelUtils.RemoveRichTags(text);

    /// <summary>
    /// Whether the text contains the search, ignoring tags, case, accents, the shape of apostrophes, the width of characters, and
    /// whether Japanese is written in hiragana or katakana. The ordinal comparison also finds part of a combined character, such
    /// as a Thai consonant without its vowel sign.
    /// </summary>
    public static bool MatchesSearch(this string text, string search)
    {
        const CompareOptions options =
            CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace | CompareOptions.IgnoreKanaType | CompareOptions.IgnoreWidth;
        string plain = text.RemoveRichTags().Replace('’', '\'');
        search = search.Replace('’', '\'');
        return plain.Contains(search, StringComparison.OrdinalIgnoreCase)
            || CultureInfo.InvariantCulture.CompareInfo.IndexOf(plain, search, options) >= 0;
    }

    public static void ForEach<T>(this IEnumerable<T> items, Action<T> action)
    {
        foreach (T item in items) action(item);
    }
}
