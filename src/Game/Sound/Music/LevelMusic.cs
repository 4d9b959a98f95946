namespace CornerOffice.Sound;

/// <summary>Tells the music how the level stands, and lets it rise in a fight. Slow motion sounds as if through a wall.</summary>
public sealed class LevelMusic : Behaviour, IMusicLevel
{
    private const int AttackersOfAFight = 4;

    // In seconds. Who only catches his breath has not stopped fighting.
    private const float TimeToHeatUp = 3;
    private const float TimeToCoolDown = 5;

    /// <summary>What is played once a hero is there.</summary>
    [Authored] private RoomAudioProfile? _profile;

    /// <summary>From peace at 0 to a fight at 1.</summary>
    private float _heat;

    public bool HasHero => Hero != null;
    public bool IsHeroWorking => Hero is { } hero && hero.Movement.IsBusyWorking();
    public int EnemiesOnHeroFloor => Hero is { } hero ? UnitManager.Instance.NumberOfEnemiesOnFloor(hero, hero.Floor, 1, hero.Faction) : 0;
    public RoomAudioProfile? FloorProfile => _profile;
    public bool IsLeavingScene => SceneFadeOutWipe.HasInstance && SceneFadeOutWipe.Instance is { IsFading: true, IsLoadingNewScene: true };
    public bool IsWon => LevelManager.Instance.IsWon;

    private static Unit? Hero => UnitManager.Instance.GetHero();

    protected override void OnBegin() => MusicManager.Instance.Level = this;

    protected override void OnFrame()
    {
        var music = MusicManager.Instance;
        // A hard hit holds the time too, but not its goal.
        if (TimeManager.HasInstance) music.SetLowPassFilter(TimeManager.Instance.TargetScale < 1);

        var isFight = UnitManager.Instance.NoOfAttackers >= AttackersOfAFight;
        _heat = Mathf.Clamp01(_heat + (isFight ? Time.Delta / TimeToHeatUp : -Time.Delta / TimeToCoolDown));
        if (music.Transitioning) return;
        if (_heat == 1) music.TryTransitionToHighIntensity();
        else if (_heat == 0) music.TryTransitionToRegularIntensity();
    }
}
