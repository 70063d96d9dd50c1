namespace Tessaroon;

/// <summary>
/// The scene between two others, so that the old one is gone before the new one is built. It is black, but shows a planet
/// circling another if the new scene's drawings take long to paint.
/// </summary>
public static class LoadingScene
{
    private const float TextY = -1.77f, PlanetY = 0.33f;

    public static void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.ClearColor = Color.Black;
        new SceneObject("Loader").Add<scrLoader>();
    }

    /// <summary>Only called if the player has to wait.</summary>
    internal static void AddPlanets(scrLoader loader)
    {
        var planets = loader.planets = new SceneObject("Planets");
        planets.Transform.Position = new Vector3(0, PlanetY, 0);
        // The black cover hides the change of the background colour.
        World.Find<Camera>()!.ClearColor = Palette.Ink;
        SpriteRenderer glow = WorldParts.Shape(planets.Transform, "Dusk", new Material("Shapes/Glow"), -2);
        (glow.Color, glow.Transform.LocalScale) = (Palette.Line, new Vector3(9));
        SpriteRenderer ring = WorldParts.Shape(planets.Transform, "Ring", new Material("Shapes/Orbit"), -1);
        (ring.Color, ring.Transform.LocalScale) = (Palette.Dim.WithAlpha(0.6f), new Vector3(2.08f));
        loader.ring = ring.Transform;
        PlanetRenderer centrePlanet = AddPlanet("Red", isRed: true), orbitingPlanet = AddPlanet("Blue", isRed: false);
        orbitingPlanet.Object.Add(new scrLoadingPlanet { otherplanet = centrePlanet.Transform });

        RectTransform page = SceneObject.MakeRect("Loading").RectTransform;
        page.Add<Canvas>();
        loader.canvas = page.Object;
        var textPosition = new Vector2(0, TextY / WorldTexts.WorldUnitsPerTextUnit);
        Text text = Widgets.Caption(page, "Text", new Vector2(0.5f), textPosition, new Vector2(400, 40), 20, font: Font.SemiBold);
        (text.Color, text.Content) = (Palette.Dim, QelString.Get("status.loading"));
        QelString.SetLocalizedFont(text);
        // Everything fades in from black, and out again at the end.
        loader.cover = Widgets.Plate(Widgets.StretchedArea(page, "Cover"), Color.Black, cornerRadius: 0);

        PlanetRenderer AddPlanet(string name, bool isRed)
        {
            PlanetRenderer planet = PlanetTemplate.MakeDisplayPlanet(name, planets.Transform);
            planet.LoadPlanetColor(isRed);
            planet.deathExplosion.Object.SetActive(false);
            return planet;
        }
    }
}
