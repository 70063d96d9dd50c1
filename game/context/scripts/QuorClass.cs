/*
 * Gives subclasses short names for the shared objects of the game. The properties hold nothing
 * themselves: each access asks QuorBase, or scrDecorationManager for the decorations, so a
 * subclass sees the current object even after it was replaced.
 */
namespace Tessaroon;

/// <summary>The shortcuts of <see cref="QuorBase"/> for classes that aren't scripts.</summary>
public abstract class QuorClass : QelClassDll
{
    /// <summary>
    /// Copied once when this type is initialised, unlike the properties below, which are evaluated
    /// at each access.
    /// </summary>
    public static readonly Color ClearWhite = QuorBase.ClearWhite;
    public static string currentLevel => QuorBase.currentLevel;

    public AudioManager audioManager => QuorBase.audioManager;
    public scrConductor conductor => QuorBase.conductor;
    public scrController controller => QuorBase.controller;
    public scrLevelMaker lm => QuorBase.lm;
    public scrUIController uiController => QuorBase.uiController;
    /// <summary>
    /// The "!" only quiets the compiler: while there is no instance, callers get null.
    /// </summary>
    public scrDecorationManager decorationManager => scrDecorationManager.instance!;
    public scnCLS cls => QuorBase.cls;
    public scnEditor editor => QuorBase.editor;
    public scnGame customLevel => QuorBase.customLevel;
    public scnLevelSelect levelSelect => QuorBase.levelSelect;
    public string levelPath => QuorBase.levelPath;
    public QelConstants gc => QuorBase.gc;
    public IReadOnlyDictionary<string, GCNS.WorldData> worldData => QuorBase.worldData;
    public bool isLevelEditor => QuorBase.isLevelEditor;
    public bool isCLS => QuorBase.isCLS;
    public bool isEditorBuild => QuorBase.isEditorBuild;
}
