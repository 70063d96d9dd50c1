namespace Tessaroon;

/// <summary>
/// Edits one property of the event that its panel shows. Setting <see cref="text"/> only shows a value; changes by the player go
/// through <see cref="Store"/>.
/// </summary>
public abstract class PropertyControl : QuorBase
{
    public PropertyInfo propertyInfo = null!;
    public PropertiesPanel propertiesPanel = null!;
    /// <summary>The whole row, which is deactivated while the property is hidden.</summary>
    public RectTransform propertyTransform = null!;
    /// <summary>Edits the second value of a random property; null for other properties.</summary>
    public PropertyControl? randomControl;

    /// <summary>The controls that can have the focus, in the order in which the Tab key reaches them.</summary>
    public List<Control> selectables { get; } = [];
    public virtual float Height => KitStyle.ControlHeight;

    /// <summary>The value as text. Setting it shows the value without storing it.</summary>
    public virtual string text { get => ""; set { } }

    protected internal RectTransform Area => Object.RectTransform;
    protected LevelEvent? EditedEvent => propertiesPanel.inspectorPanel.selectedEvent;
    protected string UnitKey => string.IsNullOrEmpty(propertyInfo.unit) ? "" : "editor.unit." + propertyInfo.unit;

    /// <summary>Builds the widgets. Called once, after definition, panel and row are set.</summary>
    public virtual void Setup() { }
    /// <summary>Sets the values to choose from. Called before <see cref="Setup"/>.</summary>
    /// <param name="customLabels">A label for each value. Without labels, values are localised or shown as they are.</param>
    public virtual void EnumSetup(string enumTypeString, List<string> enumVals, bool localize, List<string> customLabels) { }
    /// <summary>Shows the value that an event holds under the property's key.</summary>
    public virtual void Show(LevelEvent evnt) => text = PropertyTexts.Of(evnt[propertyInfo.name]);
    /// <summary>Called after all rows have been updated for another event.</summary>
    public virtual void OnSelectedEventChanged(LevelEvent levelEvent) { }
    public virtual void OnRightClick() { }
    /// <summary>Shows the typed value in the form in which it would be stored.</summary>
    public virtual void ValidateInput() { }

    /// <summary>Shows the control for the second value if the event uses a random one.</summary>
    public void SetRandomLayout()
    {
        if (randomControl == null || propertyInfo.randModeKey == null) return;
        bool isRandom = RandomModeOf(EditedEvent) != RandomMode.None;
        randomControl.Object.SetActive(isRandom);
        SplitRow(isRandom);
        if (EditedEvent is { } evnt) randomControl.Show(evnt);
    }

    /// <summary>Events store the mode as a number.</summary>
    private RandomMode RandomModeOf(LevelEvent? evnt) => (RandomMode)LevelValues.ToInt(evnt?[propertyInfo.randModeKey!] ?? 0);

    /// <summary>Switches to the next mode: a fixed value, a random one between two values, or one of the two.</summary>
    public void StoreNextRandomMode()
    {
        if (EditedEvent is not { } evnt) return;
        using var scope = new SaveStateScope(editor);
        evnt[propertyInfo.randModeKey!] = ((int)RandomModeOf(evnt) + 1) % 3;
        SetRandomLayout();
        ApplyToLevel(evnt);
    }

    /// <summary>Leaves the right half of the row to the second value of a random property.</summary>
    protected virtual void SplitRow(bool isSplit)
    {
        Area.AnchorMax = Area.AnchorMax with { X = isSplit ? 0.48f : 1 };
        randomControl!.Area.AnchorMin = new Vector2(0.52f, 0);
    }

    public virtual void SetEnabled(bool enabled, bool shown)
    {
        foreach (Control control in selectables) control.IsInteractable = enabled;
        propertyInfo.isEnabled = enabled;
        SetShown(shown);
    }

    public void SetShown(bool shown) => propertyTransform.Object.SetActive(shown);

    public void UpdateEnabled() => SetEnabled(
        propertyInfo.CheckIfEnabled(EditedEvent, propertiesPanel.selectedTab),
            propertyInfo.CheckIfShown(EditedEvent, propertiesPanel.selectedTab));

    /// <summary>Updates rows that are shown or enabled depending on the values of others.</summary>
    public void ToggleOthersEnabled() => propertiesPanel.UpdateEnabled();

    /// <summary>Writes the value into the event as one undo step, and updates everything that shows it.</summary>
    /// <param name="skipsUndoStep">
    /// Whether to record no undo step, for example because this continues a drag that has already recorded one.
    /// </param>
    protected void Store(object? value, bool skipsUndoStep = false)
    {
        if (EditedEvent is not { } evnt) return;
        using var scope = new SaveStateScope(editor, skipSaving: skipsUndoStep);
        Write(evnt, value);
        ToggleOthersEnabled();
        ApplyToLevel(evnt);
        OnValueChange();
    }

    protected virtual void Write(LevelEvent evnt, object? value) => evnt[propertyInfo.name] = value;

    protected virtual void ApplyToLevel(LevelEvent evnt)
    {
        if (evnt.eventType == LevelEventType.BackgroundSettings) customLevel.SetBackground();
        else if (evnt.IsDecoration) editor.UpdateDecorationObject(evnt);
        ApplyTileChanges();
        if (editor.SelectionIsSingle() && evnt.data.ContainsKey("angleOffset")) editor.ShowEventIndicators(
            editor.selectedFloors[0]);
    }

    public void ApplyTileChanges()
    {
        if (propertyInfo.affectsPath)
        {
            editor.RemakePath();
            editor.DeselectAllDecorations();
        }
        else if (propertyInfo.affectsFloors) editor.ApplyEventsToFloors();
    }

    /// <summary>Updates the preview of the particle editor if it is open.</summary>
    public void OnValueChange()
    {
        if (editor.particleEditor.Object.IsActive)
            editor.particleEditor.UpdatePreview(restart: propertyInfo.dict.GetValueOrDefault("restartParticle") is true);
    }
}
