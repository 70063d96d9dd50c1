namespace Tessaroon;

/// <summary>
/// From a decoration event to what it says. Runs when the decoration is made, at every restart and after each edit, and
/// leaves nothing of what effects did before.
/// </summary>
public abstract partial class scrDecoration
{
    private const string AttachTag = "[attachToTile]";

    private static readonly string[] noTags = [scnGame.NoTag];

    /// <summary>Never empty: without a tag of its own a decoration has <see cref="scnGame.NoTag"/>.</summary>
    public string[] tags = [];

    private readonly List<Component> addedComponents = [];
    /// <summary>An effect may have halted them.</summary>
    private bool areComponentsOn;
    private Vector3 ownScale;

    /// <summary>An effect moves, turns, scales or fades the thing itself, maybe from nothing.</summary>
    protected bool isLent { get; private set; }

    public void Setup(LevelEvent ev)
    {
        sourceLevelEvent = ev;
        StopTweens();
        // A level's script may have put it away.
        Object.SetActive(true);
        Object.Name = gameObjectName;
        FindFloor();
        SetTags(SplitTags(ev["tag"] as string));
        ReadPlace(ev);
        SetUpLook(ev);
        AddComponents(ev["components"] as string);
        OnComponentsAdded();
        SetDepth(ev.GetInt("depth"));
        ApplyColor();
        SetVisible(ev.visible && !forceHide);
        UpdatePosition();
        FitToEdit();
    }

    /// <summary>Reads what only this kind has: its picture, text or shape, colour and opacity.</summary>
    protected abstract void SetUpLook(LevelEvent ev);

    /// <summary>The words of a list of tags; <see cref="scnGame.NoTag"/> when there is none.</summary>
    public static string[] SplitTags(string? text)
    {
        string[] words = (text ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return words.Length == 0 ? noTags : words;
    }

    /// <summary>The manager's tables have been emptied, and know this decoration no more.</summary>
    internal void ForgetTags() => tags = [];

    private void ReadPlace(LevelEvent ev)
    {
        SetPlacementType(ev.Get<DecPlacementType>("relativeTo"));
        Vector2 pivotOffset = ev.GetVector2("pivotOffset"), parallaxPercent = ev.GetVector2("parallax");
        startRot = ev.GetFloat("rotation");
        lockRotation = ev.GetBool("lockRotation");
        lockScale = ev.GetBool("lockScale");
        stickToFloor = ev.GetBool("stickToFloor");
        syncFloorDepth = ev.GetBool("syncFloorDepth");
        scaleMultiplier = ev["scaleMultiplier"] as float? ?? 1;
        parallaxOffset = parallaxPercent == default ? default : ev.GetVector2("parallaxOffset") * controller.tileSize;
        SetPosition(startPos, IsOnScreen ? pivotOffset : pivotOffset * controller.tileSize);
        SetScale(ev.GetVector2("scale") / 100);
        SetParallax(parallaxPercent / 100);
        SetRotation(0);
    }

    private void SetTags(string[] newTags)
    {
        string[] oldTags = tags;
        tags = newTags;
        isChildOfTile = newTags.Contains(AttachTag);
        foreach (string tag in oldTags)
            if (!newTags.Contains(tag)) manager.taggedDecorations.GetValueOrDefault(tag)?.Remove(this);
        foreach (string tag in newTags.Distinct())
            if (!oldTags.Contains(tag)) scrDecorationManager.Register(manager.taggedDecorations, tag, this);
    }

    /// <summary>All is there that the level has put on the decoration by name.</summary>
    protected virtual void OnComponentsAdded() { }

    /// <summary>For effects that act on a thing of the scene. It comes back as it was with the next <see cref="Setup"/>.</summary>
    internal SceneObject Lend()
    {
        if (!isLent && addedComponents.Count == 0) ownScale = childTransform.LocalScale;
        isLent = true;
        SetVisible(rendererEnabled);
        return childTransform.Object;
    }

    /// <summary>All that moves it goes on, or waits.</summary>
    internal void GoOn(bool goesOn)
    {
        areComponentsOn = goesOn;
        if (!IsLevelLoading) SwitchComponents(goesOn);
        foreach (Tween tween in eventTweens.Values)
            if (goesOn) tween.Play();
            else tween.Pause();
    }

    /// <summary>Many remember where they stood at first, which is known once the view has its place for the start.</summary>
    internal void LetComponentsBegin()
    {
        if (addedComponents.Count == 0) return;
        UpdatePosition();
        SwitchComponents(areComponentsOn);
    }

    private static bool IsLevelLoading =>
        isLevelEditor ? !controller.paused && controller.currentState == States.Start : customLevel.Exists() && customLevel.isLoading;

    private void SwitchComponents(bool on)
    {
        foreach (Component added in addedComponents) added.Enabled = on;
    }

    private void AddComponents(string? text)
    {
        if (addedComponents.Count > 0 || isLent) RemoveComponents();
        if (string.IsNullOrWhiteSpace(text) || Json.ParseObject("{" + text + "}") is not { } wanted) return;
        ownScale = childTransform.LocalScale;
        foreach ((string name, object? members) in wanted)
            if (AddableBehaviours.Add(name.Trim(), childTransform.Object, members) is { } added) addedComponents.Add(added);
        areComponentsOn = true;
        if (IsLevelLoading) SwitchComponents(false);
    }

    /// <summary>What they did to size, angle and visibility goes with them.</summary>
    private void RemoveComponents()
    {
        foreach (Component old in addedComponents) old.Remove(atOnce: true);
        addedComponents.Clear();
        isLent = false;
        Tweens.Kill(childTransform);
        if (childTransform.Get<SpriteRenderer>() is { } picture) Tweens.Kill(picture);
        childTransform.LocalScale = ownScale;
        childTransform.LocalRotation = Quaternion.Identity;
        childTransform.Object.SetActive(true);
    }
}
