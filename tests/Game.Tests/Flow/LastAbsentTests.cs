namespace CornerOffice.Tests.Flow;

/// <summary>A friend has put the pad down and gone, and everybody else falls. Nobody comes to an empty floor to end it.</summary>
public sealed class LastAbsentTests : MenuTest
{
    private static string? Call => Scenes.FindFirst<AbsenteeCall>() is { } call && call.RequireComponent<WorldSpaceSpringReveal>().IsVisible
        ? call.RequireComponentInChildren<Text>().Value
        : null;

    [Theory]
    [InlineData(TowerRun.SceneName, 2, 0)]
    [InlineData(TowerRun.SceneName, 2, 1)]
    [InlineData(TowerRun.SceneName, 4, 1, 3)]
    [InlineData("lab", 2, 1)]
    [InlineData("arena", 4, 2, 3)]
    public void TheyAreCalledAndTheLevelEndsUnlessTheyComeBack(string scene, int players, params int[] absent)
    {
        Enter(scene, players);
        foreach (var player in absent) PlayerManager.GetPlayer(player)!.NoteAbsence();
        foreach (var player in Enumerable.Range(0, players).Except(absent)) TowerRun.Fell(TowerRun.Hero(player).Unit);
        Stage.Run(Patience.UntilTakenAlong - 5);
        Assert.False(LevelManager.Instance.IsEnding);
        Assert.EndsWith(" over in 5", Call);

        Stage.Hands.Tap(PlayerManager.GetPlayer(absent[0])!.Input.ControlSet.CurrentKeyboardMapping!.For(EControl.Left)[0]);
        Stage.Run(1);
        Assert.Null(Call);
        Stage.Run(8);
        Assert.False(LevelManager.Instance.IsEnding);

        foreach (var player in absent) PlayerManager.GetPlayer(player)!.NoteAbsence();
        Stage.WaitFor(static () => LevelManager.Instance.IsEnding, Patience.UntilTakenAlong + 1);
        Stage.Run(1);
        Assert.Null(Call);
    }

    [Fact]
    public void FriendsWhoHaveAllGoneFindTheirRunAsTheyLeftIt()
    {
        Enter(TowerRun.SceneName, players: 2);
        foreach (var player in PlayerManager.AllPlayers) player.NoteAbsence();
        TowerRun.Fell(TowerRun.Hero().Unit);
        Stage.Run(2 * Patience.UntilTakenAlong);
        Assert.False(LevelManager.Instance.IsEnding);
    }

    /// <summary>They may press on a spare pad, which is answered as well. The level's first hint still shows.</summary>
    [Theory]
    [InlineData(TowerRun.SceneName)]
    [InlineData("facility")]
    [InlineData("yard")]
    [InlineData("takeover")]
    [InlineData("warehouse")]
    [InlineData("lab")]
    [InlineData("arena")]
    public void TheCallCoversNoOtherNote(string scene)
    {
        var pads = Enumerable.Range(0, 4).Select(_ => Stage.Hands.Attach()).ToList();
        Enter(scene, players: 3);
        foreach (var pad in pads[..^1]) Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.2f);
        foreach (var player in PlayerManager.AllPlayers.Skip(1)) player.NoteAbsence();
        TowerRun.Fell(TowerRun.Hero().Unit);
        Stage.Hands.Tap(pads[^1], GamepadControl.South);
        Stage.Run(1);
        Canvas.UpdateAll();
        Assert.NotNull(Call);
        var notes = Scenes.FindAll<WorldSpaceSpringReveal>()
            .Where(static note => note is { IsVisible: true, Name: "Absentee Call" or "Latecomer" or "Prompt" })
            .Select(static note => note.RequireComponentInChildren<Image>().RectTransform.ScreenRect).ToList();
        Assert.Equal(3, notes.Count);
        Assert.All(notes, note => Assert.Single(notes, other => other.Overlaps(note)));
    }

    private void Enter(string scene, int players)
    {
        StartInLevel(scene: scene, players: players);
        Stage.Run(3);
        foreach (var unit in Scenes.FindAll<Unit>())
            if (unit.Faction != FactionType.Hero) EngineObject.Destroy(unit.GameObject);
        foreach (var spawner in Scenes.FindAll<DelayedSpawnEnemies>()) spawner.Enabled = false;
        if (EnemySpawner.HasInstance) EnemySpawner.Instance.Enabled = false;
        if (StoryMomentController.HasInstance) EngineObject.Destroy(StoryMomentController.Instance.GameObject);
        Stage.Run(0.5f);
    }
}
