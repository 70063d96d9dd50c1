namespace Tessaroon;

/// <summary>What the player has reached in the worlds of the story.</summary>
public static class StoryWorlds
{
    /// <summary>Whether a world is won. A world that this release lacks counts as won, so that the story can go on.</summary>
    public static bool IsWon(string world) => GCNS.worldData[world].doNotBuild || Persistence.IsWorldComplete(world);
}
