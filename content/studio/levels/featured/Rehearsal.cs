/*
 * Fills a stage with a theatre show in seven acts, one for each song line from 0 to 6. Play first
 * lets SetUp place the lasting scenery and then runs the acts in order. An act gets its first tile
 * from BeginAct and sets its cues a number of tiles after it; effects that should end with the act
 * are usually undone on the first tile of the next line. The acts share no fields, only tags on
 * the stage: the drapes and the act number come from SetUp, the scraps from PlayWeather, the
 * saucer from PlayEverything, and later acts use them again. A tag therefore has to be changed
 * wherever it occurs.
 */
namespace Tessaroon.Studio;

/// <summary>
/// A rehearsal in a theatre that tries out many effects, with an act for each line of the song. In the editor, comments explain
/// how the effects are made.
/// </summary>
public static class Rehearsal
{
    /// <summary>
    /// Only the entrance of the spotlights is counted with this. The other cues use plain tile
    /// numbers, so a new value here doesn't move them.
    /// </summary>
    private const int BarTiles = 4;

    /// <summary>
    /// The song needs at least seven lines. Most acts also look up the first tile of the next line
    /// to clean up there, which is why the last act works with the last step instead.
    /// </summary>
    public static void Play(Stage stage)
    {
        SetUp(stage);
        PlayLights(stage, 0);
        PlayWeather(stage, 1);
        PlayDoubles(stage, 2);
        PlayOldFilm(stage, 3);
        PlayPuppets(stage, 4);
        PlayEverything(stage, 5);
        PlayBow(stage, 6);
    }

    /// <summary>Adds the boards, two spotlights, the curtain and two texts.</summary>
    private static void SetUp(Stage stage)
    {
        stage.AddComment(0, "Welcome backstage. Each act begins at a bookmark and tries a few things; a note like this one stands "
            + "at each of them. "
            + "Take what you like into your own level.");
        // At 7 units high around -7.6, the boards reach from -11.1 to -4.1. The view ends at -10,
        // so their lower edge stays out of sight.
        AddPicture(stage, "boards", "boards", 0, -7.6, 50, 7, "ffffff", depth: 68);
        foreach ((string tag, double x) in new[] { ("left-light", -8.0), ("right-light", 8.0) })
            AddPicture(stage, tag, "cone", x, 1.4, 10, 18, "fff0c8", 0);
        // Each drape is 18 units wide and centred 9 units from the middle, so the two meet exactly
        // at 0 and the show starts with a closed curtain. Their negative depth puts them in front
        // of the road; higher depths lie further back.
        AddPicture(stage, "left-drape", "drape", -9, 1.6, 18, 19, "ffffff", depth: -2);
        AddPicture(stage, "right-drape", "drape", 9, 1.6, 18, 19, "ffffff", depth: -2);
        // The text starts as "1", so the first act needs no SetText. BeginAct finds it by the tag
        // "act" to change the number later.
        stage.AddDecoration("AddText", 0, ("decText", "1"), ("tag", "act"), ("relativeTo", "CameraAspect"), ("position", new[] { -13.6, 7.4 }),
            ("depth", 40), ("scale", new[] { 190, 190 }), ("lockScale", true), ("lockRotation", true), ("color", "ffd98a"),
            ("components", "\"scrGfxFloat\": {\"amplitude\": 0.1, \"period\": 2, \"useLocalPos\": true}"));
        // A text that is only visible in the editor.
        stage.AddDecoration("AddText", 0, ("decText", "Each act has its notes: follow the marks on the tiles"), ("tag", "makers"),
            ("relativeTo", "Tile"), ("position", new[] { -0.5, 2.5 }), ("depth", -3), ("scale", new[] { 60, 60 }), ("color", "ffd98a"),
            ("components", "\"scrDisableIfNotEditingLevel\": {}"));
    }

    private static void PlayLights(Stage stage, int line)
    {
        int tile = BeginAct(stage, line, "");
        stage.AddComment(tile, "The curtain: two pictures in front of the road, moved aside by Move Decorations.");
        // A delay of -3 beats starts the movement before the first tile, so with its 4 beats it is
        // over one beat after it. The inner edge of the left drape goes from 0 to -14.6, and the
        // right one mirrors it.
        stage.Move(tile, "left-drape", 4, -14.6, 0, delayBeats: -3);
        stage.Move(tile, "right-drape", 4, 14.6, 0, delayBeats: -3);
        stage.AddComment(tile + 1, "The warm light carries the component dfxFollowPlanet and goes wherever the planet goes.");
        stage.AddDecoration("AddDecoration", 0, ("decorationImage", "glow.png"), ("tag", "follow"), ("relativeTo", "Global"), ("depth", 60),
            ("color", "ffd98a"),
            ("opacity", 26), ("scale", new[] { 70, 70 }),
            ("components", "\"dfxFollowPlanet\": {\"isBlue\": false, \"scale\": 1}"));
        stage.AddComment(tile + 2, "Set Input Event: each press starts the events tagged \"press\", here and until the level ends. "
            + "They make the footlights flare.");
        // Seven lights stand 4.6 units apart, from -13.8 to 13.8. They share one tag, so a single
        // event changes all of them.
        for (int i = -3; i <= 3; i++) AddPicture(stage, "footlight", "glow", 4.6 * i, -8.6, 5, 5, "ffc878", 22, 50);
        // The targetEventTag has to equal the eventTag of the two events below, or a press would
        // start nothing.
        stage.AddEvent(tile + 1, "SetInputEvent", ("target", "Any"), ("state", "Down"), ("ignoreInput", false), ("targetEventTag",
            "press"));
        // A press makes the lights jump to 80 at once, and the next event lets them sink back. Its
        // small angleOffset places the fade after the jump, and its final 22 is the opacity the
        // lights were added with, so each flare ends where it began.
        stage.AddEvent(tile + 1, "MoveDecorations", ("tag", "footlight"), ("duration", 0), ("opacity", 80), ("eventTag", "press"));
        stage.AddEvent(tile + 1, "MoveDecorations", ("tag", "footlight"), ("duration", 0.8), ("opacity", 22), ("angleOffset", 4),
            ("eventTag", "press"));
        // SetUp added both cones with opacity 0, so they can't be seen before this fade brings
        // them to a faint 9.
        foreach (string light in new[] { "left-light", "right-light" }) stage.Fade(stage.FirstTileOf(line) + BarTiles, light, 1, 9);
    }

    private static void PlayWeather(Stage stage, int line)
    {
        int tile = BeginAct(stage, line, "2");
        stage.AddComment(tile, "Cardboard and string. The sun has the component dfxRotate, the cloud scrGfxFloat, the gull "
            + "dfxCircleMovement.");
        // The positions given here are where the props hang during the act. AddProp puts them 12
        // units higher: the sun waits at 17, and as it is 4.4 high, its lower edge is at 14.8,
        // well above the view's top at 10.
        AddProp(stage, "sun", "cardboard-sun", -7.5, 5, 4.4, "ffffff", 66, "\"dfxRotate\": {\"angle\": 5, \"speed\": 0.5}");
        AddProp(stage, "cloud", "cardboard-cloud", 8.4, 5.4, 5.4, "a8b8d8", 64,
            "\"scrGfxFloat\": {\"amplitude\": 0.2, \"period\": 1.5, \"useLocalPos\": true}");
        AddProp(stage, "gull", "cardboard-gull", 0, 7, 2.2, "f6ecd8", 62,
            "\"dfxCircleMovement\": {\"amplitude\": 0.6, \"period\": 2, \"useLocalPos\": true}");
        stage.AddComment(tile + 3, "The sea never ends: a picture repeated by its Tile setting, which scrScroller moves past the "
            + "camera.");
        // Starts with opacity 0 and is faded in and out below. Depth 69 is just behind the boards
        // at 68, which cover the sea where the two overlap.
        stage.AddDecoration("AddDecoration", 0, ("decorationImage", "cardboard-waves.png"), ("tag", "sea"), ("relativeTo", "Global"),
            ("position", new[] { 0, -4.5 }),
            ("scale", new[] { 800, 84 }), ("tile", new[] { 10, 1 }), ("depth", 69), ("color", "3f7fa8"), ("opacity", 0),
            ("components", "\"scrScroller\": {\"scrollspeed\": -1, \"jumpOffset\": 4.096}"));
        foreach ((string tag, double y) in new[] { ("sun", 5.0), ("cloud", 5.4), ("gull", 7.0) })
        {
            // Offsets count from where a decoration was placed, not from where it is now. So -12
            // undoes the extra height from AddProp, and 0, 0 in the next line pulls the prop up
            // again.
            stage.Move(tile, tag, 2, 0, -12, "OutBack");
            stage.Move(stage.FirstTileOf(line + 1), tag, 2, 0, 0, "InBack");
        }
        stage.Fade(tile, "sea", 2, 100);
        stage.Fade(stage.FirstTileOf(line + 1), "sea", 2, 0);
        // The note and all four thunder events use this tile, so the storm can be moved by
        // changing one number.
        int storm = tile + 9;
        stage.AddComment(storm, "Thunder is four events on one tile: Play Sound, Flash, Shake Screen, and Emit Particle for the "
            + "scraps that fall.");
        // PlayEverything and PlayBow send out bursts from this emitter too, by its tag. It has to
        // stay even if the storm is taken out.
        stage.AddFallingParticles("scraps", "scrap", "ffd98a", 0);
        stage.AddEvent(storm, "PlaySound", ("hitsound", "KickRupture"), ("hitsoundVolume", 70));
        stage.AddEvent(storm, "Flash", ("duration", 1), ("plane", "Background"), ("startColor", "ffffff"), ("startOpacity", 30),
            ("endOpacity", 0));
        stage.AddEvent(storm, "ShakeScreen", ("duration", 1), ("strength", 25), ("intensity", 60), ("fadeOut", true));
        stage.AddEvent(storm, "EmitParticle", ("tag", "scraps"), ("count", 24));
    }

    private static void PlayDoubles(Stage stage, int line)
    {
        int tile = BeginAct(stage, line, "3");
        // The tile before the next line's first is the last one of this act, wherever the song
        // puts it.
        int tiled = tile + 7, last = stage.FirstTileOf(line + 1) - 1;
        stage.AddComment(tiled, "Screen Tile shows the whole stage four times, Screen Scroll lets it slide. Keep this short: it is "
            + "hard on the eyes.");
        stage.AddEvent(tiled, "ScreenTile", ("tile", new[] { 2, 2 }), ("duration", 1), ("ease", "InOutSine"));
        // Goes back to a single picture from the same tile, only later, by its angleOffset of 540.
        // The scroll starts at 180, when the view is already being tiled, and returns to 0 at 540
        // as well, so the two effects end together and the next act begins with a normal view.
        stage.AddEvent(tiled, "ScreenTile", ("tile", new[] { 1, 1 }), ("duration", 1), ("angleOffset", 540), ("ease", "InOutSine"));
        stage.AddEvent(tiled, "ScreenScroll", ("scroll", new[] { 25, 0 }), ("angleOffset", 180));
        stage.AddEvent(tiled, "ScreenScroll", ("scroll", new[] { 0, 0 }), ("angleOffset", 540));
        stage.AddComment(last, "Hall of Mirrors: nothing is wiped away between two pictures. It needs things that move, and an end.");
        stage.AddEvent(last, "HallOfMirrors", ("enabled", true));
        // Switched off from the same tile, 360 degrees later. Without this event, the smearing
        // would go on into the following acts.
        stage.AddEvent(last, "HallOfMirrors", ("enabled", false), ("angleOffset", 360));
    }

    private static void PlayOldFilm(Stage stage, int line)
    {
        // The first tile of the next act is where the filters, the planets' size and their
        // rotation are set back.
        int tile = BeginAct(stage, line, "4"), end = stage.FirstTileOf(line + 1);
        stage.AddComment(tile, "Two filters make an old film, each with Set Filter. The frame rate counts too: twelve pictures a "
            + "second, while presses stay exact.");
        // Each filter is switched on and off in the same pass, so one added to this list is also
        // cleared at the end. They come in over a duration of 1 but vanish at once.
        foreach ((string filter, int intensity) in new[] { ("Sepia", 80), ("Grain", 30) })
        {
            stage.AddEvent(tile, "SetFilter", ("filter", filter), ("enabled", true), ("intensity", intensity), ("duration", 1));
            stage.AddEvent(end, "SetFilter", ("filter", filter), ("enabled", false), ("intensity", 0), ("duration", 0));
        }
        // The low frame rate lasts four tiles and ends inside the act, not at its end. The line
        // needs more than 12 tiles for that to hold.
        stage.AddEvent(tile + 8, "SetFrameRate", ("enabled", true), ("frameRate", 12));
        stage.AddEvent(tile + 12, "SetFrameRate", ("enabled", false));
        stage.AddComment(tile + 4, "Scale Planets makes them small for a while; Set Planet Rotation lets them swing instead of "
            + "circling evenly.");
        // Size and rotation are changed on the same tile, and each has its own counterpart at the
        // end: back to 100 percent and back to Linear. Without these, the planets would stay small
        // and swinging for the rest of the level.
        stage.AddEvent(tile + 4, "ScalePlanets", ("targetPlanet", "All"), ("scale", 70), ("duration", 2), ("ease", "InOutSine"));
        stage.AddEvent(end, "ScalePlanets", ("targetPlanet", "All"), ("scale", 100), ("duration", 1), ("ease", "OutBack"));
        stage.AddEvent(tile + 4, "SetPlanetRotation", ("ease", "InOutSine"), ("easeParts", 1));
        stage.AddEvent(end, "SetPlanetRotation", ("ease", "Linear"), ("easeParts", 1));
    }

    private static void PlayPuppets(Stage stage, int line)
    {
        int tile = BeginAct(stage, line, "5"), end = stage.FirstTileOf(line + 1);
        stage.AddComment(tile, "Puppets: Add Object puts planets and tiles of the game on the stage, Set Object gives them other "
            + "colours and angles.");
        foreach ((string tag, double x, string color) in new[] { ("puppet-red", -9.5, "ff8a70"), ("puppet-blue", -6.5,
            "70c0ff") })
        {
            // The cord is 12 units long around 19.5, so it begins at 13.5, just below the centre
            // of the planet at 14, and lies behind it. After both drop by 9, it still reaches up
            // to 16.5, beyond the top of the view, so the puppet seems to hang from somewhere.
            AddPicture(stage, tag + "-cord", "cord", x, 19.5, 6, 12, "c8b8a0", 100, 57);
            stage.AddDecoration("AddObject", 0, ("objectType", "Planet"), ("tag", tag), ("relativeTo", "CameraAspect"), ("position",
                new[] { x, 14 }),
                ("lockScale", true), ("lockRotation", true), ("depth", 56), ("scale", new[] { 130, 130 }), ("planetColorType",
                    "Custom"),
                ("planetColor", color), ("planetTailColor", color), ("components",
                    "\"scrGfxFloat\": {\"amplitude\": 0.15, \"period\": 1, \"useLocalPos\": true}"));
            // Planet and cord are separate decorations and only stay together because both get the
            // same moves.
            foreach (string thing in new[] { tag, tag + "-cord" })
            {
                stage.Move(tile, thing, 2, 0, -9, "OutBack");
                stage.Move(end, thing, 2, 0, 0, "InBack");
            }
        }
        stage.AddEvent(tile + 8, "SetObject", ("tag", "puppet-red"), ("duration", 1), ("planetColor", "ffd98a"), ("planetTailColor",
            "ffd98a"));

        stage.AddComment(tile + 2, "The dragon changes its look twice: Add Component, ffxRatPhase. \"target\" is the tag of a "
            + "decoration, \"newSprite\" one of the level's pictures.");
        // Waits below the view: at -16 and 6.5 units high, its top is at -12.75. The move of 11.4
        // lifts its centre to -4.6.
        AddPicture(stage, "dragon", "dragon-0", 10, -16, 6.5, 6.5, "ffffff", 100, 55);
        stage.Move(tile, "dragon", 2, 0, 11.4, "OutBack");
        // The new pictures are named by file, so dragon-1.png and dragon-2.png have to be saved
        // with the level, although no decoration is added with them.
        stage.AddComponent(tile + 5, "ffxRatPhase", "\"target\": \"dragon\", \"newSprite\": \"dragon-1.png\", \"newEyeColor\": "
            + "\"ffffff\"");
        stage.AddComponent(tile + 10, "ffxRatPhase",
            "\"target\": \"dragon\", \"newSprite\": \"dragon-2.png\", \"newEyeColor\": \"ffffff\"");
        stage.AddComment(end - 1, "And this is how it is beaten: ffxDamageRat hurls the tiles behind the planets at it.");
        // Set on the act's last tile, so that the tiles fly at the dragon before it sinks on the
        // next one.
        stage.AddComponent(end - 1, "ffxDamageRat", "\"target\": \"dragon\", \"floorCount\": 5, \"durationBeats\": 1");
        stage.Move(end, "dragon", 2, 0, 0, "InBack");
    }

    private static void PlayEverything(Stage stage, int line)
    {
        int tile = BeginAct(stage, line, "6"), end = stage.FirstTileOf(line + 1);
        stage.AddComment(tile, "Bloom lets all that is bright shine. Recolor Track paints the road while it is walked, Repeat "
            + "Events does it again every bar.");
        stage.AddEvent(tile, "Bloom", ("enabled", true), ("threshold", 60), ("intensity", 60), ("duration", 2));
        stage.AddEvent(end, "Bloom", ("enabled", false), ("duration", 2));
        // Covers seven tiles, from this one to the sixth after it. The eventTag "paint" is what
        // RepeatEvents below looks for, so both names have to change together.
        stage.AddEvent(tile, "RecolorTrack", ("startTile", new object[] { 0, "ThisTile" }), ("endTile", new object[] { 6,
            "ThisTile" }), ("duration", 1),
            ("trackColorType", "Glow"), ("trackColor", "fff0c8"), ("secondaryTrackColor", "ff9cb8"), ("trackColorAnimDuration",
                2), ("eventTag", "paint"));
        stage.AddEvent(tile, "RepeatEvents", ("repetitions", 3), ("interval", 4), ("tag", "paint"));

        stage.AddComment(tile + 1, "The stone goat wakes up with ffxActivateGoat, which takes the tags of its eyes, its light and "
            + "the goat itself.");
        // The goat is made of three layers: eyes in front at depth 54, body at 55 and light behind
        // at 56. Eyes and light begin with opacity 0, so at first only the stone body can be seen.
        AddPicture(stage, "goat", "goat", -10.5, -16, 5, 6, "ffffff", 100, 55);
        AddPicture(stage, "goat-eyes", "goat-eyes", -10.5, -16, 5, 6, "ffd98a", 0, 54);
        AddPicture(stage, "goat-light", "glow", -10.5, -15.5, 11, 11, "ffd98a", 0, 56);
        // The same move for all three keeps the eyes and the light in place on the body, whose
        // centre ends up at -5.
        foreach (string part in new[] { "goat", "goat-eyes", "goat-light" }) stage.Move(tile, part, 2, 0, 11, "OutBack");
        stage.AddComponent(tile + 5, "ffxActivateGoat",
            "\"goatEyes\": \"goat-eyes\", \"goatLight\": \"goat-light\", \"goatTrans\": \"goat\", \"targetAngle\": -8");

        stage.AddComment(tile + 6, "A beam takes away the road that has been walked: ffxTractorbeamFloors, with the tag of who "
            + "pulls it up.");
        AddPicture(stage, "saucer", "saucer", 9.5, 14, 6, 6, "ffffff", 100, 55);
        stage.AddComment(tile + 4, "The writing on the saucer is a text as small as dust: scrScrambleText mixes its letters all the time.");
        // Shares the tag "saucer" with the picture, so each move of the saucer carries the writing
        // along. Depth 54 keeps it in front of the hull at 55.
        stage.AddDecoration("AddText", 0, ("decText", "..."), ("tag", "saucer"), ("relativeTo", "CameraAspect"), ("position", new[] { 9.5, 14 }),
            ("depth", 54), ("scale", new[] { 6.5, 22 }), ("lockScale", true), ("lockRotation", true), ("color", "fff0c8"),
            ("components", "\"scrScrambleText\": {}"));
        // Comes down from 14 to 5.5, starting two tiles before the beam, which names the saucer as
        // its source.
        stage.Move(tile + 4, "saucer", 2, 0, -8.5, "OutBack");
        stage.AddComponent(tile + 6, "ffxTractorbeamFloors", "\"tractorbeamSource\": \"saucer\", \"tileRange\": 8");

        stage.AddComment(tile + 8, "Set Conditional Events: whoever is perfect here gets a star shower, whoever is not a dull drum.");
        // The three perfect judgements lead to "bravo", very early and very late to "oh". The two
        // events below carry these tags and depend on the judgement of this tile.
        stage.AddEvent(tile + 8, "SetConditionalEvents", ("perfectTag", "bravo"), ("earlyPerfectTag", "bravo"), ("latePerfectTag",
            "bravo"), ("veryEarlyTag", "oh"), ("veryLateTag", "oh"));
        stage.AddEvent(tile + 8, "EmitParticle", ("tag", "scraps"), ("count", 40), ("eventTag", "bravo"));
        stage.AddEvent(tile + 8, "PlaySound", ("hitsound", "KickHouse"), ("hitsoundVolume", 80), ("eventTag", "oh"));
    }

    private static void PlayBow(Stage stage, int line)
    {
        // No line follows this one, so the finale is tied to the last step of the song.
        int tile = BeginAct(stage, line, "7"), last = stage.Steps[^1].Tile;
        stage.AddComment(tile, "Set Filter Advanced reaches every value of a filter. This one bends the picture's colours apart and "
            + "lets them come together.");
        stage.AddEvent(tile, "SetFilterAdvanced", ("filter", "ScreenFilter_Aberration"), ("plane", "Foreground"), ("enabled", true),
            ("duration", 0), ("filterProperties", "\"filter_Offset\": 0.04"));
        // The event before sets the offset to 0.04 at once, and this one brings it to 0 over a
        // duration of 2. The angleOffset of 4 lets it start just after the jump. The filter stays
        // enabled, but with an offset of 0.
        stage.AddEvent(tile, "SetFilterAdvanced", ("filter", "ScreenFilter_Aberration"), ("plane", "Foreground"), ("enabled", true),
            ("duration", 2), ("angleOffset", 4), ("filterProperties", "\"filter_Offset\": 0"));
        // Ends above its starting place: 4 is added to the original 14, so the saucer and its
        // writing leave for 18.
        stage.Move(tile, "saucer", 2, 0, 4, "InBack");
        int trap = tile + 8;
        stage.AddComment(trap, "The trapdoor: Kill Player waits for a judgement. Only who comes very late falls in.");
        stage.AddOnTile(trap, "trap", "trapdoor");
        // Only veryLateTag is set, so other judgements don't start the KillPlayer event below. The
        // word "trapdoor" is both this event tag and the name of the picture, but neither use
        // depends on the other.
        stage.AddEvent(trap, "SetConditionalEvents", ("veryLateTag", "trapdoor"));
        stage.AddEvent(trap, "KillPlayer", ("playAnimation", true), ("eventTag", "trapdoor"));
        stage.AddComment(last, "The curtain falls, and Set Default Text colours what the game writes when a level is won.");
        // Offsets of 3 leave the curtain partly open: the inner edges stop at -3 and 3, so 6 units
        // in the middle stay free.
        stage.Move(last, "left-drape", 4, -3, 0);
        stage.Move(last, "right-drape", 4, 3, 0);
        stage.AddEvent(last, "SetDefaultText", ("duration", 1), ("defaultTextColor", "ffd98a"), ("defaultTextShadowColor",
            "2a0c18c0"));
        stage.AddEvent(last, "EmitParticle", ("tag", "scraps"), ("count", 60));
    }

    /// <summary>
    /// Begins an act: adds a bookmark for the editor and, except in the first act, changes the number in the view.
    /// </summary>
    private static int BeginAct(Stage stage, int line, string number)
    {
        // The act's other cues count from this tile, so when an earlier line of the song gets
        // longer, they all move along with it.
        int tile = stage.FirstTileOf(line);
        stage.AddEvent(tile, "Bookmark");
        if (number != "") stage.AddEvent(tile, "SetText", ("tag", "act"), ("decText", number));
        return tile;
    }

    /// <summary>Adds a picture whose size is in units of the view, which is 20 units high.</summary>
    private static void AddPicture(Stage stage, string tag, string picture, double x, double y, double width, double height,
        string color, double opacity = 100, int depth = 70) =>
        stage.Add(tag, picture, x, y, stage.PercentFor(width), color, opacity, stage.PercentFor(height), depth);

    /// <summary>Adds a prop above the view, from where it is let down later.</summary>
    private static void AddProp(Stage stage, string tag, string picture, double x, double y, double size, string color, int depth,
        string components) =>
        stage.AddDecoration("AddDecoration", 0, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"),
            ("position", new[] { x, y + 12 }),
            ("scale", new[] { stage.PercentFor(size), stage.PercentFor(size) }), ("lockScale", true), ("lockRotation", true), ("depth",
                depth), ("color", color),
            ("components", components));
}
