namespace Tessaroon;

/// <summary>
/// Edits one property of the event that its panel shows. The panel makes one for each row and fills it by <see cref="text"/>;
/// what the player changes goes through <see cref="Store"/>.
/// </summary>
public abstract class PropertyControl : QuorBase
{
    public PropertyInfo propertyInfo = null!;
    public PropertiesPanel propertiesPanel = null!;
    /// <summary>The whole row; hiding the property switches it off.</summary>
    public RectTransform propertyTransform = null!;
    /// <summary>Edits the other end of a random value.</summary>
    public PropertyControl? randomControl;

    /// <summary>What takes the keyboard, in the order of the Tab key.</summary>
    public List<Control> selectables { get; } = [];
    public virtual float Height => KitLook.ControlHeight;

    /// <summary>The value as text. Setting it shows it and stores nothing.</summary>
    public virtual string text { get => ""; set { } }

    protected internal RectTransform Area => Object.RectTransform;
    protected LevelEvent? Edited => propertiesPanel.inspectorPanel.selectedEvent;
    protected string UnitKey => string.IsNullOrEmpty(propertyInfo.unit) ? "" : "editor.unit." + propertyInfo.unit;

    /// <summary>Builds the widgets; once, after the members above are set.</summary>
    public virtual void Setup() { }
    /// <summary>The values to choose from, before <see cref="Setup"/>.</summary>
    /// <param name="customLabels">One for each value; without them values are localized, or stand for themselves.</param>
    public virtual void EnumSetup(string enumTypeString, List<string> enumVals, bool localize, List<string> customLabels) { }
    /// <summary>Shows the value that an event holds under the property's key.</summary>
    public virtual void Show(LevelEvent evnt) => text = PropertyTexts.Of(evnt[propertyInfo.name]);
    /// <summary>After all rows show another event.</summary>
    public virtual void OnSelectedEventChanged(LevelEvent levelEvent) { }
    public virtual void OnRightClick() { }
    /// <summary>Writes what was typed as it is stored.</summary>
    public virtual void ValidateInput() { }

    /// <summary>Makes room for a second value while the event asks for a random one.</summary>
    public void SetRandomLayout()
    {
        if (randomControl == null || propertyInfo.randModeKey == null) return;
        bool isRandom = RandomModeOf(Edited) != RandomMode.None;
        randomControl.Object.SetActive(isRandom);
        ShareRow(isRandom);
        if (Edited is { } evnt) randomControl.Show(evnt);
    }

    /// <summary>Levels hold it as a number.</summary>
    private RandomMode RandomModeOf(LevelEvent? evnt) => (RandomMode)LevelValues.ToInt(evnt?[propertyInfo.randModeKey!] ?? 0);

    /// <summary>As given, between two values, one of the two, and as given again.</summary>
    public void StoreNextRandomMode()
    {
        if (Edited is not { } evnt) return;
        using var scope = new SaveStateScope(editor);
        evnt[propertyInfo.randModeKey!] = ((int)RandomModeOf(evnt) + 1) % 3;
        SetRandomLayout();
        ShowInLevel(evnt);
    }

    /// <summary>Leaves the right half of the row to the other end of a random value.</summary>
    protected virtual void ShareRow(bool isShared)
    {
        Area.AnchorMax = Area.AnchorMax with { X = isShared ? 0.48f : 1 };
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
        propertyInfo.CheckIfEnabled(Edited, propertiesPanel.selectedTab),
            propertyInfo.CheckIfShown(Edited, propertiesPanel.selectedTab));

    /// <summary>Rows come, go and grey out by the values of others.</summary>
    public void ToggleOthersEnabled() => propertiesPanel.UpdateEnabled();

    /// <summary>One edit, one step of undo: writes the value into the event and refreshes all that shows it.</summary>
    /// <param name="goesOn">A drag whose first change has recorded the step.</param>
    protected void Store(object? value, bool goesOn = false)
    {
        if (Edited is not { } evnt) return;
        using var scope = new SaveStateScope(editor, skipSaving: goesOn);
        Write(evnt, value);
        ToggleOthersEnabled();
        ShowInLevel(evnt);
        OnValueChange();
    }

    protected virtual void Write(LevelEvent evnt, object? value) => evnt[propertyInfo.name] = value;

    protected virtual void ShowInLevel(LevelEvent evnt)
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

    /// <summary>The particle editor's preview follows each change.</summary>
    public void OnValueChange()
    {
        if (editor.particleEditor.Object.IsActive)
            editor.particleEditor.UpdatePreview(restart: propertyInfo.dict.GetValueOrDefault("restartParticle") is true);
    }
}
