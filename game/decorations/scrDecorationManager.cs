using System.Runtime.InteropServices;

namespace Tessaroon;

/// <summary>
/// Makes the decorations of a level, finds them by tag, and keeps them in their places: late in each frame, once tiles and
/// camera have moved.
/// </summary>
[LateOrder(FrameOrders.LateDecorations)]
public sealed class scrDecorationManager : QuorBase
{
    private static scrDecorationManager? found;

    /// <summary>Where each event's decoration stood when one was last looked for; true only if it still stands there.</summary>
    private readonly Dictionary<LevelEvent, int> places = [];

    /// <summary>In the level's order.</summary>
    public readonly List<scrDecoration> allDecorations = [];
    public readonly Dictionary<string, List<scrDecoration>> taggedDecorations = [];
    /// <summary>The decorations whose hitbox starts the effects of an event tag.</summary>
    public readonly Dictionary<string, List<scrDecoration>> hitboxEventTagDecorations = [];
    /// <summary>The pictures that cut others.</summary>
    private readonly List<scrVisualDecoration> masks = [];
    /// <summary>By the tag of what they cut: hundreds of pictures may have a mask each. Made when first asked for.</summary>
    private Dictionary<string, scrVisualDecoration[]>? masksByTarget;
    /// <summary>How many have so many masks that these are gathered in a picture.</summary>
    public int gatheredCount;
    public readonly FilterRoom filterRoom = new();
    /// <summary>The level's pictures.</summary>
    public TextureManager? imageHolder;
    /// <summary>Those that were compared with their files in this frame, for the level that is open.</summary>
    private readonly HashSet<string> upToDate = [];
    private (int Frame, string? Level) lastLook;

    /// <summary>Shown in the editor for a picture that is missing or not chosen yet; play shows nothing there.</summary>
    public readonly Sprite defaultSprite = new(new Texture(EmptySize, EmptySize, PaintEmpty, "No picture"));

    private const int EmptySize = 100;

    /// <summary>The event of the decoration that the editor's pointer is on.</summary>
    public LevelEvent? hoveredDecoration;

    public static scrDecorationManager instance => found.Exists() ? found : found = World.Find<scrDecorationManager>()!;

    public static scrDecoration? GetDecoration(LevelEvent source) => GetDecoration(GetDecorationIndex(source));

    public static scrDecoration? GetDecoration(int index) =>
        index >= 0 && index < instance.allDecorations.Count ? instance.allDecorations[index] : null;

    public static int GetDecorationIndex(LevelEvent source) => instance.PlaceOf(source);

    public static void Register(Dictionary<string, List<scrDecoration>> byTag, string tag, scrDecoration decoration)
    {
        if (!byTag.TryGetValue(tag, out List<scrDecoration>? tagged)) byTag[tag] = tagged = [];
        tagged.Add(decoration);
    }

    public override void OnCreate()
    {
        if (customLevel.Exists()) imageHolder = customLevel.imgHolder;
        else RegisterPlacedByHand();
    }

    public override void Update()
    {
        if (isEditingLevel) return;
        for (int i = 0, count = allDecorations.Count; i < count; i++)
            if (allDecorations[i] is { useHitbox: true, IsDestroyed: false } decoration) decoration.CheckHitboxHit();
    }

    public override void LateUpdate()
    {
        for (int i = 0, count = allDecorations.Count; i < count; i++)
        {
            scrDecoration decoration = allDecorations[i];
            if (decoration.IsDestroyed) continue;
            if (decoration.NeedsPlacing && (decoration.GetVisible() || decoration.IsOutlined)) decoration.UpdatePosition();
            if (decoration.useHitbox) decoration.UpdateHitboxState();
        }
        filterRoom.Share();
        // A mask that stands later in the list has its place by now.
        for (int i = 0, count = allDecorations.Count; i < count; i++)
            if (allDecorations[i] is { IsDestroyed: false } decoration && decoration.GetVisible()) decoration.UpdateShader();
    }

    public void ClearDecorations()
    {
        // The youngest first: whoever lists them has those at the end, where taking out costs nothing.
        for (int i = allDecorations.Count - 1; i >= 0; i--) allDecorations[i].Object.Destroy(atOnce: true);
        allDecorations.Clear();
        ForgetTags();
    }

    /// <summary>After several were added that belong between others.</summary>
    public void PutInOrder(IReadOnlyList<LevelEvent> order)
    {
        places.Clear();
        for (int i = 0; i < order.Count; i++) places[order[i]] = i;
        allDecorations.Sort((one, other) => places[one.sourceLevelEvent].CompareTo(places[other.sourceLevelEvent]));
    }

    /// <summary>Back to where the level's start has them.</summary>
    public void ResetDecorations()
    {
        ForgetTags();
        foreach (scrDecoration decoration in allDecorations) decoration.ForgetTags();
        foreach (scrDecoration decoration in allDecorations) decoration.Setup(decoration.sourceLevelEvent);
    }

    /// <summary>The level is ready and waits for the player.</summary>
    public void LetComponentsBegin()
    {
        foreach (scrDecoration decoration in allDecorations) decoration.LetComponentsBegin();
    }

    /// <summary>What level events have under way stops where it is.</summary>
    public void HaltAll()
    {
        foreach (scrDecoration decoration in allDecorations) decoration.StopTweens();
    }

    public void ResetDecorationHitboxEvents()
    {
        foreach (scrDecoration decoration in allDecorations) decoration.hitboxEvents.Clear();
    }

    /// <summary>Thousands are looked for in a row when they are selected together.</summary>
    private int PlaceOf(LevelEvent source)
    {
        if (places.TryGetValue(source, out int place) && place < allDecorations.Count
            && allDecorations[place].sourceLevelEvent == source) return place;
        places.Clear();
        for (int i = 0; i < allDecorations.Count; i++) places.TryAdd(allDecorations[i].sourceLevelEvent, i);
        return places.GetValueOrDefault(source, -1);
    }

    private void ForgetTags()
    {
        taggedDecorations.Clear();
        hitboxEventTagDecorations.Clear();
        masks.Clear();
        masksByTarget = null;
    }

    internal void SetMask(scrVisualDecoration picture, bool isMask)
    {
        if (isMask) masks.Add(picture);
        else masks.Remove(picture);
        masksByTarget = null;
    }

    internal ReadOnlySpan<scrVisualDecoration> AllMasks => CollectionsMarshal.AsSpan(masks);

    internal ReadOnlySpan<scrVisualDecoration> MasksFor(string tag)
    {
        masksByTarget ??= masks.GroupBy(static mask => mask.maskingTarget).ToDictionary(static group => group.Key, static group => group.ToArray());
        return masksByTarget.GetValueOrDefault(tag);
    }

    /// <summary>Scenes of built-in levels name what they placed after its tags.</summary>
    private void RegisterPlacedByHand()
    {
        foreach (Transform child in Transform.Children)
        {
            if (child.Object.Name == scnGame.NoTag || child.Object.GetInChildren<scrDecoration>() is not { } decoration) continue;
            foreach (string tag in child.Object.Name.Split(' ')) Register(taggedDecorations, tag, decoration);
        }
    }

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

    /// <summary>Its picture is the name of a ready-made thing, for which there is no file.</summary>
    internal static bool IsReadyMade(string image) => image.StartsWith(NamedFiles.ReadyMade, StringComparison.OrdinalIgnoreCase);

    /// <summary>Null for an event that is no decoration, or one that the chosen quality leaves out.</summary>
    /// <param name="index">The new one comes after it; -1 puts it last.</param>
    public scrDecoration? CreateDecoration(LevelEvent evnt, out bool created, int index = -1)
    {
        scrDecoration? decoration = Make(evnt);
        created = decoration != null;
        if (decoration == null) return null;
        decoration.manager = this;
        decoration.Setup(evnt);
        allDecorations.Insert(index == -1 ? allDecorations.Count : index + 1, decoration);
        return decoration;
    }

    /// <summary>A picture beside the level, read when it is first asked for; null when there is none of that name.</summary>
    public TextureManager.CustomSprite? FindImage(string? name)
    {
        if (string.IsNullOrEmpty(name) || imageHolder == null) return null;
        // While a level is edited its pictures may change; in play each is read once.
        if ((!isEditingLevel || IsUpToDate(name)) && imageHolder.customSprites.TryGetValue(name, out TextureManager.CustomSprite? known))
            return known;
        TextureManager.CustomSprite? sprite = customLevel.Exists() ? customLevel.LoadImage(name, out _) : null;
        if (sprite != null) upToDate.Add(name);
        return sprite;
    }

    /// <summary>An edit makes thousands of decorations anew that show the same few pictures, and each look at the disk takes its time.</summary>
    private bool IsUpToDate(string name)
    {
        (int, string?) now = (Time.Frame, customLevel.levelFile);
        if (lastLook != now) upToDate.Clear();
        lastLook = now;
        return upToDate.Contains(name);
    }

    private scrDecoration? Make(LevelEvent evnt)
    {
        switch (evnt.eventType)
        {
            case LevelEventType.AddDecoration:
                string image = evnt["decorationImage"] as string ?? "";
                if (IsNotASarvelSkipMandatorySprite(image)) return null;
                return isOfficialLevel && IsReadyMade(image)
                    ? DecorationTemplates.ReadyMade(Transform, image[NamedFiles.ReadyMade.Length..])
                    : DecorationTemplates.Image(Transform);
            case LevelEventType.AddText:
                return DecorationTemplates.Text(Transform);
            case LevelEventType.AddObject:
                return DecorationTemplates.Object(Transform);
            case LevelEventType.AddParticle:
                return DecorationTemplates.Particles(Transform);
            default:
                return null;
        }
    }
}
