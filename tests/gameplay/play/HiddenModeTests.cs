/*
 * Checks the hidden ways into debug mode, by keys or a typed code, and the developer settings
 * applied at launch. The tests read the game's static switches, so the steps within a test build
 * on each other.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public sealed class HiddenModeTests : PlayTest
{
    /// <summary>The code must be typed within eight seconds after the player has reached a certain tile of the map.</summary>
    [Fact]
    public void Debug_mode_is_toggled_by_its_keys_or_by_a_code_typed_soon_after_reaching_a_tile()
    {
        Load(Orrery);
        Assert.False(GCS.allowDebug);
        Tap(KeyCode.F2);
        Assert.True(QelC.debug);
        Host.Press(KeyCode.LeftShift);
        foreach (KeyCode key in new[] { KeyCode.Z, KeyCode.M, KeyCode.W }) Tap(key);
        Host.Release(KeyCode.LeftShift);
        Assert.Equal((true, true, false), (GCS.d_stationary, GCS.d_freeroam, GCS.d_hitsounds));

        Host.Press(KeyCode.LeftControl);
        Tap(KeyCode.Home);
        Host.Release(KeyCode.LeftControl);
        Assert.False(QelC.debug);
        // Leaving debug mode also puts the switches back to their defaults.
        Assert.Equal((false, false, true), (GCS.d_stationary, GCS.d_freeroam, GCS.d_hitsounds));

        // The late attempt comes first, as a code that is taken leaves debug mode on. Backdating
        // the tile by 7 s leaves one second for typing.
        foreach ((double seconds, bool isTaken) in new[] { (9.0, false), (7.0, true) })
        {
            Controller.debugTileTime = Time.RealNow - seconds;
            foreach (char letter in "morvelix7") Tap(char.IsDigit(letter) ? KeyCode.Alpha7 : KeyCode.A + (letter - 'a'));
            Assert.Equal(isTaken, QelC.debug);
        }
    }

    [Fact]
    public void Environment_variables_unlock_developer_tools_and_set_exhibition_switches()
    {
        LaunchSwitches.Apply(developer: null, switches: null);
        Assert.Equal((false, false, false), (GCS.allowDebug, GCS.d_booth, GCS.d_judges));
        LaunchSwitches.Apply(developer: "1", switches: "d_booth, d_both,d_judges");
        Assert.Equal((true, true, true), (GCS.allowDebug, GCS.d_booth, GCS.d_judges));
        // The misspelt name is reported once and doesn't keep the names around it from being
        // applied.
        Assert.Single(Logged, static line => line.Contains("\"d_both\""));
    }
}
