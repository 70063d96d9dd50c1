/*
 * Checks the visible state of planets, such as orbit ring, tail, sprite, face and costume, in
 * running scenes. The tests save the look through Persistence before a scene or level is loaded,
 * then advance the virtual clock with the helpers of PlayTest and read the planets' renderers.
 * Levels follow the order LoadNew, Start, RunUntil or Play, while the menu scenes are loaded
 * directly and run for a fixed number of frames.
 */
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

public class PlanetLookTests : PlayTest
{
    /// <summary>
    /// Looked up anew at each access, so it follows the current controller and the planets that are
    /// in its ring at that moment.
    /// </summary>
    private static List<scrPlanet> Ring => Controller.planetarySystem.planetList;

    [Fact]
    public void Golden_planets_show_their_orbit_from_the_first_tile_and_a_third_one_has_a_tail()
    {
        foreach (bool isRed in new[] { true, false }) Persistence.SetPlayerColor(PlanetRenderer.goldColor, isRed);
        LoadNew("0, 0, 0, 0", """{"floor": 2, "eventType": "MultiPlanet", "planets": 3}""");
        Start();
        RunUntil(static () => Controller.currentState == States.PlayerControl);
        Assert.InRange(Controller.chosenPlanet.planetRenderer.ring.Transform.LocalScale.X, 1, 2);
        // Play checks isOver before each frame, so it stops as soon as tile 2 is reached, where
        // the event raises the ring to three planets.
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: static () => Controller.currentSeqID == 2);
        Assert.Equal(3, Ring.Count);
        Assert.All(Ring, static planet => Assert.True(planet.planetRenderer.tailParticles.IsEmitting));
    }

    /// <summary>The second attempt begins with planets that still have the look of the first one.</summary>
    [Fact]
    public void Additional_planets_are_invisible_until_they_join()
    {
        foreach (bool isRed in new[] { true, false }) Persistence.SetPlayerColor(PlanetRenderer.overseerColor, isRed);
        LoadNew("0, 0, 0, 0", """{"floor": 2, "eventType": "MultiPlanet", "planets": 3}""");
        for (int tries = 0; tries < 2; tries++)
        {
            Start();
            RunUntil(static () => Controller.currentState == States.PlayerControl);
            // Taken from planetGreen and not from Ring, because the checks begin before the third
            // planet joins at tile 2.
            PlanetRenderer third = Controller.planetarySystem.planetGreen.planetRenderer;
            Assert.Equal((false, false), (third.sprite.visible, third.tailParticles.IsEmitting));
            // Without isOver, this plays until the run is won or failed, so the next check sees
            // the planet well after it has joined.
            Play(KeyScript.WithDelay(0, Tiles, pitch: 1));
            Assert.Equal((true, true), (third.sprite.visible, third.tailParticles.IsEmitting));
            BeginAgain();
        }
    }

    /// <summary>The calibration scene has no path, and no planet that orbits another.</summary>
    [Theory]
    [InlineData(GCNS.sceneCalibration, false)]
    [InlineData(GCNS.sceneLevelSelectDesktop, true)]
    [InlineData(GCNS.sceneCustomLevelSelect, true)]
    [InlineData("scnPemmelMenu1", true)]
    public void Special_planet_looks_work_together_with_faces_in_different_scenes(string scene, bool hasOrbits)
    {
        foreach (Color look in (ReadOnlySpan<Color>)[PlanetRenderer.goldColor, PlanetRenderer.overseerColor, PlanetRenderer.rainbowColor])
        {
            Restart();
            foreach (bool isRed in new[] { true, false })
            {
                Persistence.SetPlayerColor(look, isRed);
                Persistence.SetEmojiMode(true, isRed);
            }
            // Counted after the restart and the saving, so that only errors from loading the scene
            // and its first 30 frames matter.
            int errors = Log.ErrorCount;
            Scenes.Load(scene);
            Frames(30);
            Assert.Equal(errors, Log.ErrorCount);
            List<PlanetRenderer> planets = World.FindAll<PlanetRenderer>();
            // One active ring is enough where orbits are expected, but in the calibration scene a
            // single one fails the test.
            Assert.Equal(hasOrbits, planets.Exists(static planet => planet.ring.Object.IsActive));
            Assert.All(planets, static planet => Assert.True(planet.faceSprite.SortingOrder > planet.sprite.meshRenderer.SortingOrder));
        }
    }

    [Fact]
    public void A_costume_replaces_the_face_until_it_is_taken_off()
    {
        Persistence.SetEmojiMode(true, red: true);
        Persistence.SetCostumeMode(true, red: true);
        LoadNew("0, 0");
        PlanetRenderer red = Controller.planetRed.planetRenderer;
        Assert.Equal((true, false), (red.costumeSprite!.Object.IsActive, red.faceHolder.Object.IsActive));
        Persistence.SetCostumeMode(false, red: true);
        // Applies the saved change to the planet that already exists. Emoji mode is still on, so
        // the face returns.
        red.LoadPlanetColor(isRed: true);
        Assert.Equal((false, true), (red.costumeSprite.Object.IsActive, red.faceHolder.Object.IsActive));
    }
}
