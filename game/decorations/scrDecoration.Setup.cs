namespace Tessaroon;

/// <summary>
/// Applies a decoration event. Runs when the decoration is created, at every restart and after each edit, and undoes what effects
/// have changed.
/// </summary>
public abstract partial class scrDecoration
{
    private const string AttachToTileTag = "[attachToTile]";

    private static readonly string[] noTags = [scnGame.NoTag];

    /// <summary>After setup never empty: a decoration without tags has <see cref="scnGame.NoTag"/>.</summary>
    public string[] tags = [];

    private readonly List<Component> addedComponents = [];
    /// <summary>False if an effect has paused the components.</summary>
    private bool areComponentsOn;
    private Vector3 originalScale;

    /// <summary>
    /// Whether an effect has access to the drawn object. Pictures are then drawn even at opacity 0, to be faded in.
    /// </summary>
    protected bool isUsedByEffect { get; private set; }

    public void Setup(LevelEvent ev)
    {
        sourceLevelEvent = ev;
        StopTweens();
        // A level's script may have deactivated the object.
        Object.SetActive(true);
        Object.Name = gameObjectName;
        FindFloor();
        SetTags(SplitTags(ev["tag"] as string));
        ReadPlacement(ev);
        SetUpAppearance(ev);
        AddComponents(ev["components"] as string);
        OnComponentsAdded();
        SetDepth(ev.GetInt("depth"));
        ApplyColor();
        SetVisible(ev.visible && !forceHide);
        UpdatePosition();
        UpdateClickAreaAndOutlines();
    }

    /// <summary>Reads what only this kind of decoration has: its picture, text or shape, colour and opacity.</summary>
    protected abstract void SetUpAppearance(LevelEvent ev);

    /// <summary>Splits a list of tags at its spaces. An empty list becomes <see cref="scnGame.NoTag"/>.</summary>
    public static string[] SplitTags(string? text)
    {
        string[] words = (text ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return words.Length == 0 ? noTags : words;
    }

    /// <summary>Called when the manager has cleared its tables, so that the next setup registers the tags again.</summary>
    internal void ClearTags() => tags = [];

    private void ReadPlacement(LevelEvent ev)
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
        SetPosition(startPos, IsPlacedOnScreen ? pivotOffset : pivotOffset * controller.tileSize);
        SetScale(ev.GetVector2("scale") / 100);
        SetParallax(parallaxPercent / 100);
        SetRotation(0);
    }

    private void SetTags(string[] newTags)
    {
        string[] oldTags = tags;
        tags = newTags;
        isChildOfTile = newTags.Contains(AttachToTileTag);
        foreach (string tag in oldTags)
            if (!newTags.Contains(tag)) manager.taggedDecorations.GetValueOrDefault(tag)?.Remove(this);
        foreach (string tag in newTags.Distinct())
            if (!oldTags.Contains(tag)) scrDecorationManager.Register(manager.taggedDecorations, tag, this);
    }

    /// <summary>Called when the level's components have been added.</summary>
    protected virtual void OnComponentsAdded() { }

    /// <summary>Gives an effect direct access to the drawn object. The next <see cref="Setup"/> restores it.</summary>
    internal SceneObject GetObjectForEffect()
    {
        if (!isUsedByEffect && addedComponents.Count == 0) originalScale = childTransform.LocalScale;
        isUsedByEffect = true;
        SetVisible(rendererEnabled);
        return childTransform.Object;
    }

    /// <summary>Resumes or pauses the decoration's components and tweens.</summary>
    internal void SetRunning(bool isRunning)
    {
        areComponentsOn = isRunning;
        if (!IsLevelLoading) SetComponentsEnabled(isRunning);
        foreach (Tween tween in eventTweens.Values)
            if (isRunning) tween.Play();
            else tween.Pause();
    }

    /// <summary>Starts the components once the camera is in place, because many remember where they start.</summary>
    internal void StartComponents()
    {
        if (addedComponents.Count == 0) return;
        UpdatePosition();
        SetComponentsEnabled(areComponentsOn);
    }

    private static bool IsLevelLoading =>
        isLevelEditor ? !controller.paused && controller.currentState == States.Start : customLevel.Exists() && customLevel.isLoading;

    private void SetComponentsEnabled(bool isEnabled)
    {
        foreach (Component added in addedComponents) added.Enabled = isEnabled;
    }

    private void AddComponents(string? text)
    {
        if (addedComponents.Count > 0 || isUsedByEffect) RemoveComponents();
        if (string.IsNullOrWhiteSpace(text) || Json.ParseObject("{" + text + "}") is not { } componentData) return;
        originalScale = childTransform.LocalScale;
        foreach ((string name, object? members) in componentData)
        {
            // Each playtest sets the decorations up again, and then adds all components.
            if (isEditingLevel && !AddableBehaviours.WorksWhileEditing(name.Trim())) continue;
            if (AddableBehaviours.Add(name.Trim(), childTransform.Object, members) is { } added) addedComponents.Add(added);
        }
        areComponentsOn = true;
        if (IsLevelLoading) SetComponentsEnabled(false);
    }

    /// <summary>Removes the components, and undoes what they did to size, angle and visibility.</summary>
    private void RemoveComponents()
    {
        foreach (Component old in addedComponents) old.Remove(atOnce: true);
        addedComponents.Clear();
        isUsedByEffect = false;
        Tweens.Kill(childTransform);
        if (childTransform.Get<SpriteRenderer>() is { } picture) Tweens.Kill(picture);
        childTransform.LocalScale = originalScale;
        childTransform.LocalRotation = Quaternion.Identity;
        childTransform.Object.SetActive(true);
    }
}
