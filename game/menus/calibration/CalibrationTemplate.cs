/*
 * Creates the objects of the scene in code and hands them to the scripts that run it. Build works
 * in order of dependency: camera, conductor and dial come first, then the interface, then the
 * theme that recolours them, then the planet script that refers to all of these, and last the
 * needle's script and the quit button, which need the planet script. AddPressMarker stands apart
 * and adds one marker per call, which CalibrationTheme later finds by its tag.
 */
namespace Tessaroon;

/// <summary>Builds the calibration scene: one planet stands still, and another circles it, half a turn per beat.</summary>
public static class CalibrationTemplate
{
    /// <summary>
    /// Radius sets both the drawn orbit and the distance given to the planet script, so the two
    /// stay in step.
    /// </summary>
    private const float Radius = 1.83f, PlanetScale = 0.7f, RingRadius = 0.53f;
    private const int StarCount = 70;
    private static readonly Vector2 top = new(0.5f, 1), middle = new(0.5f), bottom = new(0.5f, 0);
    private static readonly Material discMaterial = new("Shapes/Disc"), dashedRingMaterial = new("Shapes/Orbit"), iconMaterial = new("Shapes/Icon");

    public static void Build()
    {
        Camera view = new SceneObject("Camera").Add<Camera>();
        view.Transform.LocalPosition = new Vector3(0, 0, -10);
        var conductorObject = new SceneObject("Conductor");
        var song = conductorObject.Add<AudioSource>();
        var conductor = conductorObject.Add<scrConductor>();
        (conductor.song, conductor.isGameWorld) = (song, false);

        Transform dial = new SceneObject("Dial").Transform;
        PlanetRenderer stillPlanet = AddPlanet("Still", dial), movingPlanet = AddPlanet("Moving", dial);
        SpriteRenderer ring = AddSprite(dial, "Ring", dashedRingMaterial, new Vector2(2 * 1.04f * RingRadius), 1);
        SpriteRenderer needle = AddSprite(dial, "Needle", null, new Vector2(Radius - 0.5f, 0.055f), 2);
        // A negative pivot lies outside the sprite, a fifth of its length before its near end.
        // With a length of 1.33, the needle reaches from about 0.27 to 1.6 from the pivot, short
        // of the orbit at 1.83. The copy made by "with" leaves the shared square as it is.
        needle.Sprite = WhiteSquare.Sprite with { Pivot = new Vector2(-0.2f, 0.5f) };

        RectTransform canvas = SceneObject.MakeRect("Interface").RectTransform;
        canvas.Add<Canvas>();
        // The width of -170 counts from the anchors, which are stretched across the whole canvas
        // below: on a canvas 1000 wide, the text gets 830.
        Text message = Widgets.Caption(canvas, "Message", top, new Vector2(0, -54), new Vector2(-170, 100), 24, TextAlign.Top);
        (message.RectTransform.AnchorMin, message.RectTransform.AnchorMax) = (Vector2.UnitY, Vector2.One);
        Text lastOffset = Widgets.Caption(canvas, "Last Offset", bottom, new Vector2(0, 84), new Vector2(500, 80), 52);
        Text results = Widgets.Caption(canvas, "Results", bottom, new Vector2(0, 40), new Vector2(900, 150), 30);
        // Use a lighter weight than that of the bold words in these texts.
        message.Font = results.Font = Font.SemiBold;
        RectTransform quitArea = Widgets.Area(canvas, "Quit", Vector2.One, new Vector2(-24, -24), new Vector2(44));
        Button quitButton = Widgets.IconButton(quitArea, "cross");
        quitButton.TakesFocus = false;

        // The stars and the orbit are created here, while the fields are filled in. The texts of
        // the details panel are left out of the list, so they keep their own colours when the
        // scene turns white.
        var theme = (CalibrationTheme)conductorObject.Add(new CalibrationTheme
        {
            view = view, sky = MakeSky(), texts = [message, lastOffset, results], ring = ring, needle = needle, orbit = AddOrbit(dial),
            PlanetScale = PlanetScale,
        });
        var planet = new scrCalibrationPlanet
        {
            radius = Radius, conductor = conductor, planet = movingPlanet, otherplanet = stillPlanet, ring = ring.Transform, view = view,
            txtMessage = message, txtLastOffset = lastOffset, txtResults = results, details = AddDetails(canvas), theme = theme,
        };
        // Added only after its fields are set, so that it never runs in the scene without them.
        new SceneObject("Calibration").Add(planet);
        needle.Object.Add(new scrCalibrationLine { cplanet = planet, sprite = needle });
        quitButton.Clicked += planet.QuitButton;
    }

    public static void AddPressMarker(Vector3 position)
    {
        SpriteRenderer marker = AddSprite(null, "Press", iconMaterial, new Vector2(0.7f), 3);
        marker.Sprite = Icons.Load("cross");
        marker.Color = Palette.Gold;
        marker.Transform.Position = position;
        // CalibrationTheme looks for this tag and expects a SpriteRenderer on each object that has
        // it.
        marker.Object.Tag = scrCalibrax.Tag;
        marker.Add<scrCalibrax>();
    }

    private static PlanetRenderer AddPlanet(string name, Transform dial)
    {
        PlanetRenderer planet = PlanetTemplate.MakeDisplayPlanet(name, dial);
        planet.Transform.ScaleXY(PlanetScale);
        return planet;
    }

    /// <summary>
    /// Higher orders are drawn on top: stars at -30, the orbit's canvas at -20, then ring 1, needle
    /// 2 and press markers 3. A null parent puts the sprite at the top level of the scene.
    /// </summary>
    private static SpriteRenderer AddSprite(Transform? parent, string name, Material? material, Vector2 size, int order)
    {
        SpriteRenderer sprite = WorldParts.Shape(parent, name, material, order, "Default");
        (sprite.Fill, sprite.Size) = (SpriteFill.Stretched, size);
        return sprite;
    }

    /// <summary>Adds the orbit of the moving planet.</summary>
    private static Image AddOrbit(Transform dial)
    {
        RectTransform area = SceneObject.MakeRect("Orbit", dial).RectTransform;
        area.SizeDelta = new Vector2(2 * Radius);
        area.Object.Add(new Canvas { IsInWorld = true, SortingOrder = -20 });
        // A square with sides of twice the radius and corners rounded by the radius is a circle.
        // The fill is clear, so only the border shows.
        Image line = Widgets.Plate(area, Color.Clear, Radius);
        (line.BorderWidth, line.TakesPointer) = (0.035f, false);
        return line;
    }

    private static SceneObject MakeSky()
    {
        var sky = new SceneObject("Sky");
        // The fixed seed gives the same sky on each run. Adding or reordering calls to random
        // below rearranges the stars.
        var random = new Random(4);
        for (int i = 0; i < StarCount; i++)
        {
            float size = 0.02f + 0.035f * random.NextSingle();
            SpriteRenderer star = AddSprite(sky.Transform, "Star", discMaterial, new Vector2(size), -30);
            star.Color = Color.White.WithAlpha(0.1f + 0.35f * random.NextSingle());
            // Spreads the stars over x from -12 to 12 and y from -5 to 5, centred on the origin.
            // At z = 5 they are farther from the camera than the dial.
            star.Transform.Position = new Vector3(24 * random.NextSingle() - 12, 10 * random.NextSingle() - 5, 5);
        }
        return sky;
    }

    private static CalibrationDetails AddDetails(RectTransform canvas)
    {
        // Must not be less than the number of lines that CalibrationDetails.Show writes.
        const int lineCount = 7;
        const float lineHeight = 34;
        RectTransform panel = Widgets.Area(canvas, "Details", new Vector2(0, 0.5f), Vector2.Zero, new Vector2(420, 330));
        // With the anchor on the screen's left edge and the pivot on the panel's right edge, x = 0
        // puts the panel just out of view. CalibrationDetails relies on this for its slides.
        panel.Pivot = new Vector2(1, 0.5f);
        Widgets.Plate(panel, Palette.Panel, 14);
        RectTransform tab = Widgets.Area(panel, "Tab", new Vector2(1, 0.5f), Vector2.Zero, new Vector2(40, 72));
        // The tab's left edge sits on the panel's right edge. As a child of the panel, it moves
        // along with it.
        tab.Pivot = new Vector2(0, 0.5f);
        Widgets.Plate(tab, Palette.Panel, 10);
        RectTransform arrowArea = Widgets.Area(tab, "Icon", middle, Vector2.Zero, new Vector2(24));
        var tabButton = tab.Add<Button>();
        tabButton.TakesFocus = false;
        // The two widths and the side margins of 28 and 24 add up to the panel's 420, so a wider
        // column needs a narrower neighbour.
        Vector2 nameSize = new(178, lineHeight), valueSize = new(190, lineHeight);
        Text[] names = new Text[lineCount], values = new Text[lineCount];
        for (int i = 0; i < lineCount; i++)
        {
            float y = -20 - i * lineHeight;
            names[i] = Widgets.Caption(panel, "Name", Vector2.UnitY, new Vector2(28, y), nameSize, 15, TextAlign.Left);
            values[i] = Widgets.Caption(panel, "Value", Vector2.One, new Vector2(-24, y), valueSize, 15, TextAlign.Right);
            names[i].Color = Palette.Dim;
        }
        RectTransform sendArea = Widgets.Area(panel, "Send", Vector2.Zero, new Vector2(24, 20), new Vector2(180, 40));
        Button sendButton = Widgets.TextButton(sendArea, QelString.Get("calibration.send"));
        Text privacyPolicyText = Widgets.Caption(
            panel, "Privacy", Vector2.UnitX, new Vector2(-24, 20), new Vector2(180, 40), 13, TextAlign.Right);
        privacyPolicyText.Content = $"[{QelString.Get("calibration.privacy")}]";
        privacyPolicyText.Object.Add(new scrTextWithLinkRich { url = OnlineServices.PrivacyPage });
        // Hide the button and the privacy link unless the results can be sent.
        sendButton.Add<DisableAtAwake>();
        privacyPolicyText.Add<DisableAtAwake>();
        // The fields are filled in before the component is added, because its OnCreate already
        // uses the panel, the tab and both buttons.
        return (CalibrationDetails)panel.Object.Add(new CalibrationDetails
        {
            detailsPanel = panel, detailsTab = tab, detailsTabButton = tabButton,
            tabArrow = Widgets.Icon(arrowArea, "chevron-right", Color.White), calibrationLabels = names, calibrationInfo = values,
            sendButton = sendButton, sendImage = (Image)sendButton.Graphic!, sendButtonLabel = (Text)sendButton.Label!,
            privacyPolicyText = privacyPolicyText,
        });
    }
}
