namespace Tessaroon;

/// <summary>Keys and the pointer as the editor and the menus ask for them.</summary>
public static partial class QelEditorUtils
{
    /// <summary>Either Control key is held; on a Mac either Command key.</summary>
    public static bool ControlIsPressed() => false; // declared only

    /// <summary>True in the frame in which the key goes down while the asked modifiers are held.</summary>
    public static bool CheckForKeyCombo(bool control, bool shift, KeyCode key) => false; // declared only

    public static string KeyComboToString(bool control, bool shift, KeyCode keyCode, bool ctrlIsCmd = true) =>
        KeyComboToString(control, shift, false, keyCode, ctrlIsCmd);

    public static string KeyComboToString(bool control, bool shift, bool alt, KeyCode keyCode, bool ctrlIsCmd = true) => ""; // declared only

    public static bool CheckPlayerLogKeyCombo() => false; // declared only

    public static bool CheckPointerInObject(SceneObject thing) => false; // declared only
    public static bool CheckPointerInObject(Component thing) => CheckPointerInObject(thing.Object);

    /// <summary>Everything of the interface under the pointer, the topmost first.</summary>
    public static List<SceneObject> ObjectsAtPointer() => []; // declared only

    public static bool MouseOnScreenEdge => false; // declared only

    public static T? GetComponentInAllParents<T>(SceneObject thing) where T : class => thing.GetInParents<T>();
}
