/*
 * Assembles one level from its song, with changes of pace as its theme. Phrases are appended to
 * the road in playing order, at normal, half or double pace, and their first tiles are kept. Those
 * tiles then place the looks, the hit sounds and the lines of the stage, on which the carousel is
 * played. Some phrases occur twice, so a tile and not a phrase identifies a passage.
 */
namespace Tessaroon.Studio;

/// <summary>1-3: twirls and two other paces, above a merry-go-round that turns like the planets.</summary>
internal static class TurnAboutLevel
{
    public static LevelDraft Make()
    {
        var level = new LevelBuilder("Turn About", "sub3.ogg", 124, "ff9a7028", new("ffe6c4", "211019", 115));
        level.AnimateTiles("Extend", 8, "Retract", 6);
        // At half pace, the stairs of the previous level come back.
        static double StrollPace(double beats) => 0.5;
        Road road = level.Road;
        int round = road.AddTune(TurnAbout.Round, mayTwirl: true), roundHome = road.AddTune(TurnAbout.RoundHome, mayTwirl: true);
        // The road takes this passage as Whirl and Sprint because their paces differ, but sounds
        // and stage treat it as the single phrase Dash from this tile on. The three phrases have
        // to agree note by note.
        int dash = road.AddTune(TurnAbout.Whirl, mayTwirl: true);
        // The returned tile is not needed, since this passage is found through dash.
        Run(TurnAbout.Sprint);
        int skip = road.AddTune(TurnAbout.Skip, mayTwirl: true);
        int slow = road.AddTune(TurnAbout.SlowTune, mayTwirl: true, paceFor: StrollPace);
        int again = road.AddTune(TurnAbout.Round, mayTwirl: true), againHome = road.AddTune(TurnAbout.RoundHome, mayTwirl: true);
        // The second time round, Dash keeps the normal pace throughout and Skip is the one at
        // double pace. Declarators run from left to right, so the dash comes first on the path.
        int race = road.AddTune(TurnAbout.Dash, mayTwirl: true), run = Run(TurnAbout.Skip);
        int end = road.AddTune(TurnAbout.End, mayTwirl: true);
        road.WriteTo(level.Draft);
        level.AddPart(new("ffdfb4", "2c1016", 118) { Tint = "f0a06f" }, roundHome, dash);
        // This look also covers skip, as it lasts until slow. In the same way, the one from again
        // covers againHome, and the one from race covers run.
        level.AddPart(new("ffd9a8", "360f0e", 140) { CameraLeadBeats = 1, Tint = "ffc06f" }, dash, slow);
        level.AddPart(new("f3d9ee", "1e1036", 100) { CameraLeadBeats = 1, Tint = "b48cf0" }, slow, again);
        level.AddPart(new("ffe3b0", "33101e", 118) { Tint = "f08c8c" }, again, race);
        level.AddPart(new("ffe08f", "3b0d0a", 140) { CameraLeadBeats = 1, Tint = "ffb04f" }, race, end);
        level.AddPart(new("fff3da", "3f0f12", 120) { DistantPlanet = "glow", DistantPlanetPosition = (3, 2), DistantPlanetSize = 260,
            Tint = "ffb46f" }, end, road.NextTile);

        static string DanceSound(Note note) => note.Beat % 1 > 0 ? "ShakerLoud" : note.Beat % 2 == 0 ? "Chuck" : "SnareHouse";
        // The opening is quieter and has no drums. The same phrase gets the full dance sounds when
        // it returns at again.
        level.SetHitSounds(round, TurnAbout.Round, note => note.Beat % 1 > 0 ? "Shaker" : "Stick", volume: 70);
        level.SetHitSounds(roundHome, TurnAbout.RoundHome, DanceSound);
        level.SetHitSounds(dash, TurnAbout.Dash, DanceSound);
        level.SetHitSounds(skip, TurnAbout.Skip, DanceSound);
        // Chosen by the length of the note, not by its place in the bar: only notes longer than
        // one beat get the kick.
        level.SetHitSounds(slow, TurnAbout.SlowTune, note => note.Beats > 1 ? "Kick" : "Stick");
        level.SetHitSounds(again, TurnAbout.Round, DanceSound);
        level.SetHitSounds(againHome, TurnAbout.RoundHome, DanceSound);
        level.SetHitSounds(race, TurnAbout.Dash, DanceSound);
        level.SetHitSounds(run, TurnAbout.Skip, DanceSound);
        level.SetHitSounds(end, TurnAbout.End, DanceSound);
        // Each pair joins a first tile to the phrase that starts there, in the order of the song.
        // A phrase inserted above must be inserted here too, and it shifts the numbers of the
        // lines after it.
        Carousel.Play(level.CreateStage((round, TurnAbout.Round), (roundHome, TurnAbout.RoundHome), (dash, TurnAbout.Dash), (skip, TurnAbout.Skip),
            (slow, TurnAbout.SlowTune), (again, TurnAbout.Round), (againHome, TurnAbout.RoundHome), (race, TurnAbout.Dash), (run, TurnAbout.Skip),
            (end, TurnAbout.End)));
        return level.Draft;

        // At double pace, quick notes run straight on. This is new to players, so the tolerance is that of the corners.
        int Run(Phrase tune)
        {
            road.SetTolerance(Road.DefaultToleranceBeats);
            int first = road.AddTune(tune, paceFor: Gait.Hare);
            // The tolerance would otherwise stay on the road and also apply to the tunes added
            // after this one.
            road.SetTolerance(0);
            return first;
        }
    }
}
