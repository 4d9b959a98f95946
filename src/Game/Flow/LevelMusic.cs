/*
 * Registers itself with the music manager when it begins, and answers from the current state
 * whenever a property is read, so nothing here has to be updated when the hero changes.
 */
namespace CornerOffice.Flow;

/// <summary>Tells the music how the level stands.</summary>
public sealed class LevelMusic : Behaviour, IMusicLevel
{
    /// <summary>What is played once a hero is there.</summary>
    [Authored] private RoomAudioProfile? _profile;

    public bool HasHero => Hero != null;
    public bool IsHeroWorking => Hero is { } hero && hero.Movement.IsBusyWorking();
    /// <summary>
    /// Without a hero there is no floor to ask about, so the count is 0.
    /// </summary>
    public int EnemiesOnHeroFloor => Hero is { } hero ? UnitManager.Instance.NumberOfEnemiesOnFloor(hero, hero.Floor, 1, hero.Faction) : 0;
    public RoomAudioProfile? FloorProfile => _profile;
    public bool IsLeavingScene => SceneFadeOutWipe.HasInstance && SceneFadeOutWipe.Instance is { IsFading: true, IsLoadingNewScene: true };
    public bool IsWon => LevelManager.Instance.IsWon;

    private static Unit? Hero => UnitManager.Instance.GetHero();

    protected override void OnBegin() => MusicManager.Instance.Level = this;
}
