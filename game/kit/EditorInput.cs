namespace Tessaroon;

/// <summary>Keyboard and pointer helpers, mostly for the editor.</summary>
public static class EditorInput
{
    private const int ScreenEdgePixels = 10;

    private static bool IsMac => DeviceInfo.Platform == Platform.Mac;

    extension(QelEditorUtils)
    {
        /// <summary>Whether a Control key is held; on a Mac, a Command key.</summary>
        public static bool ControlIsPressed() =>
            IsMac ? Input.IsCommandHeld : Input.IsControlHeld;

        /// <summary>
        /// Whether the key goes down in this frame while the requested modifiers are held; false if none is requested.
        /// </summary>
        public static bool CheckForKeyCombo(bool control, bool shift, KeyCode key) =>
            (control || shift) && Input.WentDown(key) && (!control || ControlIsPressed()) && (!shift || Input.IsShiftHeld);

        public static string KeyComboToString(bool control, bool shift, KeyCode keyCode, bool ctrlIsCmd = true) =>
            KeyComboToString(control, shift, alt: false, keyCode, ctrlIsCmd);

        public static string KeyComboToString(bool control, bool shift, bool alt, KeyCode keyCode, bool ctrlIsCmd = true)
        {
            string text = "";
            if (control) text += IsMac && ctrlIsCmd ? "cmd-" : "ctrl-";
            if (shift) text += "shift-";
            if (alt) text += IsMac ? "opt-" : "alt-";
            return text + NameOf(keyCode).ToLowerInvariant();
        }

        public static bool CheckPlayerLogKeyCombo() =>
            Input.WentDown(KeyCode.L) && Input.IsControlHeld && (Input.IsAltHeld || Input.IsShiftHeld);

        public static bool CheckPointerInObject(SceneObject target)
        {
            Vector3 position = target.Transform.ToLocal(new Vector3(Input.MousePosition, 0));
            return target.RectTransform.ContainsLocal(new Vector2(position.X, position.Y));
        }

        public static bool CheckPointerInObject(Component target) => CheckPointerInObject(target.Object);

        /// <summary>The objects of the interface under the pointer that take it, the topmost first.</summary>
        public static List<SceneObject> ObjectsAtPointer() =>
            Interface.UnderPointer.Reverse().Select(static graphic => graphic.Object).ToList();

        public static bool MouseOnScreenEdge
        {
            get
            {
                Vector2 mouse = Input.MousePosition;
                return mouse.X < ScreenEdgePixels || mouse.Y < ScreenEdgePixels
                    || mouse.X > Window.Width - ScreenEdgePixels || mouse.Y > Window.Height - ScreenEdgePixels;
            }
        }

        public static T? GetComponentInAllParents<T>(SceneObject target) where T : class => target.GetInParents<T>();
    }

    private static string NameOf(KeyCode keyCode)
    {
        if (Input.LabelOf(keyCode) is { } label) return label;
        // The key that is labelled "delete" on a Mac is Backspace.
        if (IsMac && keyCode == KeyCode.Delete) return "fn-" + NameOf(KeyCode.Backspace);
        if (keyCode == AdditionalKeyCode.Scroll) return QelString.Get("KeyCode.Scroll");
        string name = QelString.GetWithCheck($"KeyCode.{keyCode}", out bool exists);
        return exists ? name : keyCode.ToString();
    }
}
