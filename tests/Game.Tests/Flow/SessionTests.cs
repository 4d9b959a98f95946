using System.Collections;
using System.Reflection;

namespace CornerOffice.Tests.Flow;

public sealed class SessionTests : IDisposable
{
    private const int SoundsOfTheTitle = 6;

    private readonly Stage _stage = new();

    /// <summary>
    /// Returns whether an object is counted. Pooled sounds are left out, because the pool grows with the number of sounds that play at
    /// once.
    /// </summary>
    private static bool IsNoPooledSound(Transform thing) => thing.GetComponentsInParent<SoundInstance>(true).Length == 0;

    public void Dispose() => _stage.End();

    [Fact]
    public void TenRunsFromTheTitleToDefeatLeaveNothingBehind()
    {
        Scenes.Load("persistent");
        AwaitTitle();
        PlayerManager.Instance.AddPlayer(_stage.Hands.Attach(), autoSpawnVontel: false);

        PlayOnce();
        var first = CountEverything();
        for (var i = 1; i < 10; i++) PlayOnce();
        Assert.Empty(CountEverything().Except(first));
        Assert.InRange(RuntimeSoundPool.Instance.ActiveInstances.Count, 0, SoundsOfTheTitle);
    }

    private void PlayOnce()
    {
        _stage.Hands.Tap(Key.Space);
        _stage.WaitFor(() => LevelManager.LevelIsLoaded && LevelManager.Instance.LevelHasStarted, 6);
        SceneController.LoadScene("open-plan");
        _stage.Run(1.5f);
        Assert.Equal(2, PlayerManager.NumberOfPlayersWithAliveVontels());

        // Each hero comes back once.
        foreach (var player in PlayerManager.AllPlayers) player.ExtraLives = 1;
        FellHeroes();
        _stage.WaitFor(() => PlayerManager.NumberOfPlayersWithAliveVontels() == 2, 3);
        FellHeroes();
        _stage.WaitFor(() => TPRStatsScreen.HasInstance && TPRStatsScreen.Instance.IsInFinalState, 15);
        TPRStatsScreen.Instance.OnExpansionsPressed();
        _stage.WaitFor(() => Scenes.FindFirst<ExpansionScreenController>() is { HasSetup: true }, 5);
        SceneController.LoadScene("title");
        AwaitTitle();
    }

    private static void FellHeroes()
    {
        foreach (var hero in PlayerManager.GetAllPlayerHeros().ToArray()) TowerRun.Fell(hero.Unit);
        Assert.False(PlayerManager.AnyPlayersAlive());
    }

    /// <summary>Waits until the title's opening transition and all earlier sounds have ended.</summary>
    private void AwaitTitle()
    {
        _stage.WaitFor(() => Scenes.Active.Name == "title", 10);
        _stage.Run(4);
    }

    /// <summary>
    /// Counts objects, bodies, and the entries and listeners in all lists and events of the game that are marked as
    /// <see cref="PerRunAttribute"/>.
    /// </summary>
    private static SortedDictionary<string, int> CountEverything()
    {
        var counts = new SortedDictionary<string, int>
        {
            ["objects"] = Scenes.FindEvenKept<Transform>().Union(Scenes.FindAll<Transform>(true)).Count(IsNoPooledSound),
            ["bodies"] = Physics.World.Solver.RigidBodies.Count,
        };
        foreach (var field in GameCode.Assemblies.SelectMany(assembly => assembly.GetTypes())
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)))
        {
            var count = field.GetValue(null) switch
            {
                ICollection collection when field.IsDefined(typeof(PerRunAttribute)) => collection.Count,
                Delegate listeners when field.IsDefined(typeof(PerRunAttribute)) => listeners.GetInvocationList().Length,
                _ => 0,
            };
            // The mixer adds an entry for each group of sounds when it is first used.
            if (count > 0 && field.DeclaringType != typeof(AudioMixer)) counts[$"{field.DeclaringType!.Name}.{field.Name}"] = count;
        }
        return counts;
    }
}
