namespace Tessaroon;

/// <summary>What stands behind and before a hub's road, from a plan whose planes each follow the camera by a share of their own.</summary>
internal static class HubRoom
{
    /// <summary>1 stands still on the screen, 0 in the world; what is nearer than the road runs ahead.</summary>
    private static readonly (string Plane, Vector2 Share)[] planes =
        [("wall", new(0.9f)), ("room", new(0.75f)), ("hangings", new(0.6f)), ("near", new(-0.3f)), ("brim", new(0.6f, 1))];

    /// <param name="plan">Its name.</param>
    /// <param name="middle">Where the camera has to be for the picture that the plan describes.</param>
    public static ScenePlan Load(string plan, Vector2 middle)
    {
        ScenePlan room = ScenePlan.Load(plan);
        foreach ((string plane, Vector2 share) in planes)
            room.Find(plane)?.Add(new scrParallax
            {
                posCamAtStart = new Vector3(middle, 0), relativeToCamera = true, multiplier = share,
            });
        return room;
    }
}
