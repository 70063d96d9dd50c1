namespace Tessaroon;

/// <summary>The scenery behind and in front of a hub's path, in planes that follow the camera at different speeds.</summary>
internal static class HubRoom
{
    /// <summary>
    /// The planes, and the fraction of the camera's movement with which each moves along: 1 keeps a plane in place on the screen,
    /// 0 in the world. With a negative fraction, a plane passes faster than the path, as if it were nearer.
    /// </summary>
    private static readonly (string Plane, Vector2 Parallax)[] planes =
        [("wall", new(0.9f)), ("room", new(0.75f)), ("hangings", new(0.6f)), ("near", new(-0.3f)), ("brim", new(0.6f, 1))];

    /// <summary>On phones: position of the map of screens, far above any path.</summary>
    public static readonly Vector2 PhoneMapCentre = new(9, 40);

    /// <param name="plan">Name of the scene plan.</param>
    /// <param name="middle">Position of the camera at which the room looks as the plan describes it.</param>
    /// <param name="startsOnPath">
    /// Whether the hub opens with its path. Otherwise the room is placed behind the phone's map of screens.
    /// </param>
    public static ScenePlan Load(string plan, Vector2 middle, bool startsOnPath)
    {
        if (!startsOnPath) middle = PhoneMapCentre;
        ScenePlan room = ScenePlan.Load(plan);
        foreach ((string plane, Vector2 parallax) in planes)
            room.Find(plane)?.Add(new scrParallax
            {
                posCamAtStart = new Vector3(middle, 0), relativeToCamera = true, multiplier = parallax,
            });
        List<SceneObject> hanging = room.FindAll("hanging");
        for (int i = 0; i < hanging.Count; i++) hanging[i].Add(new Swinging { delayBeats = i });
        foreach (SceneObject sleeper in room.FindAll("breathing")) sleeper.Add<Breathing>();
        return room;
    }

    /// <summary>On phones: moves the room along when the view glides from the path to the map of screens.</summary>
    public static void MoveToPhoneMap(ScenePlan room, float seconds)
    {
        foreach (scrParallax plane in room.Object.GetAllInChildren<scrParallax>())
            Tweens.To(() => plane.posCamAtStart, position => plane.posCamAtStart = position, new Vector3(PhoneMapCentre, 0), seconds)
                .WithEase(Ease.OutSine).WithTarget(plane);
    }
}
