namespace Tessaroon;

/// <summary>What the story asks about its worlds.</summary>
public static class StoryWorlds
{
    /// <summary>One that this release lacks holds nobody up: the story goes on as if it were won.</summary>
    public static bool IsWon(string world) => GCNS.worldData[world].doNotBuild || Persistence.IsWorldComplete(world);
}
