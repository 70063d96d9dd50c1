/*
 * Turns key and pad presses into jumps on the map or travel to another scene. The map's Update
 * runs the three handlers in turn, after its check for a pause. They do not stop each other, so
 * one frame can trigger both a jump and a shortcut.
 */
namespace Tessaroon;

/// <summary>Keys and game pads: number keys jump to worlds, directions to the next one.</summary>
public sealed partial class scnLevelSelect
{
    private void HandleNumberKeys()
    {
        if (GCS.d_drumcontroller && Input.WentDown(KeyCode.End)) JumpAndWipeWithKey(0, false);
        // The back quote jumps to 0, as the digit 0 does, and skips the digits. Otherwise the
        // lowest digit wins: if 3 and 7 go down in the same frame, only 3 is used.
        if (Input.WentDown(KeyCode.BackQuote)) JumpAndWipeWithKey(0, false);
        else
            for (int digit = 0; digit <= 9; digit++)
            {
                if (!Input.WentDown(KeyCode.Alpha0 + digit)) continue;
                JumpAndWipeWithKey(digit, false);
                return;
            }
    }

    private void HandleGamepad()
    {
        if (QelInput.WentDownOnPad(InputAction.Left)) JumpHorizontal(-1);
        else if (QelInput.WentDownOnPad(InputAction.Right)) JumpHorizontal(1);
        else if (QelInput.WentDownOnPad(InputAction.Up)) JumpVertical(1);
        else if (QelInput.WentDownOnPad(InputAction.Down)) JumpVertical(-1);
    }

    /// <summary>Whether this release has worlds for April's joke map.</summary>
    private static bool HasJokerWorlds => GCNS.worldData.Keys.Any(GCNS.IsJokerWorld);

    private void HandleShortcuts()
    {
        if (WasPressed(KeyCode.E)) controller.PortalTravelAction(Portal.EditorScene);
        if (IsAprilFools() && HasJokerWorlds && WasPressed(KeyCode.J)) controller.PortalTravelAction(Portal.FoolJoker);
        // While this flag is set, only the two shortcuts above work.
        if (GCS.FOOL_JOKER) return;
        if (IsAvailable(zephraneManager) && WasPressed(KeyCode.N)) controller.PortalTravelAction(Portal.PemmelDLCMap);
        if (IsAvailable(oxmireDLCManager) && WasPressed(KeyCode.V)) controller.PortalTravelAction(Portal.OxmireDLCMap);

        // The test for an installed expansion comes first, so a missing one is not asked for its
        // menu. The var pattern matches any value and only names the scene for the two tests after
        // it.
        static bool IsAvailable(DLCManager expansion) => expansion.installed
            && expansion.GetMenuScene() is var menu && menu != GCNS.sceneLevelSelect && Scenes.IsRegistered(menu);
        static bool WasPressed(KeyCode key) => QelEditorUtils.CheckForKeyCombo(control: true, shift: true, key);
    }
}
