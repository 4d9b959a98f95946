namespace CornerOffice.LevelBuilder;

/// <content>Gives promotions for completed floors, first behind the floor's doors and then in presents.</content>
public sealed partial class CustomGameManager
{
    private const float SecondsBetweenPromotions = 0.5f;

    /// <summary>The number of promotions that have been earned, but not given yet. It can be a fraction.</summary>
    private float _promotionCounter;

    private Routine? _givePromotionsRoutine;

    public bool HasFinishedGivingPromotions => _givePromotionsRoutine is not { HasEnded: false };

    private void StartGivingPromotions(FloorHolder floor)
    {
        _promotionCounter += LoadedGame!.promotionsPerFloor;
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.AddDoorPromotionLevel((int)_promotionCounter);
        _givePromotionsRoutine = StartRoutine(GivePromotions(floor));
    }

    /// <summary>Gives one promotion at each place on the floor. When players have taken all of them, the next ones follow.</summary>
    private IEnumerator GivePromotions(FloorHolder floor)
    {
        var doors = floor.GetComponentsInChildren<PromotionDoor>();
        var points = floor.GetComponentsInChildren<BonusPresentSpawnPoint>();
        PresentSpawner.Instance.SpawnPresentAtEndOfFloor(points.Length > 0 ? RandomUtils.Choose(points) : null, _currentFloorIndex);
        yield return Wait.RealSeconds(SecondsBetweenPromotions);

        var earnedAfterRound = RunProgress.PromotionsEarned;
        while (_promotionCounter >= 1)
        {
            while (RunProgress.PromotionsEarned < earnedAfterRound || UpgradeMenuContoller.IsOpen) yield return null;
            foreach (var give in FindWaysToPromote(doors, points).Take((int)_promotionCounter))
            {
                give();
                _promotionCounter--;
                earnedAfterRound++;
                yield return Wait.RealSeconds(SecondsBetweenPromotions);
            }
        }
    }

    /// <summary>Returns the ways to give promotions on a floor. If there is no place for them, players get them at once.</summary>
    private static List<Action> FindWaysToPromote(PromotionDoor[] doors, BonusPresentSpawnPoint[] points)
    {
        List<Action> ways = [];
        foreach (var door in doors.Where(static door => !door.IsOpen && !door.IsOpening))
            ways.Add(() => ExperienceUI.Instance.RevealPromotionDoor(door));
        foreach (var point in points) ways.Add(() => PresentSpawner.Instance.SpawnPromotionPresentForCustomGame(point));
        if (ways.Count == 0) ways.Add(static () => ExperienceUI.Instance.ReceivePromotion(reduceXP: false));
        return ways;
    }
}
