/*
 * Checks how the Android game service signs in, exchanges the cloud save and passes on
 * achievements, with an in-memory client in place of the platform's. The constructor loads the
 * saves and then makes the new service GameServices.Instance. Each test of the sign-in prepares
 * the client's fields, calls Initialize and compares the state of the service, of Persistence and
 * of the client. The client calls back within the same call unless it is silent, so only tests
 * that depend on time need Frames.
 */
using System.Text;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Save;

public class GameServicesTests : SaveTest
{
    /// <summary>
    /// The queue holds the names on the left, while the client only sees the ids on the right.
    /// </summary>
    private static readonly Dictionary<string, string> ids = new() { ["World0Complete"] = "a", ["World1Complete"] = "b" };

    private readonly FakeClient client = new();
    private readonly GameServicesAndroid services;

    public GameServicesTests()
    {
        Restart();
        GameServices.Instance = services = new GameServicesAndroid(client, ids);
    }

    [Fact]
    public void The_first_sign_in_merges_the_cloud_save_and_queues_earlier_achievements()
    {
        // World 0 is complete only in the local save and b is unlocked only at the client. Both
        // names must reach the queue, and both ids the client.
        Persistence.SetPercentCompletion(0, 1);
        client.Cloud = Encoding.UTF8.GetBytes("{\"version\":138,\"unlockedXC\":true,\"worldAttempts00\":7}");
        client.Unlocked.Add("b");
        services.Initialize();
        Frames(1);

        Assert.True(services.IsLoadStatusComplete);
        Assert.False(services.TimeOut);
        Assert.Equal((true, 7), (Persistence.unlockedXC, Persistence.GetWorldAttempts(0)));
        Assert.Equal(["World0Complete", "World1Complete"], services.achievementsQueue.Order());
        Assert.True(services.showRetroactiveAchievements);
        Assert.Equal(["a", "b"], client.Unlocked.Order());
        // The cloud copy had no percentCompletion00, so this shows that the merged result is also
        // uploaded.
        Assert.Contains("\"percentCompletion00\":1", Encoding.UTF8.GetString(client.Cloud));
    }

    [Theory]
    [InlineData("{\"version\":139,\"percentCompletion00\":1}")]
    [InlineData("no save at all, only text")]
    public void Newer_and_unreadable_cloud_saves_are_left_unchanged(string copy)
    {
        client.Cloud = Encoding.UTF8.GetBytes(copy);
        services.Initialize();
        // Any upload would put the game's own save in place of this text.
        Assert.Equal(copy, Encoding.UTF8.GetString(client.Cloud));
        Assert.Equal(0, Persistence.GetPercentCompletion(0));
        Assert.False(services.IsFirstLoading);
    }

    [Fact]
    public void A_slow_service_times_out()
    {
        // A silent client never calls back from its load methods, so only the time limit can end
        // the wait. It has to fall between frames 99 and 101.
        client.IsSilent = true;
        KeyValueStore.SetInt("achievementsFirstTime", 1);
        services.Initialize();
        Frames(99);
        Assert.False(services.TimeOut);
        Frames(2);
        Assert.True(services.TimeOut && services.IsFirstLoading);
    }

    [Fact]
    public void The_game_does_not_wait_for_the_service_if_signing_in_fails()
    {
        client.Refuses = true;
        services.Initialize();
        Assert.True(services.IsLoadStatusComplete);
        Assert.False(services.Initialized || services.IsFirstLoading);
    }

    /// <summary>
    /// With 120 alone, halves, thirds and quarters give 60, 40 and 30, while a fifth would be 24
    /// and too low. 60 alone only adds 30. The result is in ascending order.
    /// </summary>
    [Theory]
    [InlineData(new[] { 24, 120, 60 }, new[] { 60, 120 })]
    [InlineData(new[] { 60 }, new[] { 30, 60 })]
    [InlineData(new[] { 120 }, new[] { 30, 40, 60, 120 })]
    [InlineData(new int[0], new int[0])]
    public void Frame_rates_below_30_are_left_out_and_fractions_are_added_if_only_one_remains(int[] reported, int[] offered) =>
        Assert.Equal(offered, GameServicesAndroid.UsableRates(reported));

    private sealed class FakeClient : IGameServicesClient
    {
        public byte[] Cloud = [];
        public readonly List<string> Unlocked = [];
        public bool IsSilent, Refuses;

        public void SignIn(Action<bool> done) => done(!Refuses);

        public void LoadAchievements(Action<IReadOnlyList<string>> done)
        {
            // The copy lets Unlock add to the list while the service still goes through the
            // result.
            if (!IsSilent) done(Unlocked.ToArray());
        }

        public void Unlock(string achievementId, Action<bool> done)
        {
            if (!Unlocked.Contains(achievementId)) Unlocked.Add(achievementId);
            done(true);
        }

        public void ShowAchievements() { }

        public void Load(string savedGame, Action<byte[]?, string> done)
        {
            if (!IsSilent) done(Cloud, "Success");
        }

        public void Save(string savedGame, byte[] data, Action<bool, string> done)
        {
            Cloud = data;
            done(true, "Success");
        }

        public void Delete(string savedGame) => Cloud = [];
    }
}
