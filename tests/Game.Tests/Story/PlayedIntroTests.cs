/*
 * Plays the story scenes with simulated input and checks what happens in them and where they lead.
 * The tests enter a scene with some number of players, place or steer the heroes, and let stage
 * time run until a condition holds or its time limit is up. Heroes and Enemies are looked up again
 * at each use, so they follow the units through spawns and scene changes. AssertUnhurt checks in
 * the longer runs that hits and falls cost no health.
 */
using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Story;

/// <summary>The first day, the nightmare and the credits. Each leads to the next scene, and no hero can die in them.</summary>
public sealed class PlayedIntroTests : GameTest
{
    private static IEnumerable<Unit> Heroes => PlayerManager.GetAllPlayerHeros().Select(hero => hero.Unit);
    /// <summary>
    /// Builds a new list on each read, so felling units while going through it doesn't disturb the
    /// loop.
    /// </summary>
    private static List<Unit> Enemies =>
        [.. Scenes.FindAll<Unit>().Where(unit => unit.Faction == FactionType.Enemy && unit.Health.IsAlive)];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheElevatorLeadsToAnInterviewAndThenToTheChoiceOfCareers(int players)
    {
        Enter(players, "first-day");
        for (var i = 0; i < players; i++) TowerRun.Put(TowerRun.Hero(i), new(12.6f + 0.7f * i, 0));
        Stage.Run(1.2f);
        Press(Key.E);
        // The start has to be seen first, since "not playing" would also be true before the
        // sequence begins.
        Stage.WaitFor(() => StoryMomentController.PlayingSequence, 3);
        Stage.WaitFor(() => !StoryMomentController.PlayingSequence, 15);
        Assert.All(PlayerManager.AllPlayers, player => Assert.False(player.Input.InputPaused));

        var interviewer = Enemies.Single();
        // The hit must register as damage from the interviewer, and yet AssertUnhurt expects full
        // health right after it.
        Assert.True(
            Stage.RunUntil(() => Heroes.Any(hero => hero.Health.LastUnitToCauseDamage == interviewer), 8),
            "The interviewer does not hit a hero");
        AssertUnhurt();
        TowerRun.Fell(interviewer);
        AwaitScene("career");
        Assert.All(PlayerManager.AllPlayers, player => Assert.Null(player.Abilities.Archetype));
    }

    [Fact]
    public void AHeroWhoHitsTheInterviewerIsAskedNothingMore()
    {
        Enter(players: 1, "first-day");
        TowerRun.Put(TowerRun.Hero(), new(12.6f, 0));
        Stage.Run(1.2f);
        Press(Key.E);
        Stage.WaitFor(() => StoryMomentController.PlayingSequence, 3);
        var interviewer = Enemies.Single();
        // A hit of 1 in the middle of the sequence must end it within 0.2.
        interviewer.Health.TakeDamage(new(TowerRun.Hero().Unit, 1, DamageType.Melee, data: null));
        Stage.Run(0.2f);
        Assert.Equal("Good answer.", interviewer.Movement.TalkingHead!.SpeechBubble.text.Text);
        Assert.False(StoryMomentController.PlayingSequence);
    }

    [Fact]
    public void NoSpeechBubbleCoversALesson()
    {
        Enter(players: 1, "first-day");
        var hero = TowerRun.Hero();
        // Tries 16 places, from -14 to 8.5. Each speech is meant to last 6, so the bubble is still
        // up when its area is read after 0.5.
        for (var x = -14f; x < 10; x += 1.5f)
        {
            TowerRun.Put(hero, new(x, 0));
            hero.TalkingHead!.Talk("Is that a figure of speech?", SpeechBubble.SpeechBubbleStyle.Round, 6);
            Stage.Run(0.5f);
            var words = hero.TalkingHead.SpeechBubble.AreaInView;
            Assert.DoesNotContain(KeptInSight.Shown, lesson => lesson.AreaInView.Overlaps(words));
        }
    }

    /// <summary>
    /// Each lesson shows the keys of all players. They must not overlap, because nobody can finish a lesson without its key.
    /// </summary>
    [Fact]
    public void TheKeysOfFourAtOneKeyboardStandSideBySideOnEachLesson()
    {
        Enter(players: 4, "first-day");
        foreach (var lesson in Scenes.FindAll<ButtonsOfEachPlayer>())
        {
            var keys = lesson.GetComponentsInChildren<TextMesh>().Select(static label => label.Bounds).ToList();
            Assert.Equal(4, keys.Count);
            // Pairs each key with the next one, which makes three pairs for four keys. The first
            // of a pair must end before the second begins.
            Assert.All(keys.Zip(keys.Skip(1)), static pair => Assert.True(pair.First.Max.X < pair.Second.Min.X));
            Assert.InRange(keys[^1].Max.X - keys[0].Min.X, 1, 3.45f);
        }
    }

    [Fact]
    public void FourHeroesCanClimbTheSameEdgeAtOnce()
    {
        Enter(players: 4, "first-day");
        var cabinet = Scenes.FindAll<Transform>().Single(static other => other is { Name: "Cabinet", Parent.Name: "Induction" }).Position;
        CharacterMovement[] heroes = [.. Enumerable.Range(0, 4).Select(TowerRun.Hero)];
        // The heroes queue to the left of the cabinet, at distances of 2.4, 3.1, 3.8 and 4.5.
        for (var i = 0; i < heroes.Length; i++) TowerRun.Put(heroes[i], cabinet + Vector3.Left * (2.4f + 0.7f * i));
        Stage.Run(0.5f);
        foreach (var hero in heroes)
        {
            var puppet = hero.GameObject.Lead();
            (puppet.Way, puppet.Up) = (1, true);
        }
        Stage.WaitFor(() => heroes.All(hero => hero.Position.X > cabinet.X), 4);
    }

    [Fact]
    public void EachLessonNeedsItsKey()
    {
        Enter(players: 1, "first-day");
        var hero = TowerRun.Hero();
        Stage.Run(1);
        // D stays down for the rest of the test, so the hero walks on as soon as nothing blocks
        // the way.
        Stage.Hands.Hold(Key.D);

        AssertStoppedBy("Handbook");
        Press(Key.Space);

        AssertStoppedBy("Cabinet");
        // A jump alone leaves the hero on the same side. It takes the next jump, with W held from
        // 0.2 after it, to get over the cabinet.
        Press(Key.Space);
        AssertStoppedBy("Cabinet");
        Press(Key.Space);
        Stage.Run(0.2f);
        Stage.Hands.Hold(Key.W);
        Assert.True(Stage.RunUntil(() => hero.Position.X > Find("Cabinet") + 1, 5), "The hero does not climb over the cabinet");
        Stage.Hands.Release(Key.W);

        AssertStoppedBy("Box");
        Press(Key.J);
        Assert.True(Stage.RunUntil(() => hero.Position.X > 11, 6), "The box is still in the way");

        float Find(string name) => Scenes.FindAll<Transform>()
            .Single(other => other.Name == name && other.Parent?.Name == "Induction").Position.X;

        void AssertStoppedBy(string name)
        {
            Stage.Run(2.5f);
            // The lower bound proves that the hero got as far as the obstacle, the upper one that
            // the hero didn't pass it.
            Assert.InRange(hero.Position.X, Find(name) - 2, Find(name));
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void AfterTheNightmareTheTowerBeginsWithTheChosenCareer(int players)
    {
        // The career is chosen before the nightmare, which swaps it for a helpless one. The tower
        // must bring it back.
        First.Abilities.InitialiseForOfficeArchetype(OfficeArchitype.Jogger);
        Enter(players, "nightmare");
        Assert.Equal(OfficeArchitype.NightmareHelpless, First.Abilities.Archetype);
        Stage.Run(11);
        AssertUnhurt();
        AwaitScene(TowerRun.SceneName);
        Stage.Run(0.2f);
        Assert.Equal(OfficeArchitype.Jogger, First.Abilities.Archetype);
        Assert.True(GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.HaveHadLevelNightmare);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheCreditsDropHeroesFromRoomToRoomAndBackIntoTown(int players)
    {
        Enter(players, "town");
        var cinema = Scenes.FindAll<ModeSelect>().Single(building => building.GameMode == LevelInfo.Credits);
        for (var i = 0; i < players; i++) TowerRun.Put(TowerRun.Hero(i), cinema.Transform.Position + new Vector3(i - 0.5f, 0, -1.3f));
        Stage.Run(1);
        Stage.RunUntil(() => !StoryMomentController.PlayingSequence, 5);
        Stage.Run(0.1f);
        Press(Key.E);
        AwaitScene("credits");
        Stage.Run(0.5f);

        for (var room = 0; room < 3; room++)
        {
            // Single demands that just one spawner is unfinished, so the one of the room before
            // has to be done by now.
            var spawner = Scenes.FindAll<CreditsEnemySpawner>().Single(other => !other.IsFinished);
            var floor = spawner.Transform.Position.Y;
            for (var i = 0; i < spawner.spawnInfo.Length; i++)
            {
                Stage.WaitFor(() => Enemies.Count > 0, 5);
                Stage.Run(0.3f);
                var leap = Enemies.Single().Position.X - spawner.spawnInfo[i].spawnDummy.Position.X;
                // Multiplying by the sign of the starting velocity makes a leap in that direction
                // positive: from x 4 to 3 with a negative velocity gives -1 * -1 = 1.
                if (room == 0) Assert.InRange(leap * MathF.Sign(spawner.spawnInfo[i].startingVelocity.X), 0.5f, 2);
                Assert.All(Heroes, hero => Assert.InRange(hero.Position.Y, floor, floor + 4));
                Enemies.ForEach(TowerRun.Fell);
            }
            var columns = spawner.Transform.Parent!.GetComponentInChildren<CreditsListing>()!.layoutGroups;
            Assert.Equal([3, 2], columns.Select(column => column.ChildCount));
            Stage.WaitFor(() => Heroes.All(hero => hero.Position.Y < floor - 5), 8);
        }
        AssertUnhurt();
        AwaitScene("town", seconds: 10);
        Assert.Equal(1, TimeManager.Instance.TargetScale);
    }

    /// <summary>The people gather around a hero who doesn't hit them.</summary>
    [Fact]
    public void NoNameInTheCreditsCoversAnother()
    {
        Enter(players: 1, "credits");
        var names = new HashSet<FloatingNote>();
        for (var end = Time.RealNow + 13; Time.RealNow < end; Stage.Frame())
        {
            names.UnionWith(FloatingNote.Shown);
            // A note overlaps itself, so a single match means that it overlaps no other.
            Assert.All(FloatingNote.Shown, name => Assert.Single(FloatingNote.Shown, other => other.AreaInView.Overlaps(name.AreaInView)));
        }
        // Frames without notes pass the check above, so this count makes sure that notes did
        // appear. The set counts each one once, however many frames it is seen in.
        Assert.Equal(5, names.Count);
    }

    private static void AssertUnhurt() => Assert.All(Heroes, hero => Assert.Equal(hero.Health.MaxHealth, hero.Health.CurrentHealth));
}
