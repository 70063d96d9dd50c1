namespace Tessaroon;

/// <summary>
/// Guides on tiles where planets join or leave the ring. In play, joining planets are shown on the corners of the ring's polygon,
/// and leaving ones as small dashed circles.
/// </summary>
public static class RingGuides
{
    private const double GuidePi = 3.141592;
    private static readonly int crawl = Shader.PropertyId("_Time0");
    private static readonly Color guidePlanetColor = new(0.9f, 0.9f, 0.9f);

    private static Tween? guideCrawl;

    private static scrController controller => QuorBase.controller;

    extension(scrLevelMaker lm)
    {
        /// <summary>Redraws all guides. Returns the highest number of planets on any tile; 2 if guides are hidden.</summary>
        public int DrawMultiPlanet(bool forcePlaying)
        {
            bool isPaused = !forcePlaying && controller.paused;
            RemoveGuides(lm.listFloors);
            if (QelC.hidePemmelGimmicks) return 2;
            int planets = 2, most = 2;
            foreach (scrFloor floor in lm.listFloors)
            {
                if (floor.numPlanets > planets)
                {
                    ShowJoining(floor, planets, isPaused);
                    DrawPolygon(floor);
                }
                else if (floor.numPlanets < planets) ShowLeaving(floor, planets, isPaused);
                planets = floor.numPlanets;
                most = Math.Max(most, planets);
            }
            if (most > 2) LetDashesCrawl();
            return most;
        }
    }

    private static void RemoveGuides(List<scrFloor> floors)
    {
        if (controller.dummyPlanets.Count + controller.multiPlanetLines.Count == 0) return;
        foreach (scrFloor floor in floors) floor.ForgetGuidePlanets();
        foreach (PlanetRenderer planet in controller.dummyPlanets)
            if (planet.Exists()) planet.Object.Destroy();
        foreach (LineRenderer line in controller.multiPlanetLines)
            if (line.Exists()) line.Object.Destroy();
        controller.dummyPlanets.Clear();
        controller.multiPlanetLines.Clear();
    }

    private static void ShowJoining(scrFloor floor, int planetsBefore, bool isPaused)
    {
        for (int i = planetsBefore; i < floor.numPlanets; i++)
        {
            PlanetRenderer planet = NewGuidePlanet(floor, i);
            planet.ringComp.Transform.LocalScale = Vector3.Zero;
            foreach (Component part in planet.appearanceRenderers)
                if (part is Renderer renderer) renderer.SortingOrder = -1;
            if (isPaused) planet.Destroy(keepRing: false);
            planet.Transform.SetParent(floor.Transform, keepWorldPosition: false);
            planet.Transform.LocalPosition = Vertex(floor, floor.numPlanets, i);
        }
    }

    /// <summary>In play, marks with small dashed circles where the leaving planets are when they leave.</summary>
    private static void ShowLeaving(scrFloor floor, int planetsBefore, bool isPaused)
    {
        for (int i = floor.numPlanets; i < planetsBefore; i++)
        {
            PlanetRenderer planet = NewGuidePlanet(floor, i);
            planet.Destroy(keepRing: !isPaused);
            planet.ringComp.Transform.LocalScale = new Vector3(0.4f);
            planet.Transform.Position = floor.Transform.Position + Vertex(floor, planetsBefore, i);
            planet.Transform.SetParent(floor.Transform);
        }
    }

    private static PlanetRenderer NewGuidePlanet(scrFloor floor, int index)
    {
        SceneObject copy = null!;
        World.Construct(() =>
        {
            copy = controller.planetarySystem.planetList[0].Object.Copy(name: $"PlanetDummy {index} on floor {floor.seqID}");
            copy.Get<scrPlanet>()?.Remove(atOnce: true);
        });
        PlanetRenderer planet = copy.Get<PlanetRenderer>()!;
        // Show the copy, because the original planet is hidden between two runs.
        planet.Revive();
        // Reset the size, because the original planet may still have the one from the previous run.
        planet.Transform.LocalScale = new Vector3(scrPlanet.basePlanetScale, scrPlanet.basePlanetScale, 1);
        planet.attachedDummyFloor = floor.seqID;
        planet.EnableCustomColor();
        planet.SetPlanetColor(guidePlanetColor.WithAlpha(floor.opacity));
        planet.SetTailColor(guidePlanetColor.WithAlpha(floor.opacity));
        planet.Undress();
        planet.DisableParticles();
        floor.dummyPlanets.Add(planet);
        controller.dummyPlanets.Add(planet);
        return planet;
    }

    private static void DrawPolygon(scrFloor floor)
    {
        var holder = new SceneObject($"Planet polygon indicator (floor {floor.seqID})", floor.Transform);
        var line = holder.Add<LineRenderer>();
        for (int i = 0; i <= floor.numPlanets; i++) line.Points.Add(Vertex(floor, floor.numPlanets, i));
        line.SharedMaterial = controller.lineMaterial;
        line.RepeatsPerUnit = 5;
        line.SortingLayerName = "Floor";
        line.SortingOrder = floor.floorRenderer.SortingOrder + 6;
        line.StartWidth = line.EndWidth = 0.05f;
        line.StartColor = line.EndColor = controller.lineColor.WithAlpha(floor.opacity * 0.5f);
        floor.multiplanetLine = line;
        controller.multiPlanetLines.Add(line);
    }

    /// <summary>
    /// Position of a corner of the ring's polygon, relative to the tile. Corner 1 is the tile itself, corner 0 its neighbour.
    /// </summary>
    private static Vector3 Vertex(scrFloor floor, int planets, int index)
    {
        int side = floor.isCCW == GCS.FOOL_SWIRL ? 1 : -1;
        float toCentre = (float)(side * scrMisc.GetInverseAnglePerBeatMultiplanet(planets) * 0.5 + floor.entryangle);
        double radius = controller.tileSize / (2 * Math.Sin(GuidePi / planets));
        double toVertex = toCentre + side * (1 - index - planets / 2.0) / planets * scrMisc.TwoPi;
        return scrMisc.getVectorFromAngle(toCentre, radius) + scrMisc.getVectorFromAngle(toVertex, radius);
    }

    private static void LetDashesCrawl()
    {
        Material dashes = controller.lineMaterial;
        guideCrawl?.Kill();
        guideCrawl = Tweens.To(() => dashes.GetFloat(crawl), value => dashes.SetFloat(crawl, value), 1, 1)
            .Relative().WithEase(Ease.Linear).WithLoops(-1, LoopKind.Incremental).OnRealTime();
    }
}
