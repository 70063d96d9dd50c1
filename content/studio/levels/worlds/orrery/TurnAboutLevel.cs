namespace Tessaroon.Studio;

/// <summary>1-3: twirls and two other paces, above a merry-go-round that turns like the planets.</summary>
internal static class TurnAboutLevel
{
    public static LevelSheet Make()
    {
        var level = new Scenery("Turn About", "sub3.ogg", 124, "ff9a7028", new("ffe6c4", "211019", 115));
        level.AnimateTiles("Extend", 8, "Retract", 6);
        // At half pace, the stairs of the previous level come back.
        static double Stroll(double beats) => 0.5;
        Road road = level.Road;
        int round = road.Follow(TurnAbout.Round, mayTwirl: true), roundHome = road.Follow(TurnAbout.RoundHome, mayTwirl: true);
        int dash = road.Follow(TurnAbout.Whirl, mayTwirl: true);
        Run(TurnAbout.Sprint);
        int skip = road.Follow(TurnAbout.Skip, mayTwirl: true);
        int slow = road.Follow(TurnAbout.Slow, mayTwirl: true, paceFor: Stroll);
        int again = road.Follow(TurnAbout.Round, mayTwirl: true), againHome = road.Follow(TurnAbout.RoundHome, mayTwirl: true);
        int race = road.Follow(TurnAbout.Dash, mayTwirl: true), run = Run(TurnAbout.Skip);
        int end = road.Follow(TurnAbout.End, mayTwirl: true);
        road.Lay(level.Sheet);
        level.Part(new("ffdfb4", "2c1016", 118) { Tint = "f0a06f" }, roundHome, dash);
        level.Part(new("ffd9a8", "360f0e", 140) { EarlyBeats = 1, Tint = "ffc06f" }, dash, slow);
        level.Part(new("f3d9ee", "1e1036", 100) { EarlyBeats = 1, Tint = "b48cf0" }, slow, again);
        level.Part(new("ffe3b0", "33101e", 118) { Tint = "f08c8c" }, again, race);
        level.Part(new("ffe08f", "3b0d0a", 140) { EarlyBeats = 1, Tint = "ffb04f" }, race, end);
        level.Part(new("fff3da", "3f0f12", 120) { Planet = "glow", PlanetAt = (3, 2), PlanetSize = 260, Tint = "ffb46f" }, end,
            road.NextTile);

        static string Dance(Note note) => note.Beat % 1 > 0 ? "ShakerLoud" : note.Beat % 2 == 0 ? "Chuck" : "SnareHouse";
        level.Drum(round, TurnAbout.Round, note => note.Beat % 1 > 0 ? "Shaker" : "Stick", volume: 70);
        level.Drum(roundHome, TurnAbout.RoundHome, Dance);
        level.Drum(dash, TurnAbout.Dash, Dance);
        level.Drum(skip, TurnAbout.Skip, Dance);
        level.Drum(slow, TurnAbout.Slow, note => note.Beats > 1 ? "Kick" : "Stick");
        level.Drum(again, TurnAbout.Round, Dance);
        level.Drum(againHome, TurnAbout.RoundHome, Dance);
        level.Drum(race, TurnAbout.Dash, Dance);
        level.Drum(run, TurnAbout.Skip, Dance);
        level.Drum(end, TurnAbout.End, Dance);
        Carousel.Turn(level.SetStage((round, TurnAbout.Round), (roundHome, TurnAbout.RoundHome), (dash, TurnAbout.Dash), (skip, TurnAbout.Skip),
            (slow, TurnAbout.Slow), (again, TurnAbout.Round), (againHome, TurnAbout.RoundHome), (race, TurnAbout.Dash), (run, TurnAbout.Skip),
            (end, TurnAbout.End)));
        return level.Sheet;

        // At double pace, quick notes run straight on. This is new to players, so the tolerance is that of the corners.
        int Run(Phrase tune)
        {
            road.MeetWithin(Road.UsualToleranceBeats);
            int first = road.Follow(tune, paceFor: Gait.Hare);
            road.MeetWithin(0);
            return first;
        }
    }
}
