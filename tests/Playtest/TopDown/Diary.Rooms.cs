/*
 * Tracks progress and outcome in levels seen from above by comparing each sight with the state
 * kept from the one before. A drop in the opponents' total health, a new room or, in the gym, more
 * repetitions renews ProgressTime, from which Supervisor measures how long a visit has been stuck.
 * Changes of room or boss state are written to the diary.
 */
namespace CornerOffice.Playtest;

/// <content>The part for levels that are seen from above. They have rooms in place of floors, and no review.</content>
internal sealed partial class Diary
{
    private const int FramesBetweenCounts = 30;

    private CharacterMovementState? _bossState;
    private int _repetitions;

    private static Unit? AnnexBoss => EnemyHealthBar.HasInstance ? EnemyHealthBar.Instance.enemyHealth.OrNull()?.Unit : null;
    private static bool IsInGym => Scenes.Active.Name == "gym";

    public static bool IsSeenFromAbove => LevelManager.LevelIsLoaded && (LevelManager.HasFacilityRules || IsInGym);

    private void NoteRoom(Sight now)
    {
        if (LevelManager.Instance.IsEnding) Outcome ??= LevelManager.Instance.IsWon ? Playtest.Outcome.Won : Playtest.Outcome.Lost;
        if (IsInGym && Time.Frame % FramesBetweenCounts == 0) NoteGym();

        // A fall from 80 to 50 is progress; a rise to 120, as when opponents join, just sets a new
        // baseline.
        var health = now.Room.Opponents.Sum(static opponent => opponent.Health);
        if (health < _staffHealth) ProgressTime = Time.RealNow;
        _staffHealth = health;

        var boss = AnnexBoss?.Movement.CurrentMovementState?.prefab;
        if (boss != _bossState && boss is not null) Write($"  The boss: {boss.Name}");
        // Null is stored too, so a state that returns after a gap is written again.
        _bossState = boss;

        var generator = LevelGeneratorXZ.HasInstance ? LevelGeneratorXZ.Instance : null;
        var (room, name) = generator is null ? (1, Scenes.Active.Name) : (generator.RoomIndex, generator.CurrentLevelAsset?.Name ?? "");
        // Everything below runs once per room, when the number or name differs.
        if (room == Floor && name == FloorName) return;
        (Floor, FloorName) = (room, name);
        (ProgressTime, SecondsOnFloor) = (Time.RealNow, 0);
        var hero = UnitManager.Instance.GetLeadingHero()?.Health;
        var abilities = PlayerManager.Main!.Abilities.ActivePassiveMoveList?.Moves.Select(static slot => slot.ActivePassive?.prefab?.Name);
        Write($"Room {Floor} {FloorName}: {_fired} let go, {_promotions} promotions, health {hero?.CurrentHealth:0.#}/{hero?.MaxHealth}; "
            + string.Join(", ", abilities ?? []));
    }

    private void NoteGym()
    {
        // The highest count is kept, so a lower one is no progress until it passes that.
        if (GymMind.Repetitions > _repetitions) (_repetitions, ProgressTime) = (GymMind.Repetitions, Time.RealNow);
        if (GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.HasArchetypeUnlocked(OfficeArchitype.Saitama))
            Outcome ??= Playtest.Outcome.Won;
    }
}
