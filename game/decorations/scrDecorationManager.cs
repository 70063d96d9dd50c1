using System.Runtime.InteropServices;

namespace Tessaroon;

/// <summary>
/// Creates the decorations of a level, finds them by tag, and positions them late in each frame, after tiles and camera have
/// moved.
/// </summary>
[LateOrder(FrameOrders.LateDecorations)]
public sealed class scrDecorationManager : QuorBase
{
    private static scrDecorationManager? cachedInstance;

    /// <summary>Index of each event's decoration as of the last search. It may be outdated, so check it before use.</summary>
    private readonly Dictionary<LevelEvent, int> indices = [];

    /// <summary>In the level's order.</summary>
    public readonly List<scrDecoration> allDecorations = [];
    public readonly Dictionary<string, List<scrDecoration>> taggedDecorations = [];
    /// <summary>The decorations whose hitbox starts the effects of an event tag.</summary>
    public readonly Dictionary<string, List<scrDecoration>> hitboxEventTagDecorations = [];
    /// <summary>The pictures that mask others.</summary>
    private readonly List<scrVisualDecoration> masks = [];
    /// <summary>
    /// Masks by the tag of the pictures that they cut, to find them quickly among hundreds. Created on first use.
    /// </summary>
    private Dictionary<string, scrVisualDecoration[]>? masksByTarget;
    /// <summary>Number of pictures that have a texture for combining their masks, because they had too many.</summary>
    public int combinedMaskTextureCount;
    public readonly FilterMemoryBudget filterMemory = new();
    /// <summary>Cache of the level's pictures.</summary>
    public TextureManager? imageHolder;
    /// <summary>Names of the pictures that were compared with their files in this frame, for the open level.</summary>
    private readonly HashSet<string> imagesCheckedThisFrame = [];
    private (int Frame, string? Level) lastCheck;

    /// <summary>Shown in the editor for a picture that is missing or not chosen yet; play shows nothing there.</summary>
    public readonly Sprite defaultSprite = new(new Texture(PlaceholderSize, PlaceholderSize, PaintPlaceholder, "No picture"));

    private const int PlaceholderSize = 100;

    /// <summary>The event of the decoration whose row in the editor's list is under the pointer.</summary>
    public LevelEvent? hoveredDecoration;

    public static scrDecorationManager instance => cachedInstance.Exists() ? cachedInstance : cachedInstance = World.Find<scrDecorationManager>()!;

    public static scrDecoration? GetDecoration(LevelEvent source) => GetDecoration(GetDecorationIndex(source));

    public static scrDecoration? GetDecoration(int index) =>
        index >= 0 && index < instance.allDecorations.Count ? instance.allDecorations[index] : null;

    public static int GetDecorationIndex(LevelEvent source) => instance.FindIndex(source);

    public static void Register(Dictionary<string, List<scrDecoration>> byTag, string tag, scrDecoration decoration)
    {
        if (!byTag.TryGetValue(tag, out List<scrDecoration>? tagged)) byTag[tag] = tagged = [];
        tagged.Add(decoration);
    }

    public override void OnCreate()
    {
        if (customLevel.Exists()) imageHolder = customLevel.imgHolder;
        else RegisterSceneDecorations();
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
            if (decoration.NeedsPositioning && (decoration.GetVisible() || decoration.IsOutlined)) decoration.UpdatePosition();
            if (decoration.useHitbox) decoration.UpdateHitboxState();
        }
        filterMemory.EnforceLimit();
        // A loop of its own, because a picture's masks may come later in the list and must be positioned first.
        for (int i = 0, count = allDecorations.Count; i < count; i++)
            if (allDecorations[i] is { IsDestroyed: false } decoration && decoration.GetVisible()) decoration.UpdateShader();
    }

    public void ClearDecorations()
    {
        // Newest first: tiles list their decorations in order of creation, and removing the last one is fast.
        for (int i = allDecorations.Count - 1; i >= 0; i--) allDecorations[i].Object.Destroy(atOnce: true);
        allDecorations.Clear();
        ClearLookups();
    }

    /// <summary>Sorts the decorations like the level's events, after several were added at once.</summary>
    public void SortLike(IReadOnlyList<LevelEvent> events)
    {
        indices.Clear();
        for (int i = 0; i < events.Count; i++) indices[events[i]] = i;
        allDecorations.Sort((one, other) => indices[one.sourceLevelEvent].CompareTo(indices[other.sourceLevelEvent]));
    }

    /// <summary>Resets all decorations to the start of the level.</summary>
    public void ResetDecorations()
    {
        ClearLookups();
        foreach (scrDecoration decoration in allDecorations) decoration.ClearTags();
        foreach (scrDecoration decoration in allDecorations) decoration.Setup(decoration.sourceLevelEvent);
    }

    /// <summary>Called when the level is ready and, outside the editor, waits for the player.</summary>
    public void StartComponents()
    {
        foreach (scrDecoration decoration in allDecorations) decoration.StartComponents();
    }

    /// <summary>Stops changes by level events where they are.</summary>
    public void StopAllTweens()
    {
        foreach (scrDecoration decoration in allDecorations) decoration.StopTweens();
    }

    public void ResetDecorationHitboxEvents()
    {
        foreach (scrDecoration decoration in allDecorations) decoration.hitboxEvents.Clear();
    }

    /// <summary>
    /// Index of an event's decoration; -1 if there is none. Reuses the last search if possible, because selecting thousands of
    /// decorations looks up each of them.
    /// </summary>
    private int FindIndex(LevelEvent source)
    {
        if (indices.TryGetValue(source, out int index) && index < allDecorations.Count
            && allDecorations[index].sourceLevelEvent == source) return index;
        indices.Clear();
        for (int i = 0; i < allDecorations.Count; i++) indices.TryAdd(allDecorations[i].sourceLevelEvent, i);
        return indices.GetValueOrDefault(source, -1);
    }

    private void ClearLookups()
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

    /// <summary>Registers decorations of scenes without a level file, which are named after their tags.</summary>
    private void RegisterSceneDecorations()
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

    /// <param name="isSelected">
    /// Whether the decoration keeps a white line when the pointer leaves its row in the editor's list.
    /// </param>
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

    /// <summary>Draws a frame with a cross.</summary>
    private static byte[] PaintPlaceholder()
    {
        const int line = 3;
        var pixels = new byte[PlaceholderSize * PlaceholderSize * 4];
        for (int i = 0; i < PlaceholderSize * PlaceholderSize; i++)
        {
            int x = i % PlaceholderSize, y = i / PlaceholderSize, fromEdge = Math.Min(Math.Min(x, y), PlaceholderSize - 1 - Math.Max(x, y));
            bool isDrawn = fromEdge < line || Math.Abs(x - y) < line || Math.Abs(PlaceholderSize - 1 - x - y) < line;
            pixels.AsSpan(4 * i, 3).Fill(255);
            pixels[4 * i + 3] = (byte)(isDrawn ? 170 : 30);
        }
        return pixels;
    }

    /// <summary>Whether the picture's name stands for a ready-made object, which has no file.</summary>
    internal static bool IsReadyMade(string image) => image.StartsWith(FileReferences.PrefabPrefix, StringComparison.OrdinalIgnoreCase);

    /// <summary>Null if the event isn't a decoration, or if the chosen quality leaves it out.</summary>
    /// <param name="index">The new decoration comes after this one; -1 puts it last.</param>
    public scrDecoration? CreateDecoration(LevelEvent evnt, out bool created, int index = -1)
    {
        scrDecoration? decoration = MakeDecoration(evnt);
        created = decoration != null;
        if (decoration == null) return null;
        decoration.manager = this;
        decoration.Setup(evnt);
        allDecorations.Insert(index == -1 ? allDecorations.Count : index + 1, decoration);
        return decoration;
    }

    /// <summary>A picture of the level, read on first use; null if there is none of that name.</summary>
    public TextureManager.CustomSprite? FindImage(string? name)
    {
        if (string.IsNullOrEmpty(name) || imageHolder == null) return null;
        // Pictures may change while a level is edited; during play, each is read only once.
        if ((!isEditingLevel || WasCheckedThisFrame(name)) && imageHolder.customSprites.TryGetValue(name, out TextureManager.CustomSprite? cached))
            return cached;
        TextureManager.CustomSprite? sprite = customLevel.Exists() ? customLevel.LoadImage(name, out _) : null;
        if (sprite != null) imagesCheckedThisFrame.Add(name);
        return sprite;
    }

    /// <summary>
    /// Whether the picture was already checked in this frame. An edit may show the same few pictures thousands of times, and file
    /// access is slow.
    /// </summary>
    private bool WasCheckedThisFrame(string name)
    {
        (int, string?) now = (Time.Frame, customLevel.levelFilePath);
        if (lastCheck != now) imagesCheckedThisFrame.Clear();
        lastCheck = now;
        return imagesCheckedThisFrame.Contains(name);
    }

    private scrDecoration? MakeDecoration(LevelEvent evnt)
    {
        switch (evnt.eventType)
        {
            case LevelEventType.AddDecoration:
                string image = evnt["decorationImage"] as string ?? "";
                if (IsNotASarvelSkipMandatorySprite(image)) return null;
                return isOfficialLevel && IsReadyMade(image)
                    ? DecorationTemplates.MakeReadyMade(Transform, image[FileReferences.PrefabPrefix.Length..])
                    : DecorationTemplates.MakeImage(Transform);
            case LevelEventType.AddText:
                return DecorationTemplates.MakeText(Transform);
            case LevelEventType.AddObject:
                return DecorationTemplates.MakeObject(Transform);
            case LevelEventType.AddParticle:
                return DecorationTemplates.MakeParticles(Transform);
            default:
                return null;
        }
    }
}
