/*
 * Opens the editor's scene for derived tests and gives them short access to its level, text and
 * selection. OpenEditor must come first.
 */
using Tessaroon.Engine;
using Tessaroon.Tests.Gameplay;

namespace Tessaroon.Tests.Editor;

/// <summary>Edits levels in the editor's own scene.</summary>
public abstract class EditorTest : PlayTest
{
    protected static scnEditor Editor => scnEditor.instance;
    protected static LevelData Level => Editor.levelData;
    /// <summary>
    /// Encoded anew at each use. The name hides System.IO.File, which tests therefore write out in
    /// full.
    /// </summary>
    protected static string File => Level.Encode();

    protected void OpenEditor()
    {
        Persistence.acceptedAgreement = true;
        Scenes.Load(GCNS.sceneEditor);
        Host.RunFrame();
        RunUntil(static () => Editor.OrNull() is { initialized: true });
        Host.RunFrame();
    }

    protected static void Select(int tile) => Editor.SelectFloor(Editor.floors[tile]);
    /// <summary>
    /// Throws unless exactly one tile is selected.
    /// </summary>
    protected static int Selected => Editor.selectedFloors.Single().seqID;
}
