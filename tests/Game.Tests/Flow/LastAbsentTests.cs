namespace CornerOffice.Tests.Flow;

/// <summary>Tests in which all players who are still in the game have put the pad down and left.</summary>
public sealed class LastAbsentTests : MenuTest
{
    /// <summary>The text of the countdown that calls absent players back, or null if it isn't shown.</summary>
    private static string? Call => Scenes.FindFirst<AbsenteeCall>() is { } call && call.RequireComponent<WorldSpaceSpringReveal>().IsVisible
        ? call.RequireComponentInChildren<Text>().Value
        : null;

    /// <summary>In levels seen from the side, the test sends a clerk to the heroes. In the others, a fight begins by itself.</summary>
    [Theory]
    [InlineData(TowerRun.SceneName, 1)]
    [InlineData(TowerRun.SceneName, 2)]
    [InlineData("arena", 2)]
    [InlineData("lab", 2)]
    [InlineData("facility", 2)]
    [InlineData("yard", 2)]
    [InlineData("warehouse", 2)]
    [InlineData("takeover", 2)]
    [InlineData("startup", 2)]
    public void ABreakByAllPlayersCostsNoHealth(string scene, int players)
    {
        if (scene == "startup") Founder.Choose(Founder.Plan(CustomFloorData.ECustomFloorType.Default));
        StartInLevel(scene: scene, players: players);
        EngineObject.Destroy(StoryMomentController.Instance.OrNull()?.GameObject);
        PlayerManager.AllPlayers.ForEach(static player => player.NoteAbsence());
        if (!LevelManager.MovingOnXZ) Figures.Spawn(TowerRun.Hero().Position.X + 4, TowerRun.Hero().Position.Y, "clerk");
        Stage.Run(60);
        Assert.False(LevelManager.Instance.IsEnding);
        Assert.All(PlayerManager.AllPlayers, static player => Assert.Equal(1, player.VontelHero!.Unit.Health.NormalizedHealth));
    }

    /// <summary>
    /// The hero has one point of health, and the player left a few seconds ago. Only then does harm come: blows, electricity, or enemies
    /// who cling to the hero.
    /// </summary>
    [Theory]
    [InlineData(DamageType.Melee)]
    [InlineData(DamageType.Electric)]
    [InlineData(null)]
    public void NoHarmKillsAHeroWhosePlayerHasLeft(DamageType? harm)
    {
        Enter(TowerRun.SceneName, players: 1);
        var health = TowerRun.Hero().Health;
        health.SetCurrentHealth(1);
        Stage.Hands.Tap(Key.D);
        Stage.Run(Attendance.SecondsToTakeHold + 0.2f);
        Assert.True(Stage.RunUntil(Harm, 3), "The game does not pause");
        Assert.Equal(1, health.CurrentHealth);

        bool Harm()
        {
            if (harm is { } type) health.TakeDamage(new(null, 1, type, null));
            else health.DecreaseHealthOverTime(1);
            return PauseMenu.IsPaused;
        }
    }

    /// <summary>The first blow does nothing, because the player had touched nothing for a while, such as while reading a sign.</summary>
    [Fact]
    public void ABlowDoesNotPauseTheGameForAPlayerWhoReacts()
    {
        Enter(TowerRun.SceneName, players: 1);
        var health = TowerRun.Hero().Health;
        Stage.Run(10);
        Strike();
        Assert.Equal(1, health.NormalizedHealth);
        Stage.Run(0.8f);
        Stage.Hands.Tap(Key.D);
        Stage.Run(0.1f);
        Strike();
        Assert.InRange(health.NormalizedHealth, 0, 0.95f);
        Stage.Run(3);
        Assert.False(PauseMenu.IsPaused);

        void Strike() => health.TakeDamage(new(null, 1, DamageType.Melee, null));
    }

    /// <summary>Two players share the keyboard. One of them opens and closes the pause menu before each blow.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ShortPausesDoNotShieldPlayersWhoFight(bool runs)
    {
        Enter(TowerRun.SceneName, players: 2);
        if (runs) Stage.Hands.Hold(Key.D);
        for (var pauses = 0; pauses < 8; pauses++)
        {
            for (var press = 0; press < 2; press++)
            {
                Stage.Hands.Tap(Key.Escape);
                Stage.Run(0.35f);
            }
            if (!runs) Stage.Hands.Tap(Key.F);
            Stage.Run(0.1f);
            Assert.False(PauseMenu.IsPaused);
            var health = TowerRun.Hero().Health;
            health.Reset();
            health.TakeDamage(new(null, 1, DamageType.Melee, null));
            Assert.True(health.NormalizedHealth < 1, $"No harm after {pauses + 1} pauses");
        }
    }

    /// <summary>
    /// The second player leaves, falls, and is brought back after a minute. The hero can't be hurt before the player takes hold of the
    /// controls, so the run isn't lost when the first player falls.
    /// </summary>
    [Fact]
    public void AnAbsentPlayerWhoIsBroughtBackDoesNotLoseTheRun()
    {
        Enter(TowerRun.SceneName, players: 2);
        var absent = PlayerManager.GetPlayer(1)!;
        Stage.Hands.Tap(Key.Left);
        Stage.Run(5);
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        Stage.Hands.Hold(Key.S);
        Stage.Run(60);
        var hero = absent.BringBack(TowerRun.Hero().Position);
        hero.Health.SetCurrentHealth(1);
        Figures.Spawn(hero.Position.X + 2, hero.Position.Y, "clerk");
        TowerRun.Fell(TowerRun.Hero().Unit);
        Stage.WaitFor(static () => PauseMenu.IsPaused, 20);
        Assert.True(absent.HasLivingHero);
    }

    /// <summary>The only player who still stands loses the pad. The friend who has fallen ends the pause that follows.</summary>
    [Fact]
    public void AfterAPadIsLostTheLastPlayerIsCalled()
    {
        var hands = Enter(TowerRun.SceneName, players: 2);
        var pad = Stage.Hands.Attach();
        PlayerManager.GetPlayer(1)!.Input.JoinWith(pad);
        PlayerInput.AutoAssignDevicesToPlayers();
        TowerRun.Fell(TowerRun.Hero().Unit);
        Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.5f);
        Stage.Hands.Detach(pad);
        Stage.Run(3);
        Assert.True(PauseMenu.IsPaused);
        hands.Click("Resume");
        Stage.Run(0.5f);
        Assert.Contains("all up to you", Call);
    }

    [Fact]
    public void APlayerWhoLosesThePadCanPlayOnWithFingers()
    {
        var hands = Enter(TowerRun.SceneName, players: 1);
        var pad = Stage.Hands.Attach();
        Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.5f);
        Stage.Hands.Detach(pad);
        Stage.Run(2);
        hands.Click("Resume");
        Figures.Spawn(TowerRun.Hero().Position.X + 3, TowerRun.Hero().Position.Y, "clerk");
        Stage.Hands.Touch(0, new(Screen.Width / 2f, Screen.Height / 2f));
        Stage.WaitFor(static () => TowerRun.Hero().Health.NormalizedHealth < 1, 12);
        Assert.False(PauseMenu.IsPaused || PlayerManager.Main!.IsAway);
    }

    /// <summary>
    /// The players touch nothing from the start of the level. They count as away after half a minute, but by then staff would have beaten
    /// their heroes.
    /// </summary>
    [Theory]
    [InlineData("takeover", 1)]
    [InlineData("takeover", 2)]
    [InlineData("yard", 1)]
    public void ABreakDuringAFightDoesNotLoseTheLevel(string scene, int players)
    {
        StartInLevel(scene: scene, players: players);
        if (players > 1) TowerRun.Fell(TowerRun.Hero().Unit);
        Stage.Run(60);
        Assert.True(PauseMenu.IsPaused);
        Assert.InRange(TowerRun.Hero(players - 1).Health.NormalizedHealth, 0.4f, 1);
        var reason = players > 1 ? "20 s to come back" : "nobody at their desk";
        Assert.Contains(reason, Scenes.FindFirst<MemoNote>()!.RequireComponent<Text>().Value);
    }

    /// <summary>
    /// The game pauses because only absent players could go on. If a dead friend ends the pause, a countdown starts. It stops when an
    /// absent player touches a key. Otherwise the level ends.
    /// </summary>
    [Theory]
    [InlineData(TowerRun.SceneName, 2, 0)]
    [InlineData(TowerRun.SceneName, 2, 1)]
    [InlineData(TowerRun.SceneName, 4, 1, 3)]
    [InlineData("lab", 2, 1)]
    [InlineData("arena", 4, 2, 3)]
    public void ALevelEndsForAbsentPlayersOnlyIfADeadFriendResumes(string scene, int players, params int[] absent)
    {
        var hands = Enter(scene, players);
        foreach (var player in Enumerable.Range(0, players).Except(absent)) TowerRun.Fell(TowerRun.Hero(player).Unit);
        Leave(absent);
        Stage.Run(60);
        Assert.True(PauseMenu.IsPaused);
        Assert.Contains("20 s to come back after this pause", Scenes.FindFirst<MemoNote>()!.RequireComponent<Text>().Value);

        hands.Click("Resume");
        Stage.Run(Patience.UntilTakenAlong - 0.5f);
        Assert.EndsWith(" over in 1", Call);
        Stage.Hands.Tap(PlayerManager.GetPlayer(absent[0])!.Input.ControlSet.CurrentKeyboardMapping!.For(EControl.Left)[0]);
        Stage.Run(10);
        Assert.Null(Call);
        Assert.False(PauseMenu.IsPaused || LevelManager.Instance.IsEnding);

        Leave(absent);
        hands.Click("Resume");
        Assert.True(Stage.RunUntil(static () => LevelManager.Instance.IsEnding, Patience.UntilTakenAlong + 1), "The level does not end");
        Stage.Run(1);
        Assert.Null(Call);
    }

    /// <summary>During the countdown, staff ignore the heroes. Once a player touches a key, staff attack again.</summary>
    [Fact]
    public void StaffIgnoreAbsentPlayersDuringTheCountdown()
    {
        var hands = Enter(TowerRun.SceneName, players: 2);
        TowerRun.Fell(TowerRun.Hero().Unit);
        Leave(1);
        hands.Click("Resume");
        Figures.Spawn(TowerRun.Hero(1).Position.X + 3, TowerRun.Hero(1).Position.Y, "clerk");
        Stage.Run(Patience.UntilTakenAlong - 1);
        Assert.Equal(1, TowerRun.Hero(1).Health.NormalizedHealth);
        Stage.Hands.Tap(Key.Left);
        Assert.True(Stage.RunUntil(static () => TowerRun.Hero(1).Health.NormalizedHealth < 1, 8), "The staff do not attack");
    }

    /// <summary>
    /// Three notes are visible: the call, the first hint of the level, and the note for somebody who presses a button on a spare pad.
    /// </summary>
    [Theory]
    [InlineData(TowerRun.SceneName)]
    [InlineData("facility")]
    [InlineData("yard")]
    [InlineData("takeover")]
    [InlineData("warehouse")]
    [InlineData("lab")]
    [InlineData("arena")]
    public void TheCallToAbsentPlayersCoversNoOtherNote(string scene)
    {
        var pads = Enumerable.Range(0, 4).Select(_ => Stage.Hands.Attach()).ToList();
        var hands = Enter(scene, players: 3);
        foreach (var pad in pads[..^1]) Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.2f);
        TowerRun.Fell(TowerRun.Hero().Unit);
        Leave(1, 2);
        hands.Click("Resume");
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

    [Theory]
    [InlineData(EUIState.AllShowing)]
    [InlineData(EUIState.MovesOnly)]
    [InlineData(EUIState.MovesEnlargedMore)]
    [InlineData(EUIState.EverythingOff)]
    public void TheCallToAbsentPlayersShowsAtEveryHudSetting(EUIState state)
    {
        var hands = Enter(TowerRun.SceneName, players: 2);
        HideUI.SetUIState(state);
        TowerRun.Fell(TowerRun.Hero().Unit);
        Leave(1);
        hands.Click("Resume");
        Stage.Run(1);
        Assert.NotNull(Call);
        Assert.All(Scenes.FindFirst<AbsenteeCall>()!.GetComponentsInParent<CanvasGroup>(), static group => Assert.Equal(1, group.Alpha));
    }

    private MenuHands Enter(string scene, int players)
    {
        // The dead friend resumes with the mouse, because the main player's keys would bring that player back.
        var hands = StartInLevel(MenuDevice.Mouse, scene, players);
        Stage.Run(3);
        foreach (var unit in Scenes.FindAll<Unit>())
            if (unit.Faction != FactionType.Hero) EngineObject.Destroy(unit.GameObject);
        foreach (var spawner in Scenes.FindAll<DelayedSpawnEnemies>()) spawner.Enabled = false;
        if (EnemySpawner.HasInstance) EnemySpawner.Instance.Enabled = false;
        if (StoryMomentController.HasInstance) EngineObject.Destroy(StoryMomentController.Instance.GameObject);
        Stage.Run(0.5f);
        return hands;
    }

    private void Leave(params int[] players)
    {
        foreach (var player in players) PlayerManager.GetPlayer(player)!.NoteAbsence();
        Assert.True(Stage.RunUntil(static () => PauseMenu.IsPaused, 1), "The game is not paused");
    }
}
