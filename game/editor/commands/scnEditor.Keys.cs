/*
 * Turns key presses into editor commands. RegisterKeybinds fills keybindManager with pairs of a
 * key combination and an EditorAction, and has to run before HandleKeyboardActions can find a
 * command there. HandleKeyboardActions decides who gets the keyboard: open windows, popups and
 * focused controls come first, otherwise keybindManager executes the commands of the pressed
 * combinations. Escape and Control + S are also tested directly, because they have to work in
 * states where the table is bypassed. Some combinations have several commands, some of which check
 * in Execute whether they apply.
 */
namespace Tessaroon;

/// <summary>The table of keyboard shortcuts. Most of the list of shortcuts is generated from it, in the same order.</summary>
public sealed partial class scnEditor
{
    /// <summary>
    /// Short names keep the table readable. The values are combined with the | operator, and
    /// BackQuote takes part as a modifier although it is an ordinary key.
    /// </summary>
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

    /// <summary>
    /// Also counts a field that was being edited when the frame began, so that the key press that
    /// ends an edit doesn't trigger a shortcut in the same frame.
    /// </summary>
    private static bool IsTyping => TextField.IsAnyEditing || TextField.WasEditingAtFrameStart;
    /// <summary>
    /// Wider than IsTyping: it is also true while a properties panel handles keys without any text
    /// being edited. In that state, shortcuts with Control still work.
    /// </summary>
    private static bool IsUIHandlingKeys => IsTyping || PropertiesPanel.IsAnyHandlingKeys;

    /// <summary>
    /// Goes through the layers in order of precedence, and at most one branch acts per call. Each
    /// condition relies on the earlier ones being false, so moving a branch changes what a key
    /// reaches. For example, with a popup over an open panel, the first Escape hides only the
    /// popup, and the panel needs a second press.
    /// </summary>
    private void HandleKeyboardActions()
    {
        if (notifications.IsWindowOpen)
        {
            // Escape is the only key handled while this window is open; even Control + S is
            // ignored.
            if (new EditorKeybind(KeyCode.Escape).IsPressed()) notifications.Dismiss();
        }
        else if (popups.IsShowing)
        {
            // As above, the other keys are swallowed until the popup is gone.
            if (new EditorKeybind(KeyCode.Escape).IsPressed()) ShowPopup(false, PopupType.GenericText);
        }
        else if (colorPickerPopup.WasOpenThisFrame || gradientEditorPopup.WasOpenThisFrame || componentsSheet.IsOpen)
        {
            // Handle only Escape and Control + S: a picked colour must be stored before another key selects a different event.
            if (!IsTyping && new EditorKeybind(KeyCode.Escape).IsPressed()) PopPopupBlocker();
            else if (!particleEditor.IsOpen && new EditorKeybind(Control, KeyCode.S).IsPressed())
                new SaveLevelEditorAction().Execute(this);
        }
        else if (!Popup.IsAnyHandlingKeys && !prefsMenu.IsOpen && !particleEditor.IsOpen)
        {
            // Tested before the panel and typing checks, so the pad's cancel input asks to quit
            // even while a panel is open or a text field is edited.
            if (QelInput.WentDownOnPad(InputAction.Cancel)) TryQuitToMenu();
            // Escape first closes panels over the level, and keeps the selection.
            else if (IsPanelOpen && !IsTyping && new EditorKeybind(KeyCode.Escape).IsPressed()) CloseAllPanels();
            // A control that was focused with the Tab key receives all keys without Control, until Escape or the left mouse
            // button is pressed.
            else if (!IsUIHandlingKeys || QelInput.holdingControl && !IsTyping) keybindManager.ExecutePressedActions();
            else if (!IsTyping && new EditorKeybind(KeyCode.Escape).IsPressed()) DeselectAnyUIObject();
            // Also save while a text field is edited. The command ends the edit first, so that the typed value is saved too.
            else if (new EditorKeybind(Control, KeyCode.S).IsPressed()) new SaveLevelEditorAction().Execute(this);
            // The field of the find-tile panel has the focus, but accepts only digits, so this shortcut can close the panel.
            else if (findPanels.FloorPanel.IsOpen && new EditorKeybind(Alt, KeyCode.Semicolon).IsPressed())
            {
                // Take the focus from the field before its panel goes away. The toggle then closes
                // the panel, since the condition has established that it is open.
                DeselectAnyUIObject();
                ToggleFindFloorPanel();
            }
        }
    }

    /// <summary>
    /// The order of these calls, and of the bindings inside them, is visible to the user through
    /// the list of shortcuts. A new command belongs beside related ones, not simply at the end.
    /// </summary>
    private void RegisterKeybinds()
    {
        RegisterBasicKeys();
        RegisterSelectionAndDeletionKeys();
        RegisterShapeKeys();
        RegisterEventKeys();
        RegisterNavigationAndPlayOptionKeys();
        RegisterFileKeys();
        RegisterInterfaceKeys();
        for (int digit = 0; digit <= 9; digit++)
        {
            // The codes from Alpha0 to Alpha9 are consecutive, so adding the digit gives its key:
            // 3 gives Alpha3. The digit itself is passed on, including 0.
            Bind(None, KeyCode.Alpha0 + digit, new AddNumberedEventEditorAction(digit));
            Bind(Control, KeyCode.Alpha0 + digit, new SelectEventCategoryEditorAction(digit));
        }
        // Each call adds 35 bindings: 17 path keys without back-quote, the same 17 with it, and
        // one for Tab. Shift needs its own set because modifiers are part of the combination, but
        // the commands get the same letters.
        RegisterPathKeys(None);
        RegisterPathKeys(Shift);
    }

    /// <summary>
    /// All bindings in this table pass through here. By default Control may stand for Command, and
    /// the key is not taken by its physical position; only the shortcuts panel changes the first
    /// setting, and only the path keys change the second.
    /// </summary>
    private void Bind(KeyModifier modifiers, KeyCode key, EditorAction action, bool ctrlIsCmd = true, bool isPhysicalKey = false) =>
        keybindManager.RegisterKeybind(new EditorKeybind(modifiers, key, ctrlIsCmd, isPhysicalKey), action);

    /// <summary>
    /// Combinations here may differ only in their modifiers: Control + Z undoes, and Control +
    /// Shift + Z redoes. Check the other groups too before adding one, since a key can occur in
    /// several of them.
    /// </summary>
    private void RegisterBasicKeys()
    {
        Bind(None, KeyCode.Tab, new CreateMidspinFloorEditorAction());
        Bind(Shift, KeyCode.Space, new Create360FloorEditorAction());
        Bind(None, KeyCode.P, new PlayEditorAction());
        Bind(Control, KeyCode.P, new PlayWithSpeedEditorAction());
        Bind(None, KeyCode.Space, new PlayEditorAction());
        Bind(Control, KeyCode.Space, new PlayWithSpeedEditorAction());
        Bind(Control, KeyCode.C, new CopyFloorEditorAction());
        Bind(Control, KeyCode.X, new CutFloorEditorAction());
        Bind(Control, KeyCode.V, new PasteFloorEditorAction());
        Bind(Control | Alt, KeyCode.V, new PasteFloorWithoutDecorationsEditorAction());
        Bind(Control, KeyCode.Z, new UndoEditorAction());
        Bind(Control | Shift, KeyCode.Z, new RedoEditorAction());
        Bind(Control, KeyCode.Y, new RedoEditorAction());
        Bind(None, KeyCode.Return, new CreateArbitraryFloorAction());
    }

    private void RegisterSelectionAndDeletionKeys()
    {
        Bind(None, KeyCode.LeftArrow, new SelectPreviousFloorEditorAction());
        Bind(None, KeyCode.RightArrow, new SelectNextFloorEditorAction());
        Bind(Shift, KeyCode.LeftArrow, new MoveSelectionLeftEditorAction());
        Bind(Shift, KeyCode.RightArrow, new MoveSelectionRightEditorAction());
        Bind(Control, KeyCode.LeftArrow, new SelectFirstFloorEditorAction());
        // Unlike Control + LeftArrow above, Home leaves the key to the list of decorations when
        // that list is handling keys.
        Bind(None, KeyCode.Home, new SelectFirstFloorEditorAction(yieldsToDecorationsList: true));
        Bind(Control, KeyCode.RightArrow, new SelectLastFloorEditorAction());
        Bind(None, KeyCode.End, new SelectLastFloorEditorAction(yieldsToDecorationsList: true));
        Bind(Control | Shift, KeyCode.LeftArrow, new SelectToFirstFloorEditorAction());
        Bind(Control | Shift, KeyCode.RightArrow, new SelectToLastFloorEditorAction());
        // Backspace and Delete are bound a second time in RegisterEventKeys, for decorations.
        // Changing one of these keys here leaves its other binding in place.
        Bind(None, KeyCode.Backspace, new DeleteFloorsEditorAction(backwards: true));
        Bind(None, KeyCode.Delete, new DeleteFloorsEditorAction(backwards: false));
        Bind(Control, KeyCode.Backspace, new DeletePrecedingFloorsEditorAction());
        Bind(Control, KeyCode.Delete, new DeleteSubsequentFloorsEditorAction());
        // Keep this before the binding that deselects. This command acts only when nothing is
        // selected; if it ran after the other on the same press, it would find the selection
        // already cleared and toggle the panel as well.
        Bind(None, KeyCode.Escape, new ToggleFileActionsPanelEditorAction());
        Bind(None, KeyCode.Escape, new DeselectAllEditorAction());
    }

    private void RegisterShapeKeys()
    {
        // Control + L also locks the selected decorations, through a second binding in
        // RegisterEventKeys.
        Bind(Control, KeyCode.L, new FlipFloorsHorizontalEditorAction());
        Bind(Control | Shift, KeyCode.L, new FlipFloorsVerticalEditorAction());
        Bind(Control, KeyCode.Comma, new RotateFloors90CounterClockwiseEditorAction());
        Bind(Control, KeyCode.Period, new RotateFloors90ClockwiseEditorAction());
        Bind(Control, KeyCode.Slash, new RotateFloors180EditorAction());
        Bind(None, KeyCode.F5, new CreatePentagonEditorAction());
        Bind(Shift, KeyCode.F5, new CreateUpsideDownPentagonEditorAction());
        Bind(None, KeyCode.F7, new CreateHeptagonEditorAction());
        Bind(Shift, KeyCode.F7, new CreateUpsideDownHeptagonEditorAction());
    }

    private void RegisterEventKeys()
    {
        Bind(Control | Shift, KeyCode.C, new CopyEventsEditorAction());
        Bind(Control | Shift, KeyCode.X, new CutEventsEditorAction());
        Bind(Control | Alt, KeyCode.C, new CopyAllSameTypeEventsEditorAction());
        Bind(Control | Alt, KeyCode.X, new CutAllSameTypeEventsEditorAction());
        Bind(Control | Shift, KeyCode.V, new PasteEventsEditorAction(alsoPasteDecorations: true));
        // Alt leaves out the decorations, as it does for Control + Alt + V when pasting tiles.
        Bind(Control | Shift | Alt, KeyCode.V, new PasteEventsEditorAction(alsoPasteDecorations: false));
        Bind(Control | Shift, KeyCode.E, new CopyTrackColorEditorAction());
        Bind(Control | Shift, KeyCode.R, new PasteTrackColorEditorAction());
        Bind(Control | Shift, KeyCode.T, new PasteTrackColorSingleTileEditorAction());
        // These two digits are also bound alone and with Control in RegisterKeybinds, so only the
        // added Shift tells the commands apart.
        Bind(Control | Shift, KeyCode.Alpha1, new CopyHitSoundEditorAction());
        Bind(Control | Shift, KeyCode.Alpha2, new PasteHitSoundSingleTileEditorAction());
        Bind(Control, KeyCode.L, new LockSelectedDecorationsEditorAction());
        Bind(Control, KeyCode.D, new DuplicateDecorationsEditorAction());
        Bind(None, KeyCode.Backspace, new DeleteDecorationsEditorAction());
        Bind(None, KeyCode.Delete, new DeleteDecorationsEditorAction());
    }

    private void RegisterNavigationAndPlayOptionKeys()
    {
        Bind(Alt, KeyCode.B, new ToggleBookmarkEditorAction());
        Bind(Alt, KeyCode.LeftArrow, new SelectPreviousBookmarkEditorAction(selectRelative: true));
        Bind(Alt, KeyCode.RightArrow, new SelectNextBookmarkEditorAction(selectRelative: true));
        Bind(Alt, KeyCode.Semicolon, new ToggleFindFloorPanelEditorAction());
        Bind(Alt, KeyCode.F, new ToggleFindCommentPanelEditorAction());
        Bind(Alt, KeyCode.E, new ToggleFindEventPanelEditorAction());
        // A and N are also path keys. Without Alt, both the toggle and the command that adds a
        // tile are bound to the key, and the toggle checks the selection and the path lock itself.
        // The bindings with Alt work regardless of the selection.
        Bind(None, KeyCode.A, new ToggleAutoEditorAction());
        Bind(Alt, KeyCode.A, new ToggleAutoEditorAction());
        Bind(None, KeyCode.N, new ToggleNoFailEditorAction());
        Bind(Alt, KeyCode.N, new ToggleNoFailEditorAction());
    }

    private void RegisterFileKeys()
    {
        Bind(Control, KeyCode.S, new SaveLevelEditorAction());
        Bind(Control | Shift, KeyCode.S, new SaveLevelAsEditorAction(newLevel: false));
        Bind(Control, KeyCode.O, new OpenLevelEditorAction());
        Bind(Control, KeyCode.U, new OpenUrlEditorAction());
        Bind(Control | Shift, KeyCode.O, new OpenRecentEditorAction(checkCtrl: false));
        Bind(Control, KeyCode.N, new NewLevelEditorAction());
        Bind(Control | Shift, KeyCode.P, new OpenPreferencesEditorAction());
    }

    private void RegisterInterfaceKeys()
    {
        // The same keys zoom the camera alone and the interface with Control.
        Bind(None, KeyCode.Minus, new ZoomOutCameraEditorAction());
        Bind(None, KeyCode.KeypadMinus, new ZoomOutCameraEditorAction());
        Bind(None, KeyCode.Equals, new ZoomInCameraEditorAction());
        Bind(None, KeyCode.KeypadPlus, new ZoomInCameraEditorAction());
        Bind(Control, KeyCode.Minus, new ZoomOutUiEditorAction());
        Bind(Control, KeyCode.KeypadMinus, new ZoomOutUiEditorAction());
        Bind(Control, KeyCode.Equals, new ZoomInUiEditorAction());
        // The list of shortcuts names the first and last key of a command, so bind the one without a name in between.
        Bind(Control, FindPlusKey(), new ZoomInUiEditorAction());
        Bind(Control, KeyCode.KeypadPlus, new ZoomInUiEditorAction());
        Bind(None, KeyCode.UpArrow, new CyclePreviousEventTabEditorAction());
        Bind(None, KeyCode.DownArrow, new CycleNextEventTabEditorAction());
        Bind(Shift, KeyCode.UpArrow, new CyclePreviousSelectedEventEditorAction());
        Bind(Shift, KeyCode.DownArrow, new CycleNextSelectedEventEditorAction());
        Bind(None, KeyCode.LeftBracket, new ShowPreviousEventPageEditorAction());
        Bind(None, KeyCode.RightBracket, new ShowNextEventPageEditorAction());
        Bind(Shift, KeyCode.LeftBracket, new ShowFirstEventPageEditorAction());
        Bind(Shift, KeyCode.RightBracket, new ShowLastEventPageEditorAction());
        Bind(Control, KeyCode.Q, new TryQuitToMenuEditorAction());
        // Control is kept literal here, because Command + H is the system shortcut that hides an
        // application on macOS.
        Bind(Control, KeyCode.H, new ToggleShortcutsPanelEditorAction(), ctrlIsCmd: false);
        Bind(Shift, KeyCode.F1, new ShowCopyrightPopupEditorAction());
        Bind(Control | Alt, KeyCode.L, new OpenLogDirectoryEditorAction());
        Bind(Control, KeyCode.F, new ToggleFloorNumsEditorAction());
        Bind(Control | Shift, KeyCode.F, new ShowCurrentFloorNumberEditorAction());
    }

    /// <summary>
    /// The key that types a plus without Shift. German, Spanish and Italian keyboards have it at the position of "]" on a US one,
    /// and Portuguese ones at that of "[", so it has the code of that key. On Scandinavian ones it has the code of its character.
    /// </summary>
    private static KeyCode FindPlusKey()
    {
        // The label decides, not the code: where the key at "]" is labelled "+", RightBracket is
        // returned. If neither label matches, as on a US keyboard, the result is the code of the
        // character, 43. This is evaluated during registration, so a later change of layout has no
        // effect on the existing binding.
        KeyCode[] positions = [KeyCode.RightBracket, KeyCode.LeftBracket];
        return positions.FirstOrDefault(static key => Input.LabelOf(key) == "+", (KeyCode)'+');
    }

    /// <summary>
    /// The second loop takes the other letter of each entry: Y gives 'T' alone and 'o' with
    /// back-quote. Tab without modifiers is bound in RegisterBasicKeys, so only its back-quote form
    /// is added here.
    /// </summary>
    private void RegisterPathKeys(KeyModifier modifiers)
    {
        foreach ((KeyCode key, char letter, _) in pathKeys) BindPathKey(modifiers, key, letter);
        foreach ((KeyCode key, _, char letter) in pathKeys) BindPathKey(modifiers | BackQuote, key, letter);
        Bind(modifiers | BackQuote, KeyCode.Tab, new CreateMidspinFloorEditorAction());
    }

    /// <summary>
    /// The direction is carried by the letter, and the angle is a constant 0. The key is matched by
    /// position, so that the arrangement of the directions survives on other keyboard layouts.
    /// Without fullSpin, going straight back can delete the selected tile instead of adding one.
    /// </summary>
    private void BindPathKey(KeyModifier modifiers, KeyCode key, char letter) => Bind(modifiers, key,
        new CreateFloorWithCharOrAngleEditorAction(0, letter, pulseFloorButtons: true, fullSpin: false), isPhysicalKey: true);
}
