/*
 * Attaches single effects to the tiles of a small level and starts them by hand, so no player has
 * to reach the tiles. Put adds an effect to a tile's object, StartEffect triggers it, and Pass
 * lets frames go by until its tweens should be over. Values checked directly after StartEffect
 * must change at once, and those checked after Pass may take time.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Effects that scenes of built-in levels add to their tiles.</summary>
public class StoryEffectTests : PlayTest
{
    /// <summary>
    /// Adds nothing to its base class and serves as the holder of the sparkle pools.
    /// </summary>
    private sealed class Script : PemmelBGScript;

    /// <summary>
    /// The effect must sit on the tile's own object, because several effects work out from there
    /// which tiles they affect.
    /// </summary>
    private static T Put<T>(int tile, T effect) where T : ffxPlusBase => (T)Tiles[tile].Object.Add(effect);

    public StoryEffectTests() => LoadNew("0, 0, 0, 0, 0, 0, 0, 0");

    /// <summary>
    /// Each frame is counted as a sixtieth of a second, so 0.2 s takes about 12 frames. Rounding
    /// can add one more.
    /// </summary>
    private void Pass(double seconds)
    {
        for (double at = 0; at < seconds; at += 1.0 / 60) Host.RunFrame();
    }

    [Fact]
    public void Fades_also_affect_child_objects()
    {
        var lamp = new SceneObject("Lamp");
        var glow = new SceneObject("Glow", lamp.Transform).Add<SpriteRenderer>();
        var word = SceneObject.MakeRect("Word", glow.Transform).Add<Text>();
        // The child starts inactive, so the fade has to switch it on as well. The word lies one
        // level deeper and shows that the fade reaches further than direct children.
        glow.Object.SetActive(false);
        Put(2, new ffxFadeIn { objFade = lamp, time = 0.1f, value = 0.25f }).StartEffect();
        Pass(0.2);
        Assert.Equal((true, 0.25f, 0.25f), (glow.Object.IsActive, glow.Color.A, word.Color.A));
        Put(2, new ffxFlashSprite { objFade = lamp, time = 0.5f }).StartEffect();
        // The flash is at full strength before any frame has run, and only its decay takes time.
        Assert.Equal(1, glow.Color.A);
        Pass(0.6);
        Assert.Equal(0, glow.Color.A);
    }

    [Fact]
    public void Tiles_behind_the_player_are_hurled_away_and_the_beam_pulls_up_those_ahead()
    {
        SceneObject foe = new("ratking1"), target = new("Target");
        foe.Add<SpriteRenderer>();
        var damage = Put(2, new ffxDamageRat { target = target.Transform });
        damage.StartEffect();
        // From tile 2 the effect takes the tiles already passed, nearest first.
        Assert.Equal([1, 0], damage.targetFloors.Select(static tile => tile.seqID));
        Pass(0.8);
        Assert.All(damage.targetFloors, static tile => Assert.Equal(Vector3.Zero, tile.Transform.LocalScale));

        int last = Tiles.Count - 1;
        // The range of 5 reaches beyond the end of the path, so only the last two tiles can be
        // pulled.
        Put(last - 1, new ffxTractorbeamFloors { tractorbeamSource = target.Transform, tileRange = 5 }).StartEffect();
        // The effect was put on one tile only, so finding it on the last tile too shows that it
        // spreads to the tiles it pulls.
        IEnumerable<scrFloor> pulled = Tiles.Where(static tile => tile.Get<ffxTractorbeamFloors>() != null);
        Assert.Equal([last - 1, last], pulled.Select(static tile => tile.seqID));
        Pass(6);
        // A pulled tile ends up as a child of the beam's source.
        Assert.Equal(target.Transform, Tiles[last - 1].Transform.Parent);
    }

    [Fact]
    public void A_statue_wakes_up_and_a_foe_changes_its_look_and_lightning_flashes()
    {
        SceneObject goat = new("Goat"), foe = new("Foe");
        SpriteRenderer Part(SceneObject holder, string name) => WorldParts.Picture(holder.Transform, name, WhiteSquare.Sprite);
        SpriteRenderer eyes = Part(goat, "Eyes"), light = Part(goat, "Light"), bolt = Part(goat, "Bolt");
        // All parts start transparent, so any opacity found later comes from the effects.
        foreach (SpriteRenderer part in new[] { eyes, light, bolt }) part.Color = Color.White.WithAlpha(0);
        Put(2, new ffxActivateGoat { goatEyes = eyes, goatLight = light, goatTrans = goat.Transform, targetAngle = 30 }).StartEffect();
        Pass(0.8);
        Assert.Equal((1, 0.3f), (eyes.Color.A, light.Color.A));
        Assert.Equal(30, goat.Transform.LocalEulerDeg.Z, 1e-3);

        var look = foe.Add<SpriteRenderer>();
        SpriteRenderer eye = Part(foe, "Eye");
        Put(2, new ffxRatPhase { target = look, newSprite = WhiteSquare.Sprite, newEyeColor = Palette.Coral }).StartEffect();
        // Only the foe's own renderer is passed as the target, yet the colour must also arrive at
        // its child named Eye.
        Assert.Equal((WhiteSquare.Sprite, Color.White, Palette.Coral), (look.Sprite, look.Color, eye.Color));

        Put(2, new ffxTwinLightning { lightningBolts = [bolt] }).StartEffect();
        Assert.Equal(1, bolt.Color.A);
        Pass(0.8);
        Assert.Equal(0, bolt.Color.A);
    }

    [Fact]
    public void The_glitch_filter_can_be_switched_on_and_off()
    {
        Camera view = scrCamera.instance.camobj;
        // Switching off is done by a second effect, which has to find the filter that the first
        // one enabled.
        foreach (bool isOn in new[] { true, false })
        {
            Put(2, new ffxGlitchFilter { enable = isOn }).StartEffect();
            Assert.Equal(isOn, view.Object.Components.ToArray().Any(static part => part is ScreenFilter { Enabled: true }));
        }
    }

    [Fact]
    public void Cold_and_hot_tiles_show_sparkles_from_a_pool_and_hide_them_again()
    {
        var script = new SceneObject("Script").Add<Script>();
        List<Vorivi_Sprite> pool =
            [.. Enumerable.Range(0, 6).Select(static i => Vorivi_Sprite.AddTo(new SceneObject($"Star {i}"), []))];
        // All three kinds share the same six sprites, so each effect can be checked with one list.
        script.tile_Star = script.tile_Glow = script.tile_Ember = pool;
        // The hot tile starts only after the cold one has hidden every sprite, since both draw on
        // the same pool.
        foreach (ffxPlusBase effect in new ffxPlusBase[] { Put(2, new ffxColdTile()), Put(3, new ffxHotTile()) })
        {
            effect.StartEffect();
            Assert.All(pool, static star => Assert.True(star.render.Enabled));
            Pass(0.1);
            Vector3 tile = effect.Transform.Position;
            // The sparkles must be spread around the tile: none exactly on its centre, none more
            // than two units away.
            Assert.All(pool, star => Assert.InRange(Vector3.Distance(star.Transform.Position, tile), 0.05f, 2));
            Pass(1.6);
            Assert.All(pool, static star => Assert.False(star.render.Enabled));
        }
    }
}
