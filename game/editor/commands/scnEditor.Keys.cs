namespace Tessaroon;

/// <summary>The table of keyboard shortcuts. Most of the list of shortcuts is generated from it, in the same order.</summary>
public sealed partial class scnEditor
{
    private const KeyModifier None = KeyModifier.None, Shift = KeyModifier.Shift, Control = KeyModifier.Control,
        Alt = KeyModifier.Alt, BackQuote = KeyModifier.BackQuote;

    /// <summary>
    /// Keys that add tiles, by their position on a US keyboard, where they are arranged like the directions. Each has a path
    /// letter, and a second one for when the back-quote key is held.
    /// </summary>
    private static readonly (KeyCode, char, char)[] pathKeys =
    [
        (KeyCode.D, 'R', 'R'), (KeyCode.W, 'U', 'U'), (KeyCode.A, 'L', 'L'), (KeyCode.S, 'D', 'D'), (KeyCode.X, 'D', 'D'),
        (KeyCode.E, 'E', 'E'), (KeyCode.Q, 'Q', 'Q'), (KeyCode.Z, 'Z', 'Z'), (KeyCode.C, 'C', 'C'), (KeyCode.Y, 'T', 'o'),
        (KeyCode.T, 'G', 'q'), (KeyCode.V, 'F', 'V'), (KeyCode.B, 'B', 'Y'), (KeyCode.J, 'J', 'p'), (KeyCode.H, 'H', 'W'),
        (KeyCode.N, 'N', 'x'), (KeyCode.M, 'M', 'A'),
    ];

    private static bool IsTyping => TextField.IsAnyEdited || TextField.WasAnyEdited;
    private static bool IsEditingText => IsTyping || PropertiesPanel.HasKeyboard;

    private void HandleKeyboardActions()
    {
        if (notifications.IsWindowOpen)
        {
            if (new EditorKeybind(KeyCode.Escape).IsPressed()) notifications.LeaveWindow();
        }
        else if (popups.IsShowing)
        {
            if (new EditorKeybind(KeyCode.Escape).IsPressed()) ShowPopup(false, PopupType.GenericText);
        }
        else if (colorPickerPopup.IsOpen || gradientEditorPopup.IsOpen || componentsSheet.IsOpen)
        {
            // Handle only Escape and Control + S: a picked colour must be stored before another key selects a different event.
            if (!IsTyping && new EditorKeybind(KeyCode.Escape).IsPressed()) PopPopupBlocker();
            else if (!particleEditor.IsOpen && new EditorKeybind(Control, KeyCode.S).IsPressed())
                new SaveLevelEditorAction().Execute(this);
        }
        else if (!Popup.HasKeys && !prefsMenu.IsOpen && !particleEditor.IsOpen)
        {
            if (QelInput.WentDownOnPad(InputAction.Cancel)) TryQuitToMenu();
            // Escape first closes panels over the level, and keeps the selection.
            else if (IsPanelOpen && !IsTyping && new EditorKeybind(KeyCode.Escape).IsPressed()) CloseAllPanels();
            // A control that was focused with the Tab key receives all keys without Control, until Escape or the left mouse
            // button is pressed.
            else if (!IsEditingText || QelInput.holdingControl && !IsTyping) keybindManager.ExecutePressedActions();
            else if (!IsTyping && new EditorKeybind(KeyCode.Escape).IsPressed()) DeselectAnyUIObject();
            // Also save while a text field is edited. The command ends the edit first, so that the typed value is saved too.
            else if (new EditorKeybind(Control, KeyCode.S).IsPressed()) new SaveLevelEditorAction().Execute(this);
            // The field of the find-tile panel has the focus, but accepts only digits, so this shortcut can close the panel.
            else if (findPanels.FloorPanel.IsOpen && new EditorKeybind(Alt, KeyCode.Semicolon).IsPressed())
            {
                DeselectAnyUIObject();
                ToggleFindFloorPanel();
            }
        }
    }

    private void RegisterKeybinds()
    {
        RegisterBasicKeys();
        RegisterSelectionKeys();
        RegisterTurningKeys();
        RegisterEventKeys();
        RegisterBookmarkKeys();
        RegisterFileKeys();
        RegisterViewKeys();
        for (int digit = 0; digit <= 9; digit++)
        {
            On(None, KeyCode.Alpha0 + digit, new AddNumberedEventEditorAction(digit));
            On(Control, KeyCode.Alpha0 + digit, new SelectEventCategoryEditorAction(digit));
        }
        RegisterPathKeys(None);
        RegisterPathKeys(Shift);
    }

    private void On(KeyModifier held, KeyCode key, EditorAction action, bool ctrlIsCmd = true, bool isPlace = false) =>
        keybindManager.RegisterKeybind(new EditorKeybind(held, key, ctrlIsCmd, isPlace), action);

    private void RegisterBasicKeys()
    {
        On(None, KeyCode.Tab, new CreateMidspinFloorEditorAction());
        On(Shift, KeyCode.Space, new Create360FloorEditorAction());
        On(None, KeyCode.P, new PlayEditorAction());
        On(Control, KeyCode.P, new PlayWithSpeedEditorAction());
        On(None, KeyCode.Space, new PlayEditorAction());
        On(Control, KeyCode.Space, new PlayWithSpeedEditorAction());
        On(Control, KeyCode.C, new CopyFloorEditorAction());
        On(Control, KeyCode.X, new CutFloorEditorAction());
        On(Control, KeyCode.V, new PasteFloorEditorAction());
        On(Control | Alt, KeyCode.V, new PasteFloorWithoutDecorationsEditorAction());
        On(Control, KeyCode.Z, new UndoEditorAction());
        On(Control | Shift, KeyCode.Z, new RedoEditorAction());
        On(Control, KeyCode.Y, new RedoEditorAction());
        On(None, KeyCode.Return, new CreateArbitraryFloorAction());
    }

    private void RegisterSelectionKeys()
    {
        On(None, KeyCode.LeftArrow, new SelectPreviousFloorEditorAction());
        On(None, KeyCode.RightArrow, new SelectNextFloorEditorAction());
        On(Shift, KeyCode.LeftArrow, new MoveSelectionLeftEditorAction());
        On(Shift, KeyCode.RightArrow, new MoveSelectionRightEditorAction());
        On(Control, KeyCode.LeftArrow, new SelectFirstFloorEditorAction());
        On(None, KeyCode.Home, new SelectFirstFloorEditorAction(isOfList: true));
        On(Control, KeyCode.RightArrow, new SelectLastFloorEditorAction());
        On(None, KeyCode.End, new SelectLastFloorEditorAction(isOfList: true));
        On(Control | Shift, KeyCode.LeftArrow, new SelectToFirstFloorEditorAction());
        On(Control | Shift, KeyCode.RightArrow, new SelectToLastFloorEditorAction());
        On(None, KeyCode.Backspace, new DeleteFloorsEditorAction(backwards: true));
        On(None, KeyCode.Delete, new DeleteFloorsEditorAction(backwards: false));
        On(Control, KeyCode.Backspace, new DeletePrecedingFloorsEditorAction());
        On(Control, KeyCode.Delete, new DeleteSubsequentFloorsEditorAction());
        On(None, KeyCode.Escape, new ToggleFileActionsPanelEditorAction());
        On(None, KeyCode.Escape, new DeselectAllEditorAction());
    }

    private void RegisterTurningKeys()
    {
        On(Control, KeyCode.L, new FlipFloorsHorizontalEditorAction());
        On(Control | Shift, KeyCode.L, new FlipFloorsVerticalEditorAction());
        On(Control, KeyCode.Comma, new RotateFloors90CounterClockwiseEditorAction());
        On(Control, KeyCode.Period, new RotateFloors90ClockwiseEditorAction());
        On(Control, KeyCode.Slash, new RotateFloors180EditorAction());
        On(None, KeyCode.F5, new CreatePentagonEditorAction());
        On(Shift, KeyCode.F5, new CreateUpsideDownPentagonEditorAction());
        On(None, KeyCode.F7, new CreateHeptagonEditorAction());
        On(Shift, KeyCode.F7, new CreateUpsideDownHeptagonEditorAction());
    }

    private void RegisterEventKeys()
    {
        On(Control | Shift, KeyCode.C, new CopyEventsEditorAction());
        On(Control | Shift, KeyCode.X, new CutEventsEditorAction());
        On(Control | Alt, KeyCode.C, new CopyAllSameTypeEventsEditorAction());
        On(Control | Alt, KeyCode.X, new CutAllSameTypeEventsEditorAction());
        On(Control | Shift, KeyCode.V, new PasteEventsEditorAction(alsoPasteDecorations: true));
        On(Control | Shift | Alt, KeyCode.V, new PasteEventsEditorAction(alsoPasteDecorations: false));
        On(Control | Shift, KeyCode.E, new CopyTrackColorEditorAction());
        On(Control | Shift, KeyCode.R, new PasteTrackColorEditorAction());
        On(Control | Shift, KeyCode.T, new PasteTrackColorSingleTileEditorAction());
        On(Control | Shift, KeyCode.Alpha1, new CopyHitSoundEditorAction());
        On(Control | Shift, KeyCode.Alpha2, new PasteHitSoundSingleTileEditorAction());
        On(Control, KeyCode.L, new LockSelectedDecorationsEditorAction());
        On(Control, KeyCode.D, new DuplicateDecorationsEditorAction());
        On(None, KeyCode.Backspace, new DeleteDecorationsEditorAction());
        On(None, KeyCode.Delete, new DeleteDecorationsEditorAction());
    }

    private void RegisterBookmarkKeys()
    {
        On(Alt, KeyCode.B, new ToggleBookmarkEditorAction());
        On(Alt, KeyCode.LeftArrow, new SelectPreviousBookmarkEditorAction(selectRelative: true));
        On(Alt, KeyCode.RightArrow, new SelectNextBookmarkEditorAction(selectRelative: true));
        On(Alt, KeyCode.Semicolon, new ToggleFindFloorPanelEditorAction());
        On(Alt, KeyCode.F, new ToggleFindCommentPanelEditorAction());
        On(Alt, KeyCode.E, new ToggleFindEventPanelEditorAction());
        On(None, KeyCode.A, new ToggleAutoEditorAction());
        On(Alt, KeyCode.A, new ToggleAutoEditorAction());
        On(None, KeyCode.N, new ToggleNoFailEditorAction());
        On(Alt, KeyCode.N, new ToggleNoFailEditorAction());
    }

    private void RegisterFileKeys()
    {
        On(Control, KeyCode.S, new SaveLevelEditorAction());
        On(Control | Shift, KeyCode.S, new SaveLevelAsEditorAction(newLevel: false));
        On(Control, KeyCode.O, new OpenLevelEditorAction());
        On(Control, KeyCode.U, new OpenUrlEditorAction());
        On(Control | Shift, KeyCode.O, new OpenRecentEditorAction(checkCtrl: false));
        On(Control, KeyCode.N, new NewLevelEditorAction());
        On(Control | Shift, KeyCode.P, new OpenPreferencesEditorAction());
    }

    private void RegisterViewKeys()
    {
        On(None, KeyCode.Minus, new ZoomOutCameraEditorAction());
        On(None, KeyCode.KeypadMinus, new ZoomOutCameraEditorAction());
        On(None, KeyCode.Equals, new ZoomInCameraEditorAction());
        On(None, KeyCode.KeypadPlus, new ZoomInCameraEditorAction());
        On(Control, KeyCode.Minus, new ZoomOutUiEditorAction());
        On(Control, KeyCode.Equals, new ZoomInUiEditorAction());
        On(None, KeyCode.UpArrow, new CyclePreviousEventTabEditorAction());
        On(None, KeyCode.DownArrow, new CycleNextEventTabEditorAction());
        On(Shift, KeyCode.UpArrow, new CyclePreviousSelectedEventEditorAction());
        On(Shift, KeyCode.DownArrow, new CycleNextSelectedEventEditorAction());
        On(None, KeyCode.LeftBracket, new ShowPreviousEventPageEditorAction());
        On(None, KeyCode.RightBracket, new ShowNextEventPageEditorAction());
        On(Shift, KeyCode.LeftBracket, new ShowFirstEventPageEditorAction());
        On(Shift, KeyCode.RightBracket, new ShowLastEventPageEditorAction());
        On(Control, KeyCode.Q, new TryQuitToMenuEditorAction());
        On(Control, KeyCode.H, new ToggleShortcutsPanelEditorAction(), ctrlIsCmd: false);
        On(Shift, KeyCode.F1, new ShowCopyrightPopupEditorAction());
        On(Control | Alt, KeyCode.L, new OpenLogDirectoryEditorAction());
        On(Control, KeyCode.F, new ToggleFloorNumsEditorAction());
        On(Control | Shift, KeyCode.F, new ShowCurrentFloorNumberEditorAction());
    }

    private void RegisterPathKeys(KeyModifier held)
    {
        foreach ((KeyCode key, char letter, _) in pathKeys) OnPlace(held, key, letter);
        foreach ((KeyCode key, _, char letter) in pathKeys) OnPlace(held | BackQuote, key, letter);
        On(held | BackQuote, KeyCode.Tab, new CreateMidspinFloorEditorAction());
    }

    private void OnPlace(KeyModifier held, KeyCode key, char letter) => On(held, key,
        new CreateFloorWithCharOrAngleEditorAction(0, letter, pulseFloorButtons: true, fullSpin: false), isPlace: true);
}
