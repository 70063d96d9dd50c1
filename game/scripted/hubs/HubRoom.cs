namespace Tessaroon;

/// <summary>
/// What stands behind and before a hub's road, from a plan whose planes each follow the camera by a share of their own.
/// </summary>
internal static class HubRoom
{
    /// <summary>1 stands still on the screen, 0 in the world; what is nearer than the road runs ahead.</summary>
    private static readonly (string Plane, Vector2 Share)[] planes =
        [("wall", new(0.9f)), ("room", new(0.75f)), ("hangings", new(0.6f)), ("near", new(-0.3f)), ("brim", new(0.6f, 1))];

    /// <summary>Where phones have their screens, far above any road.</summary>
    public static readonly Vector2 PhoneMiddle = new(9, 40);

    /// <param name="plan">Its name.</param>
    /// <param name="middle">Where the camera has to be for the picture that the plan describes.</param>
    /// <param name="opensAtRoad">Else the picture is that behind the screens of phones.</param>
    public static ScenePlan Load(string plan, Vector2 middle, bool opensAtRoad)
    {
        if (!opensAtRoad) middle = PhoneMiddle;
        ScenePlan room = ScenePlan.Load(plan);
        foreach ((string plane, Vector2 share) in planes)
            room.Find(plane)?.Add(new scrParallax
            {
                posCamAtStart = new Vector3(middle, 0), relativeToCamera = true, multiplier = share,
            });
        List<SceneObject> hanging = room.FindAll("hanging");
        for (int i = 0; i < hanging.Count; i++) hanging[i].Add(new Swinging { lateness = i });
        foreach (SceneObject sleeper in room.FindAll("breathing")) sleeper.Add<Breathing>();
        return room;
    }

    /// <summary>On phones: goes along when the view leaves the road.</summary>
    public static void TakeToScreens(ScenePlan room, float seconds)
    {
        foreach (scrParallax plane in room.Object.GetAllInChildren<scrParallax>())
            Tweens.To(() => plane.posCamAtStart, place => plane.posCamAtStart = place, new Vector3(PhoneMiddle, 0), seconds)
                .WithEase(Ease.OutSine).WithTarget(plane);
    }
}
