/*
 * Checks the arguments and only then writes sounds, songs and levels below the content folder;
 * "new" is handled earlier by NewLevel and ends the program. The levels table joins each file name
 * to the functions that write its song and make its map, and the songs table is derived from it,
 * so one name selects both. The local functions at the end share these tables, args and content.
 * The exit code is 0 for success, 1 for a mistake in a song's notation and 2 for unusable
 * arguments.
 */
using System.Runtime.ExceptionServices;
using Tessaroon.Studio;

// Generates the game's sounds, songs and levels in the content folder. A single song or level is chosen by the name of its file,
// such as T1/main.
if (args.Length == 0)
{
    Console.Error.WriteLine("""
        Usage:
          ./studio sounds | songs | levels          generates all sounds, songs or levels
          ./studio songs levels T1/main             generates one level and its song
          ./studio new T9 Lake                      creates a story level from a small example
        """);
    return 2;
}
// The first argument that is an existing directory becomes the content folder, wherever it stands;
// the checks further down therefore let directories pass.
string content = args.FirstOrDefault(Directory.Exists) ?? "content";
if (!File.Exists(Path.Combine(content, "studio", "Program.cs")))
{
    Console.Error.WriteLine($"\"{content}\" is not the content folder: run this command from the root of the repository");
    return 2;
}
// Handled before the tables are built, so a level can be created even while the tune of another
// one doesn't parse.
if (args is ["new", ..])
{
    // Takes exactly a world and a name after "new"; any other number of words gives the usage
    // text. Create returns null on success, so the message and the exit code both depend on error
    // alone.
    string? error = args is [_, var world, var name] ? NewLevel.Create(Path.Combine(content, ".."), world, name) : NewLevel.Usage;
    if (error != null) Console.Error.WriteLine($"No level was created: {error}");
    return error == null ? 0 : 2;
}
(string File, Func<Song> Song, Func<LevelDraft> Make)[] levels;
(string Level, Func<Song> Write)[] songs;
// Reading the All lists runs static initialisers. A FormatException thrown in one arrives inside
// one or more TypeInitializationExceptions, so the filter looks at the innermost exception; other
// failures aren't caught here.
try
{
    // This already parses the tunes of the short levels, and throws an exception if there is a mistake in them.
    levels =
    [
        .. FirstWorld.All, .. StoryWorlds.All,
        .. WorldLevels.All.Select(static level => (level.File, (Func<Song>)level.Song.Write, (Func<LevelDraft>)level.Make)),
    ];
    // Names are paths relative to the levels folder, without extension. The prefix
    // ../FeaturedLevels/ leads out of it again, so RenderSong writes those songs next to the
    // levels folder.
    songs =
    [
        .. levels.Select(static level => (level.File, level.Song)), ("T5/short", Overseer.WriteShort), ("1/halloween", SmallOrrery.WriteHaunted),
        .. FeaturedLevels.All.Select(static level => ($"../FeaturedLevels/{level.Id}/song", (Func<Song>)level.Song.Write)),
    ];
}
catch (TypeInitializationException exception) when (exception.GetBaseException() is FormatException)
{
    return ReportSongError(exception);
}
(string Name, Func<Track> Write)[] loopingSongs =
[
    ("songMap", static () => EveningWalk.Write().FinishLoop()),
    ("songMapDrums", static () => EveningWalk.WriteDrums().FinishLoop(loudnessDb: -20)),
    ("songBrowser", static () => OpenShelf.Write().FinishLoop()),
    ("songMinesFirst", static () => OnTiptoe.Write().FinishLoop()),
    ("songMines", static () => Underfoot.Write().FinishLoop()),
    ("songAboveBed", Bedtime.AboveBed), ("songUnderBed", Bedtime.UnderBed), ("songNightstand", Bedtime.Nightstand),
    ("songMorning", Bedtime.Morning), ("songBehindSky", Bedtime.BehindSky), ("songDrawer", Bedtime.Drawer),
];
string[] validArguments = ["sounds", "songs", "levels", "songCalibration", .. songs.Select(static song => song.Level),
    .. loopingSongs.Select(static song => song.Name)];
// One unknown word stops the run before any file is written, so a typo can't leave half of the
// work done.
if (args.FirstOrDefault(word => !validArguments.Contains(word) && !Directory.Exists(word)) is { } unknown)
{
    Console.Error.WriteLine($"Unknown argument \"{unknown}\"; nothing was generated. Levels are named after their files, such as T1/main; "
        + "those of the story are listed in content/studio/levels/StoryWorlds.cs");
    return 2;
}
try
{
    // The words sounds, songs and levels choose the kind of work; the name of a level only narrows
    // it down.
    if (args.Contains("sounds")) RenderSounds();
    if (args.Contains("songs")) RenderSongs();
    if (args.Contains("songCalibration")) Save("sounds/songs/songCalibration.ogg", OnTheBeat.Write().Finish());
    if (args.Contains("levels")) WriteLevels();
    return 0;
}
catch (TypeInitializationException exception) when (exception.GetBaseException() is FormatException)
{
    // The tunes and chords of other songs are only read when the song is first used.
    return ReportSongError(exception);
}

// Prints a mistake in a song, and the class that contains it: the innermost one that couldn't be initialised.
static int ReportSongError(TypeInitializationException exception)
{
    while (exception.InnerException is TypeInitializationException inner) exception = inner;
    // Both callers filter for a FormatException at the bottom of the chain, so the innermost
    // TypeInitializationException has an inner exception to print.
    Console.Error.WriteLine($"{exception.TypeName}: {exception.InnerException!.Message}");
    return 1;
}

void WriteLevels()
{
    // Featured levels named in the arguments are saved on their own; the rest of the method is for
    // the other levels.
    string featured = Path.Combine(content, "FeaturedLevels");
    FeaturedLevel[] selectedFeaturedLevels = [.. FeaturedLevels.All.Where(level => args.Contains($"../FeaturedLevels/{level.Id}/song"))];
    if (selectedFeaturedLevels.Length > 0)
    {
        FeaturedLevels.Save(featured, selectedFeaturedLevels);
        return;
    }
    (string File, Func<Song>, Func<LevelDraft> Make)[] selectedLevels = Array.FindAll(levels, level => args.Contains(level.File));
    // Assigning the same array, not a copy, lets the comparison of references below recognise a
    // full run.
    if (selectedLevels.Length == 0) selectedLevels = levels;
    foreach ((string file, _, Func<LevelDraft> make) in selectedLevels)
    {
        string path = Path.Combine(content, $"levels/{file}.korvex");
        make().Save(path);
        ScoreCheck.Report(path);
    }
    // The part before the slash is the world: T1/main gives T1. The set keeps a world with several
    // selected levels from appearing twice.
    WorldLevels.SavePictures(Path.Combine(content, "levels"), selectedLevels.Select(static level => level.File.Split('/')[0]).ToHashSet());
    // FindAll returns a new array, so this is true whenever levels were chosen by name, even if
    // all of them were. The planets and featured levels belong to a full run only.
    if (selectedLevels != levels) return;
    DistantPlanets.Save(Path.Combine(content, "levels/1"));
    FeaturedLevels.Save(featured, FeaturedLevels.All);
}

void RenderSongs()
{
    // True if no single song is named. With "songs levels T1/main" it is false, and just that song
    // is rendered.
    bool isAll = args.All(static word => word is "sounds" or "songs" or "levels" || Directory.Exists(word));
    // Each song that is being rendered needs more than a gigabyte.
    ParallelOptions options = new() { MaxDegreeOfParallelism = 4 };
    // Parallel.ForEach wraps failures in an AggregateException, which the handler around the main
    // calls wouldn't recognise. Throwing the first inner one, with its stack trace kept, lets that
    // handler report the song.
    try
    {
        Parallel.ForEach(songs.Where(song => isAll || args.Contains(song.Level)), options, RenderSong);
    }
    catch (AggregateException exception)
    {
        // Report a mistake in a song as if the songs were rendered one by one.
        ExceptionDispatchInfo.Throw(exception.InnerExceptions[0]);
    }
    foreach ((string name, Func<Track> write) in loopingSongs)
        if (isAll || args.Contains(name)) Save($"sounds/songs/{name}.ogg", write(), loops: true);
}

void RenderSong((string Level, Func<Song> Write) song)
{
    Track recording = song.Write().Finish();
    SoundFile.WriteOgg(Path.Combine(content, $"levels/{song.Level}.ogg"), recording);
    Console.WriteLine($"{song.Level,-8} {recording.Seconds,6:0.0} s {Loudness.OfSong(recording),7:0.0} dB, peak {recording.Peak:0.00}");
}

void RenderSounds()
{
    foreach ((string name, Track sound) in HitSounds.All()) Save($"sounds/hits/snd{name}.wav", sound);
    foreach ((string name, Track sound) in HoldSounds.All()) Save($"sounds/holds/{name}.wav", sound);
    foreach ((string name, Track sound) in Effects.All()) Save($"sounds/effects/{name}.ogg", sound);
}

// The extension in the name chooses the format: .wav is written in mono and has no use for loops,
// anything else becomes Ogg.
void Save(string name, Track sound, bool loops = false)
{
    string path = Path.Combine(content, name);
    if (name.EndsWith(".wav")) SoundFile.WriteWav(path, sound, isStereo: false);
    else SoundFile.WriteOgg(path, sound, loops);
    Console.WriteLine($"{name,-46} {sound.Seconds,6:0.00} s {Loudness.OfHit(sound),7:0.0} dB, peak {sound.Peak:0.00}");
}
