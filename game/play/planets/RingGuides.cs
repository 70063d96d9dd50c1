/*
 * Builds the guides in one pass over the level's tiles, comparing each tile's planet count with
 * that of the tile before. A rise adds guide planets and a dashed polygon; a fall adds guide
 * planets that keep at most their rings. CornerPosition supplies the geometry for both. Guides are
 * recorded on their tile and in the controller's lists, and each redraw uses those lists to
 * destroy the old guides before it makes new ones. The polygons share one material, so a single
 * endless tween moves all their dashes.
 */
namespace Tessaroon;

/// <summary>
/// Guides on tiles where planets join or leave the ring. In play, joining planets are shown on the corners of the ring's polygon,
/// and leaving ones as small dashed circles.
/// </summary>
public static class RingGuides
{
    private const double ApproximatePi = 3.141592;
    private static readonly int timeId = Shader.PropertyId("_Time0");
    private static readonly Color guidePlanetColor = new(0.9f, 0.9f, 0.9f);

    /// <summary>
    /// Kept between redraws, because the tween loops endlessly and must be killed before another
    /// one starts.
    /// </summary>
    private static Tween? dashTween;

    private static scrController controller => QuorBase.controller;

    extension(scrLevelMaker lm)
    {
        /// <summary>Redraws all guides. Returns the highest number of planets on any tile; 2 if guides are hidden.</summary>
        public int DrawMultiPlanet(bool forcePlaying)
        {
            bool isPaused = !forcePlaying && controller.paused;
            // Removal comes before the check of the setting, so guides from an earlier call also
            // disappear when guides are hidden.
            RemoveGuides(lm.listFloors);
            if (QelC.hidePemmelGimmicks) return 2;
            // The ring is taken to start with two planets. For tiles with 2, 4, 4 and 3 planets,
            // the second gets two joining planets and a polygon, the third nothing, the fourth one
            // leaving planet, and the result is 4.
            int planetCount = 2, maxPlanets = 2;
            foreach (scrFloor floor in lm.listFloors)
            {
                if (floor.numPlanets > planetCount)
                {
                    ShowJoiningPlanets(floor, planetCount, isPaused);
                    DrawPolygon(floor);
                }
                else if (floor.numPlanets < planetCount) ShowLeavingPlanets(floor, planetCount, isPaused);
                planetCount = floor.numPlanets;
                maxPlanets = Math.Max(maxPlanets, planetCount);
            }
            if (maxPlanets > 2) AnimateDashes();
            return maxPlanets;
        }
    }

    private static void RemoveGuides(List<scrFloor> floors)
    {
        // Guide planets and lines are added to these lists whenever a tile gets one, so if both
        // are empty, no tile needs clearing.
        if (controller.dummyPlanets.Count + controller.multiPlanetLines.Count == 0) return;
        foreach (scrFloor floor in floors) floor.ClearGuidePlanets();
        foreach (PlanetRenderer planet in controller.dummyPlanets)
            if (planet.Exists()) planet.Object.Destroy();
        foreach (LineRenderer line in controller.multiPlanetLines)
            if (line.Exists()) line.Object.Destroy();
        controller.dummyPlanets.Clear();
        controller.multiPlanetLines.Clear();
    }

    private static void ShowJoiningPlanets(scrFloor floor, int planetsBefore, bool isPaused)
    {
        // Lower corners belong to planets that are already in the ring. From 2 to 4 planets, this
        // fills corners 2 and 3 of a square.
        for (int i = planetsBefore; i < floor.numPlanets; i++)
        {
            PlanetRenderer planet = MakeGuidePlanet(floor, i);
            planet.ringComp.Transform.LocalScale = Vector3.Zero;
            foreach (Component part in planet.appearanceRenderers)
                if (part is Renderer renderer) renderer.SortingOrder = -1;
            if (isPaused) planet.Destroy(keepRing: false);
            planet.Transform.SetParent(floor.Transform, keepWorldPosition: false);
            planet.Transform.LocalPosition = CornerPosition(floor, floor.numPlanets, i);
        }
    }

    /// <summary>In play, marks with small dashed circles where the leaving planets are when they leave.</summary>
    private static void ShowLeavingPlanets(scrFloor floor, int planetsBefore, bool isPaused)
    {
        for (int i = floor.numPlanets; i < planetsBefore; i++)
        {
            PlanetRenderer planet = MakeGuidePlanet(floor, i);
            planet.Destroy(keepRing: !isPaused);
            planet.ringComp.Transform.LocalScale = new Vector3(0.4f);
            // The corner is one of the larger ring before the change, hence planetsBefore. The
            // offset is added in world space, so unlike that of a joining planet, it isn't turned
            // or scaled with the tile.
            planet.Transform.Position = floor.Transform.Position + CornerPosition(floor, planetsBefore, i);
            planet.Transform.SetParent(floor.Transform);
        }
    }

    private static PlanetRenderer MakeGuidePlanet(scrFloor floor, int index)
    {
        SceneObject copy = null!;
        World.Construct(() =>
        {
            copy = controller.planetarySystem.planetList[0].Object.Copy(name: $"PlanetDummy {index} on floor {floor.seqID}");
            // The guide needs only the planet's looks, so the copy must not run the logic of a
            // real planet.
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
        planet.RemoveCostumeAndFace();
        planet.DisableParticles();
        floor.dummyPlanets.Add(planet);
        controller.dummyPlanets.Add(planet);
        return planet;
    }

    private static void DrawPolygon(scrFloor floor)
    {
        var holder = new SceneObject($"Planet polygon indicator (floor {floor.seqID})", floor.Transform);
        var line = holder.Add<LineRenderer>();
        // The last index is corner 0 again, one full turn on, which closes the outline: three
        // planets give four points.
        for (int i = 0; i <= floor.numPlanets; i++) line.Points.Add(CornerPosition(floor, floor.numPlanets, i));
        line.SharedMaterial = controller.lineMaterial;
        line.RepeatsPerUnit = 5;
        line.SortingLayerName = "Floor";
        line.SortingOrder = floor.floorRenderer.SortingOrder + 6;
        line.StartWidth = line.EndWidth = 0.05f;
        line.StartColor = line.EndColor = controller.lineColor.WithAlpha(floor.opacity * 0.5f);
        // ChangePlanetCount fades the line out through this reference when the planets land on the
        // tile.
        floor.multiplanetLine = line;
        controller.multiPlanetLines.Add(line);
    }

    /// <summary>
    /// Position of a corner of the ring's polygon, relative to the tile. Corner 1 is the tile itself, corner 0 its neighbour.
    /// </summary>
    private static Vector3 CornerPosition(scrFloor floor, int planetCount, int index)
    {
        int sign = floor.isCCW == GCS.FOOL_SWIRL ? 1 : -1;
        float angleToCentre = (float)(sign * scrMisc.GetInverseAnglePerBeatMultiplanet(planetCount) * 0.5 + floor.entryangle);
        // Radius of the circle through the corners of a regular polygon whose sides are one tile
        // long: about 0.58 tiles for three planets, 0.71 for four.
        double radius = controller.tileSize / (2 * Math.Sin(ApproximatePi / planetCount));
        // Index 1 always gives half a turn, so its vector cancels the one to the centre and the
        // result is the tile. With four planets, index 0 gives a quarter turn, and index 3 a full
        // one, which is the corner opposite the tile.
        double angleToCorner = angleToCentre + sign * (1 - index - planetCount / 2.0) / planetCount * scrMisc.TwoPi;
        return scrMisc.getVectorFromAngle(angleToCentre, radius) + scrMisc.getVectorFromAngle(angleToCorner, radius);
    }

    private static void AnimateDashes()
    {
        Material dashMaterial = controller.lineMaterial;
        dashTween?.Kill();
        // Each loop adds 1 per second to the value reached so far, so the dashes move on without
        // jumping back.
        dashTween = Tweens.To(() => dashMaterial.GetFloat(timeId), value => dashMaterial.SetFloat(timeId, value), 1, 1)
            .Relative().WithEase(Ease.Linear).WithLoops(-1, LoopKind.Incremental).OnRealTime();
    }
}
