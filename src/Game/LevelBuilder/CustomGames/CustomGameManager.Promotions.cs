namespace CornerOffice.LevelBuilder;

/// <content>Promotions for completed floors: behind the floor's doors first, then in presents.</content>
public sealed partial class CustomGameManager
{
    private const float SecondsBetweenPromotions = 0.5f;

    /// <summary>Earned, and not yet handed out.</summary>
    private float _promotionCounter;

    private Routine? _givePromotionsRoutine;

    public bool HasFinishedGivingPromotions => _givePromotionsRoutine is not { HasEnded: false };

    private void StartGivingPromotions(FloorHolder floor)
    {
        _promotionCounter += LoadedGame!.promotionsPerFloor;
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.AddDoorPromotionLevel((int)_promotionCounter);
        _givePromotionsRoutine = StartRoutine(GivePromotions(floor));
    }

    /// <summary>One to each spot; when all of those have been taken, the next round.</summary>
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

    /// <summary>A floor without a spot for them promotes on the spot.</summary>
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
