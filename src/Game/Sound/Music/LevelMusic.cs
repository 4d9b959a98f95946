namespace CornerOffice.Sound;

/// <summary>Tells the music how the level stands. Slow motion sounds as if through a wall.</summary>
public sealed class LevelMusic : Behaviour, IMusicLevel
{
    public bool HasHero => Hero != null;
    public bool IsHeroWorking => Hero is { } hero && hero.Movement.IsBusyWorking();
    public int EnemiesOnHeroFloor => Hero is { } hero ? UnitManager.Instance.NumberOfEnemiesOnFloor(hero, hero.Floor, 1, hero.Faction) : 0;
    public bool IsLeavingScene => SceneFadeOutWipe.HasInstance && SceneFadeOutWipe.Instance is { IsFading: true, IsLoadingNewScene: true };
    public bool IsWon => VictoryScreen.IsWon;

    /// <summary>None during a story, and after a win, whose music no floor may take back.</summary>
    public FloorHolder? Floor => LevelGenerator.HasInstance && !IsWon && !StoryMomentController.PlayingSequence && Hero is { } hero
        ? LevelGenerator.Instance.GetFloor(Math.Max(hero.Floor, Elevator.HighestFloor))
        : null;

    private static Unit? Hero => UnitManager.Instance.GetHero();

    protected override void OnBegin() => MusicManager.Instance.Level = this;

    protected override void OnFrame()
    {
        // A hard hit holds the time too, but not its goal. A slow motion that took time over turns the filters itself.
        if (TimeManager.HasInstance) MusicManager.Instance.SetLowPassFilter(TimeManager.Instance is { Enabled: true, TargetScale: < 1 });
    }
}
