namespace Tessaroon;

/// <summary>Builds the calibration scene: one planet stands still, and another circles it, half a turn per beat.</summary>
public static class CalibrationTemplate
{
    private const float Radius = 1.83f, PlanetScale = 0.7f, InnerRing = 0.53f;
    private const int Stars = 70;
    private static readonly Vector2 top = new(0.5f, 1), middle = new(0.5f), bottom = new(0.5f, 0);
    private static readonly Material disc = new("Shapes/Disc"), dashes = new("Shapes/Orbit"), icon = new("Shapes/Icon");

    public static void Build()
    {
        Camera view = new SceneObject("Camera").Add<Camera>();
        view.Transform.LocalPosition = new Vector3(0, 0, -10);
        var holder = new SceneObject("Conductor");
        var song = holder.Add<AudioSource>();
        var conductor = holder.Add<scrConductor>();
        (conductor.song, conductor.isGameWorld) = (song, false);

        Transform dial = new SceneObject("Dial").Transform;
        PlanetRenderer still = Planet("Still", dial), moving = Planet("Moving", dial);
        SpriteRenderer ring = Sprite(dial, "Ring", dashes, new Vector2(2 * 1.04f * InnerRing), 1);
        SpriteRenderer needle = Sprite(dial, "Needle", null, new Vector2(Radius - 0.5f, 0.055f), 2);
        needle.Sprite = Blank.Sprite with { Pivot = new Vector2(-0.2f, 0.5f) };

        RectTransform canvas = SceneObject.Rect("Interface").RectTransform;
        canvas.Add<Canvas>();
        Text message = Widgets.Caption(canvas, "Message", top, new Vector2(0, -54), new Vector2(-170, 100), 24, TextAlign.Top);
        (message.RectTransform.AnchorMin, message.RectTransform.AnchorMax) = (Vector2.UnitY, Vector2.One);
        Text last = Widgets.Caption(canvas, "Last Offset", bottom, new Vector2(0, 84), new Vector2(500, 80), 52);
        Text results = Widgets.Caption(canvas, "Results", bottom, new Vector2(0, 40), new Vector2(900, 150), 30);
        // Use a lighter weight than that of the bold words in these texts.
        message.Font = results.Font = Font.SemiBold;
        RectTransform corner = Widgets.Area(canvas, "Quit", Vector2.One, new Vector2(-24, -24), new Vector2(44));
        Button leave = Widgets.IconButton(corner, "cross");
        leave.TakesFocus = false;

        var look = (CalibrationLook)holder.Add(new CalibrationLook
        {
            view = view, sky = Sky(), texts = [message, last, results], ring = ring, needle = needle, orbit = Orbit(dial),
            PlanetScale = PlanetScale,
        });
        var planet = new scrCalibrationPlanet
        {
            radius = Radius, conductor = conductor, planet = moving, otherplanet = still, ring = ring.Transform, view = view,
            txtMessage = message, txtLastOffset = last, txtResults = results, details = Details(canvas), look = look,
        };
        new SceneObject("Calibration").Add(planet);
        needle.Object.Add(new scrCalibrationLine { cplanet = planet, sprite = needle });
        leave.Clicked += planet.QuitButton;
    }

    public static void Mark(Vector3 place)
    {
        SpriteRenderer mark = Sprite(null, "Press", icon, new Vector2(0.7f), 3);
        mark.Sprite = Icons.Load("cross");
        mark.Color = Palette.Gold;
        mark.Transform.Position = place;
        mark.Object.Tag = scrCalibrax.Tag;
        mark.Add<scrCalibrax>();
    }

    private static PlanetRenderer Planet(string name, Transform dial)
    {
        PlanetRenderer planet = PlanetTemplate.MakeStill(name, dial);
        planet.Transform.ScaleXY(PlanetScale);
        return planet;
    }

    private static SpriteRenderer Sprite(Transform? parent, string name, Material? material, Vector2 size, int order)
    {
        SpriteRenderer sprite = WorldParts.Shape(parent, name, material, order, "Default");
        (sprite.Fill, sprite.Size) = (SpriteFill.Stretched, size);
        return sprite;
    }

    /// <summary>Adds the orbit of the moving planet.</summary>
    private static Image Orbit(Transform dial)
    {
        RectTransform area = SceneObject.Rect("Orbit", dial).RectTransform;
        area.SizeDelta = new Vector2(2 * Radius);
        area.Object.Add(new Canvas { IsInWorld = true, SortingOrder = -20 });
        Image line = Widgets.Plate(area, Color.Clear, Radius);
        (line.BorderWidth, line.TakesPointer) = (0.035f, false);
        return line;
    }

    private static SceneObject Sky()
    {
        var sky = new SceneObject("Sky");
        var places = new Random(4);
        for (int i = 0; i < Stars; i++)
        {
            float size = 0.02f + 0.035f * places.NextSingle();
            SpriteRenderer star = Sprite(sky.Transform, "Star", disc, new Vector2(size), -30);
            star.Color = Color.White.WithAlpha(0.1f + 0.35f * places.NextSingle());
            star.Transform.Position = new Vector3(24 * places.NextSingle() - 12, 10 * places.NextSingle() - 5, 5);
        }
        return sky;
    }

    private static CalibrationDetails Details(RectTransform canvas)
    {
        const int lines = 7;
        const float lineHeight = 34;
        RectTransform panel = Widgets.Area(canvas, "Details", new Vector2(0, 0.5f), Vector2.Zero, new Vector2(420, 330));
        panel.Pivot = new Vector2(1, 0.5f);
        Widgets.Plate(panel, Palette.Panel, 14);
        RectTransform tab = Widgets.Area(panel, "Tab", new Vector2(1, 0.5f), Vector2.Zero, new Vector2(40, 72));
        tab.Pivot = new Vector2(0, 0.5f);
        Widgets.Plate(tab, Palette.Panel, 10);
        RectTransform arrow = Widgets.Area(tab, "Icon", middle, Vector2.Zero, new Vector2(24));
        var open = tab.Add<Button>();
        open.TakesFocus = false;
        Vector2 nameSize = new(178, lineHeight), valueSize = new(190, lineHeight);
        Text[] names = new Text[lines], values = new Text[lines];
        for (int i = 0; i < lines; i++)
        {
            float down = -20 - i * lineHeight;
            names[i] = Widgets.Caption(panel, "Name", Vector2.UnitY, new Vector2(28, down), nameSize, 15, TextAlign.Left);
            values[i] = Widgets.Caption(panel, "Value", Vector2.One, new Vector2(-24, down), valueSize, 15, TextAlign.Right);
            names[i].Color = Palette.Dim;
        }
        RectTransform below = Widgets.Area(panel, "Send", Vector2.Zero, new Vector2(24, 20), new Vector2(180, 40));
        Button send = Widgets.TextButton(below, QelString.Get("calibration.send"));
        Text policy = Widgets.Caption(
            panel, "Privacy", Vector2.UnitX, new Vector2(-24, 20), new Vector2(180, 40), 13, TextAlign.Right);
        policy.Content = $"[{QelString.Get("calibration.privacy")}]";
        policy.Object.Add(new scrTextWithLinkRich { url = MakerServices.PrivacyPage });
        // Hide the button and the privacy link unless the results can be sent.
        send.Add<DisableAtAwake>();
        policy.Add<DisableAtAwake>();
        return (CalibrationDetails)panel.Object.Add(new CalibrationDetails
        {
            detailsPanel = panel, detailsTab = tab, detailsTabButton = open,
            tabArrow = Widgets.Icon(arrow, "chevron-right", Color.White), calibrationNames = names, calibrationInfo = values,
            sendButton = send, sendImage = (Image)send.Graphic!, sendButtonLabel = (Text)send.Label!, privacyPolicyText = policy,
        });
    }
}
