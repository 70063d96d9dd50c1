/*
 * Each frame, Update either waits for the field to gain focus or handles the open list: first
 * Escape and Return, then typing, movement and loss of focus. Typing comes before movement,
 * because a new search resets arrowSelectIndex to 0 and the keys must then move within the new
 * matches. arrowSelectIndex counts only the visible items, while lastArrowSelectedItem holds the
 * item itself; UpdateArrowSelection brings the two into line and scrolls to the row.
 */
namespace Tessaroon;

/// <summary>Keys and pointer in the open list.</summary>
public sealed partial class TweakableDropdown
{
    public readonly List<TweakableDropdownItem> arrowSelectedDropdownItems = [];
    /// <summary>Index of the item that the keys have selected, among the visible items; -1 for none.</summary>
    public int arrowSelectIndex;
    /// <summary>Set when a drag of the list has ended: the field takes the focus back.</summary>
    public bool releasedDragging = true;
    private TweakableDropdownItem? lastArrowSelectedItem;
    /// <summary>
    /// The first flag suppresses a single scroll and is then cleared by UpdateArrowSelection.
    /// </summary>
    private bool skipArrowSelectionScrolling, lastInputFieldFocused;
    private int lastCaretPosition;
    private float holdTimer, autoscrollTimer;

    public override void Update()
    {
        if (isShowingList) UpdateOpenList();
        else ShowListOnFocus();
    }

    private void ResetArrowSelection()
    {
        arrowSelectIndex = 0;
        if (rememberLastScrollPosition && lastArrowSelectedItem != null)
            arrowSelectIndex = Math.Max(0, enabledItems.IndexOf(lastArrowSelectedItem));
        UpdateArrowSelection();
    }

    private void UpdateArrowSelection()
    {
        List<TweakableDropdownItem> shown = enabledItems;
        // If the selected item is no longer visible, nothing is selected, whatever index was set
        // before. The next Down then gives -1 + 1 = 0, the first item.
        if (lastArrowSelectedItem != null && !shown.Contains(lastArrowSelectedItem))
        {
            arrowSelectIndex = -1;
            lastArrowSelectedItem = null;
        }
        if (arrowSelectIndex < 0 || shown.Count == 0)
        {
            lastArrowSelectedItem?.OnArrowSelect(false);
            return;
        }
        TweakableDropdownItem target = shown[Math.Min(arrowSelectIndex, shown.Count - 1)];
        if (lastArrowSelectedItem != target) lastArrowSelectedItem?.OnArrowSelect(false);
        target.OnArrowSelect(true);
        lastArrowSelectedItem = target;
        if (skipArrowSelectionScrolling) skipArrowSelectionScrolling = false;
        else ScrollToRow(arrowSelectIndex, shown.Count);
    }

    private void ShowListOnFocus()
    {
        // Reacts only to a change. A field that keeps the focus after Escape therefore doesn't
        // open the list again.
        if (inputField.IsEditing == lastInputFieldFocused) return;
        lastInputFieldFocused = inputField.IsEditing;
        if (lastInputFieldFocused && currentSelectedDropdown == this) ShowList();
    }

    private void UpdateOpenList()
    {
        hasPressedEscape = Input.WentDown(KeyCode.Escape);
        if (hasPressedEscape)
        {
            HideList();
            return;
        }
        if (Input.WentDown(KeyCode.Return) || Input.WentDown(KeyCode.KeypadEnter))
        {
            // The Return that opened the list must not also confirm an item in the same frame.
            if (Time.Frame != frameAtOpen) Confirm();
            return;
        }
        if (inputField.IsEditing) HandleTyping();
        MoveByPressedKeys();
        MoveByHeldKeys();
        CloseIfFocusLost();
    }

    private void HandleTyping()
    {
        // Up and down move through the list, not the caret.
        if (Input.IsHeld(KeyCode.UpArrow) || Input.IsHeld(KeyCode.DownArrow)) inputField.Caret = lastCaretPosition;
        List<TweakableDropdownItem> shown = enabledItems;
        // Tab completes the text with the selected item's name; UpdateSearch below then treats it
        // like typed text.
        if (Input.WentDown(KeyCode.Tab) && arrowSelectIndex >= 0 && arrowSelectIndex < shown.Count)
            inputField.Value = shown[arrowSelectIndex].localizedValue;
        UpdateSearch();
        lastCaretPosition = inputField.Caret;
    }

    private void UpdateSearch()
    {
        // Without this check the search would run every frame and put the selection back to the
        // first item.
        if (inputField.Value == lastSearchText) return;
        lastSearchText = inputField.Value;
        SearchItem(lastSearchText);
    }

    private void MoveByPressedKeys()
    {
        bool up = Input.WentDown(KeyCode.UpArrow), down = Input.WentDown(KeyCode.DownArrow);
        int move = (down ? 1 : 0) - (up ? 1 : 0);
        int pages = (Input.WentDown(KeyCode.PageDown) ? 1 : 0) - (Input.WentDown(KeyCode.PageUp) ? 1 : 0);
        bool jumps = (up || down)
            && (Input.IsControlHeld || Input.IsCommandHeld);
        if (jumps)
        {
            // -1 in an empty list, which MoveBy raises to 0. The call is needed even with a move
            // of 0, to show the new selection.
            arrowSelectIndex = down ? enabledItems.Count - 1 : 0;
            move = 0;
        }
        move += pages * visibleItemsCount;
        if (jumps || move != 0) MoveBy(move);
    }

    private void MoveByHeldKeys()
    {
        int move = OneIfHeld(KeyCode.DownArrow) - OneIfHeld(KeyCode.UpArrow);
        move += (OneIfHeld(KeyCode.PageDown) - OneIfHeld(KeyCode.PageUp)) * visibleItemsCount;
        bool anyHeld = Input.IsHeld(KeyCode.DownArrow) || Input.IsHeld(KeyCode.UpArrow)
            || Input.IsHeld(KeyCode.PageDown) || Input.IsHeld(KeyCode.PageUp);
        if (!anyHeld)
        {
            holdTimer = autoscrollTimer = 0;
            return;
        }
        holdTimer += Time.RealDelta;
        // The second timer starts only after this delay, so the first repeat comes after roughly
        // both times together. Each repeat is one step, however long the frame was.
        if (holdTimer <= secondsForHold) return;
        autoscrollTimer += Time.RealDelta;
        if (autoscrollTimer <= autoScrollInterval) return;
        autoscrollTimer = 0;
        MoveBy(move);
    }

    /// <summary>
    /// The frame of the press doesn't count, because MoveByPressedKeys has already moved for it.
    /// </summary>
    private static int OneIfHeld(KeyCode key) => Input.IsHeld(key) && !Input.WentDown(key) ? 1 : 0;

    private void MoveBy(int move)
    {
        // Stops at both ends instead of wrapping. The inner Max matters for an empty list, since
        // Math.Clamp throws if the upper limit is below the lower one.
        arrowSelectIndex = Math.Clamp(arrowSelectIndex + move, 0, Math.Max(0, enabledItems.Count - 1));
        UpdateArrowSelection();
    }

    /// <summary>
    /// Closes the list after a click elsewhere or a change of focus; a click inside leaves the focus with the field.
    /// </summary>
    private void CloseIfFocusLost()
    {
        if (currentSelectedDropdown == this) return;
        // The list closes if something else has the focus, or if the pointer is outside and no
        // drag is going on. Otherwise the field gets the focus back, once per finished drag.
        if (Interface.Selected != null || (!IsUnderPointer() && !dropdownScrollDragHandler.isDragging)) HideList();
        else if (releasedDragging)
        {
            releasedDragging = false;
            inputField.Focus();
        }
    }

    private bool IsUnderPointer()
    {
        foreach (Graphic graphic in Interface.UnderPointer)
            if (graphic.Object.GetInParents<TweakableDropdown>() == this) return true;
        return false;
    }

    private void Confirm()
    {
        // Update the search first: players who type quickly may press Return before the list has followed the last letter.
        UpdateSearch();
        List<TweakableDropdownItem> shown = enabledItems;
        // Without a match, a suggestive list adds the typed text as a new item. A missing
        // criterion gives null, which is not false, so it permits this.
        if (arrowSelectIndex >= 0 && arrowSelectIndex < shown.Count) SelectItem(shown[arrowSelectIndex]);
        else if (shown.Count == 0 && suggestiveList && suggestiveListItemAppendCriteria?.Invoke(lastSearchText) != false)
            AddItem(lastSearchText, tryRevertSelection: false);
        else HideList();
    }

    /// <summary>Scrolls only if part of the row is out of view, and just far enough to show it.</summary>
    private void ScrollToRow(int row, int count)
    {
        // The rows all fit, so the list goes to its top, which is position 1. This also keeps
        // hiddenRows below from being 0.
        if (count <= visibleItemsCount)
        {
            dropdownScroll.VerticalNormalizedPosition = 1;
            return;
        }
        // With 12 rows and 5 visible, 7 are hidden, and row 5 would be the first one shown at (7 -
        // 5) / 7 = 2/7.
        float hiddenRows = count - visibleItemsCount, positionAsFirst = (hiddenRows - row) / hiddenRows,
            current = dropdownScroll.VerticalNormalizedPosition;
        // Half a row of tolerance absorbs rounding. From the top, row 4 stays put (4.5 < 5), but
        // row 5 doesn't (5.5), so the list moves to (12 - 1 - 5) / 7 = 6/7, where row 5 is the
        // last one shown.
        if (current > positionAsFirst && 0.5f / hiddenRows + (current - positionAsFirst) < visibleItemsCount / hiddenRows) return;
        dropdownScroll.VerticalNormalizedPosition = current >= positionAsFirst + 0.5f / hiddenRows
            ? Math.Max(0, count - 1 - row) / hiddenRows
            : positionAsFirst;
    }
}
