/*
 * Shows a decoration's name or tag, its kind, and buttons that hide and lock it. SetEvent looks up
 * the decoration of the event and stores its name, then ShowSideButtons decides which buttons are
 * visible and fits the texts into the remaining width. LateUpdate copies the state of both
 * switches to the icons, so the buttons only need to tell the editor about a change. The event
 * holds the row's own visible and locked values, while the decoration holds the states forced by
 * the whole list.
 */
namespace Tessaroon;

/// <summary>A row for a decoration, with switches that hide and lock it.</summary>
public sealed class ListItem_Decoration : ListItem
{
    /// <summary>
    /// Looked up anew in SetEvent. It is null if the event has no decoration, and may be gone
    /// before the row gets another event, hence the check in LateUpdate.
    /// </summary>
    public scrDecoration? sourceDecoration;
    public Button eyeButton = null!, lockButton = null!;
    public Image eyeButtonImage = null!, lockButtonImage = null!;
    public Sprite? eyeOpenSprite, eyeClosedSprite, lockOpenSprite, lockClosedSprite;
    public Sprite? decorationSprite, textSprite, objectSprite, particleSprite;

    /// <summary>
    /// Full name without rich text tags, kept because the shown text may be shortened and FitNames
    /// starts from the full one each time.
    /// </summary>
    private string name = "";

    private string Tag => sourceDecoration.OrNull()?.decorationTag ?? "";
    public bool visible => sourceLevelEvent.visible;
    public bool locked => sourceLevelEvent.locked;

    public static ListItem_Decoration Make(Transform parent)
    {
        RectTransform area = SceneObject.MakeRect("Decoration", parent).RectTransform;
        var item = new ListItem_Decoration
        {
            eyeOpenSprite = Icons.Load("editor/list/eye"), eyeClosedSprite = Icons.Load("editor/list/eye-off"),
            lockOpenSprite = Icons.Load("editor/list/unlocked"), lockClosedSprite = Icons.Load("editor/list/locked"),
            decorationSprite = Icons.Load("editor/list/picture"), textSprite = Icons.Load("editor/list/text"),
            objectSprite = Icons.Load("editor/list/object"), particleSprite = Icons.Load("editor/list/particles"),
        };
        item.Build(area);
        (item.eyeButtonImage, item.eyeButton) = AddSideButton(area, "Eye", -96, "editor/list/eye");
        (item.lockButtonImage, item.lockButton) = AddSideButton(area, "Lock", -68, "editor/list/unlocked");
        // Added once all parts exist, because OnCreate and LateUpdate use the buttons without
        // checking for null.
        area.Object.Add(item);
        return item;
    }

    public override void OnCreate()
    {
        base.OnCreate();
        eyeButton.Clicked += PowerButton;
        lockButton.Clicked += LockButton;
        // Remembers the normal strength before UpdateSwitch first changes it. Later values are
        // calculated from this one, so repeated halving can't add up.
        displayedButtonColorMultiplier = eyeButton.Colors.Multiplier;
    }

    public override void LateUpdate()
    {
        if (!sourceDecoration.Exists()) return;
        UpdateSwitch(eyeButton, eyeButtonImage, visible ? eyeOpenSprite : eyeClosedSprite, sourceDecoration.forceHide);
        UpdateSwitch(lockButton, lockButtonImage, locked ? lockClosedSprite : lockOpenSprite, sourceDecoration.forceLock);
    }

    public override void SetEvent(LevelEvent ev)
    {
        // Must be set before the base method runs, which reads the list to choose between name and
        // tag.
        propertyControlList = editor.propertyControlDecorationsList!;
        base.SetEvent(ev);
        sourceDecoration = scrDecorationManager.GetDecoration(ev);
        name = (sourceDecoration?.decorationName ?? "").RemoveRichTags();
        Object.Name = sourceDecoration?.Name.Length > 0 ? name : "";
        // Needs the new name, which FitNames shortens. A row that is reused while the pointer is
        // on it keeps its buttons.
        ShowSideButtons(propertyControlList.CachedItemOnMouse == this);
        // An event of any other type leaves the previous icon in place.
        itemTypeImage.Sprite = ev.eventType switch
        {
            LevelEventType.AddDecoration => decorationSprite,
            LevelEventType.AddText => textSprite,
            LevelEventType.AddObject => objectSprite,
            LevelEventType.AddParticle => particleSprite,
            _ => itemTypeImage.Sprite,
        };
    }

    public override void OnHover(bool enteredCursor)
    {
        ShowSideButtons(enteredCursor);
        // Passes the method, not its result, so the text can be determined when the tooltip needs
        // it.
        if (enteredCursor) Tooltip.ShowFor(rt, FullTextIfTruncated, isBeside: true);
        else Tooltip.HideFor(rt);
    }

    public override void ShowSelectionBackground(bool selected)
    {
        base.ShowSelectionBackground(selected);
        eyeButtonImage.Color = lockButtonImage.Color = selected ? Palette.Ink : Color.White;
    }

    public override void SelectItemButton()
    {
        // With Shift, the list selects a range that is determined by this event; otherwise the
        // editor selects the decoration by its index.
        if (QelInput.holdingShift) propertyControlList.SelectItemsInRange(sourceLevelEvent);
        else editor.SelectDecoration(scrDecorationManager.GetDecorationIndex(sourceLevelEvent));
    }

    /// <summary>Shows or hides the buttons for hiding and locking. Hidden and locked decorations always show theirs.</summary>
    public void ShowSideButtons(bool forceShow)
    {
        eyeButton.Object.SetActive(!visible || forceShow);
        lockButton.Object.SetActive(locked || forceShow);
        // Must follow the two lines above, because the margin depends on which buttons are active.
        FitNames();
    }

    /// <summary>
    /// Shortens the texts to end before the buttons. Names of files and objects lose their middle, texts and tags their end.
    /// </summary>
    private void FitNames()
    {
        // The leftmost visible button decides. The eye's centre is 96 from the right edge and its
        // width 22, so it reaches 107 and the text ends at 114. For the lock these are 68, 79 and
        // 86.
        float rightMargin = eyeButton.Object.ActiveSelf ? 114 : lockButton.Object.ActiveSelf ? 86 : floorButton.Object.ActiveSelf ? 56 : 12;
        itemName.RectTransform.OffsetMax = itemTagText.RectTransform.OffsetMax = new Vector2(-rightMargin, 0);
        bool isText = sourceLevelEvent.eventType == LevelEventType.AddText;
        itemName.ShowTruncated(name, isText ? ToSingleLine : null, keepsEnd: !isText);
        itemTagText.ShowTruncated(Tag);
    }

    /// <summary>
    /// Puts a text of several lines on one line, with a coloured slash for each line break. The
    /// tooltip uses a plain slash instead.
    /// </summary>
    private static string ToSingleLine(string lines) => lines.ReplaceLineEndings(" <color=#8A8FB8>/</color> ");

    private string FullTextIfTruncated()
    {
        (Text shown, string fullText) = itemTagText.Enabled ? (itemTagText, Tag) : (itemName, name);
        // An ellipsis in the shown text means that it was shortened, unless the full text contains
        // one itself. In that case, and when nothing was cut, the result is empty.
        return shown.Plain.Contains('…') && !fullText.Contains('…') ? fullText.ReplaceLineEndings(" / ") : "";
    }

    public void PowerButton() => editor.ShowEvent(sourceLevelEvent, !visible);
    public void LockButton() => editor.LockEvent(sourceLevelEvent, !locked);

    private static (Image, Button) AddSideButton(RectTransform area, string name, float x, string icon)
    {
        Image image = AddIcon(area, name, 1, x, icon);
        // The icon is what receives the clicks for its button, so it has to take the pointer.
        image.TakesPointer = true;
        var button = image.Add<Button>();
        (button.Colors, button.TakesFocus) = (KitStyle.TintColors with { BorderWidth = 0 }, false);
        return (image, button);
    }

    /// <summary>Updates a button's icon, which is fainter while the switch for the whole list overrides it.</summary>
    private void UpdateSwitch(Button button, Image image, Sprite? sprite, bool isForced)
    {
        image.Sprite = sprite;
        float multiplier = isForced ? displayedButtonColorMultiplier / 2 : displayedButtonColorMultiplier;
        // This runs in every frame, so the colours are only assigned when the multiplier differs.
        // A normal multiplier of 1 becomes 0.5 while forced.
        if (button.Colors.Multiplier != multiplier) button.Colors = button.Colors with { Multiplier = multiplier };
    }
}
