/*
 * Times three operations on one generated level: encoding it to a file, loading that file and
 * taking a snapshot. Generate builds the level from a fixed seed, so every run handles the same
 * data. The write has to be measured first, since the read uses the file that its last round
 * leaves. The file has a random name in the temporary folder and is deleted at the end, also after
 * a failure.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>
/// Writes, reads and copies a level as large as the largest ones that people make. Edits make such copies for undo.
/// </summary>
internal sealed class LevelFileBenchmark : IBenchmark
{
    private const int Tiles = 20_000;

    private static readonly LevelEventType[] types =
    [
        LevelEventType.SetSpeed, LevelEventType.Twirl, LevelEventType.MoveTrack, LevelEventType.MoveDecorations,
        LevelEventType.Flash, LevelEventType.MoveCamera, LevelEventType.RecolorTrack, LevelEventType.SetFilter,
    ];

    public string Name => "levels";

    public void Run(Meter meter)
    {
        LevelDefinitions.Load();
        LevelData level = Generate();
        string path = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        try
        {
            meter.Measure("Write a level of 20,000 tiles and events", 250, () => File.WriteAllText(path, level.Encode()));
            // All rounds load into this one object, so its creation isn't part of the time.
            var read = new LevelData();
            meter.Measure("Read it", 250, () => read.LoadLevel(path, out _));
            // Holds the newest snapshot outside the lambda, so that it's still in use when its
            // round ends.
            LevelSnapshot? copy = null;
            meter.Measure("Copy it for undo", 20, () => copy = new LevelSnapshot(level));
            GC.KeepAlive(copy);
        }
        finally
        {
            // Does nothing if the write failed before it created the file.
            File.Delete(path);
        }
    }

    private static LevelData Generate()
    {
        var random = new Random(1);
        var level = new LevelData();
        level.Setup();
        // Picks multiples of 15 from 0 to 345.
        level.angleData = Enumerable.Range(0, Tiles).Select(_ => random.Next(24) * 15f).ToList();
        for (int tile = 1; tile <= Tiles; tile++)
        {
            // Cycles through the 8 types, so each occurs 2,500 times. Tile 1 gets Twirl, and tile
            // 8 starts again with SetSpeed.
            var evnt = new LevelEvent(tile, types[tile % types.Length]);
            foreach ((string key, PropertyInfo property) in evnt.info.propertiesInfo)
            {
                // Random values make the numbers differ in length and the texts repeat only now
                // and then, unlike defaults, which would be the same in each event.
                if (property.type == PropertyType.Float) evnt[key] = MathF.Round(random.NextSingle() * 1000, 2);
                else if (property.type == PropertyType.Vector2) evnt[key] = new Vector2(random.NextSingle(), random.Next(100));
                else if (property.type == PropertyType.String) evnt[key] = "tag" + random.Next(50);
                // Runs for each property, also for those of other types, which keep the value that
                // the event was created with.
                evnt.disabled[key] = false;
            }
            level.levelEvents.Add(evnt);
        }
        return level;
    }
}
