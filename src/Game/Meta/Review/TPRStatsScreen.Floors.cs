namespace CornerOffice.Meta;

/// <content>The camera's way up the model of the tower, and the markers beside each floor.</content>
public sealed partial class TPRStatsScreen
{
    private const float c_DelayAfterCashSpawned = 0.4f;
    private const float c_DelayBetweenSpawnedUI = 0.15f;
    private const float c_GapBetweenSpawnedUI = 3.7f;
    private const float c_InitialUISpawnLocationX = -11;
    private const float c_InitialUISpawnLocationY = 2.1f;
    private const float DropSeconds = 0.3f;
    private const float MarkerSeconds = 2;

    /// <summary>How far below the lowest floor the camera starts.</summary>
    public float cameraBelowGroundYPosition;

    /// <summary>How far above the middle of a floor the camera looks.</summary>
    public float cameraYOffset;

    public Spring3 cameraMoveSpring = new();
    public EffectSoundBank? unlockSound;

    [Authored, Template] private WorldSpaceCashEarned _floorCashLabel = null!;
    [Authored, Template] private WorldSpaceSpringReveal _archetypeUnlockedMarker = null!;
    [Authored, Template] private WorldSpaceSpringReveal _floorPassedMarker = null!;
    [Authored, Template] private WorldSpaceSpringReveal _floorFailedMarker = null!;

    /// <summary>For each floor with markers, the x of its next marker.</summary>
    private readonly Dictionary<int, float> _spawnLocationPerRoom = [];

    private static List<TPRFloorObject> Floors => TPRTowerHolder.Instance.FloorObjects;
    private static PlayerRunStats ShownRun => TPRTowerHolder.Instance.ShownRun;
    private static bool RunVictory => PlayerManager.AllPlayers.Exists(static player => player.Stats.RunStats.RunVictory);

    private static int FurthestFloorReached
    {
        get
        {
            var furthest = PlayerManager.AllPlayers.Max(static player => player.Stats.RunStats.FurthestReachedRoom);
            return Math.Min(Math.Max(furthest, ShownRun.FurthestReachedRoom), Floors.Count - 1);
        }
    }

    private void PlaceCameraBelowTower()
    {
        var lowest = Floors.Count > 0 ? Floors[0].MidPoint : 0;
        var start = CameraManager.Instance.Transform.Position.WithY(lowest - cameraBelowGroundYPosition + cameraYOffset);
        cameraMoveSpring.CurrentValue = cameraMoveSpring.Target = start;
    }

    private void MoveCamera() => CameraManager.Instance.Transform.Position = cameraMoveSpring.Update();

    private void DropFloor(int index)
    {
        cameraMoveSpring.Target = cameraMoveSpring.Target.WithY(Floors[index].MidPoint + cameraYOffset);
        Floors[index].Drop();
    }

    private IEnumerator ScrollToTopAndRevealScores()
    {
        SetCanSkip(true);
        for (var index = 0; index <= FurthestFloorReached; index++)
        {
            DropFloor(index);
            yield return Wait.Seconds(DropSeconds);
            yield return ShowAchievedStatsForFloorWithIndex(index);
        }
        // Cash that was picked up does not belong to any floor, so it is shown above the last one.
        if (ShownRun.CashEarnedInRun > 0) yield return SpawnCashEarnedUI(ShownRun.CashEarnedInRun, FurthestFloorReached + 1);
        while (_cashTotalAnimatedSoFar < _cashTotalReadyToAnimate) yield return null;
        yield return ShowRemainingArchetypes();
        SetUIInFinalState();
    }

    private IEnumerator AutoCompleteUnAnimatedFloors()
    {
        SetCanSkip(false);
        for (var index = 0; index <= FurthestFloorReached; index++) DropFloor(index);
        yield return Wait.Seconds(DropSeconds);
        for (var index = 0; index <= FurthestFloorReached; index++)
            if (!_spawnLocationPerRoom.ContainsKey(index)) SpawnLevelResult(index);
        yield return FillCashBarFast();
        yield return ShowRemainingArchetypes();
        SetUIInFinalState();
    }

    private IEnumerator ShowAchievedStatsForFloorWithIndex(int index)
    {
        SpawnLevelResult(index);
        yield return Wait.Seconds(c_DelayBetweenSpawnedUI * 0.33f);
        // When the review was opened without a run, it shows a made-up one, which must not seem to earn anything.
        if (ShownRun.IsDummy) yield break;
        var room = ShownRun.StatsPerRoom[index];
        if (room.CashEarned > 0) yield return SpawnCashEarnedUI(room.CashEarned, index);
        if (room.ArchetypesUnlocked.Count == 0) yield break;
        StartRoutine(SpawnWorldSpaceStatUI(_archetypeUnlockedMarker, room.ArchetypesUnlocked.Count, index));
        yield return ShowArchetypesUnlocked(room.ArchetypesUnlocked);
    }

    private void SpawnLevelResult(int index)
    {
        var isPassed = RunVictory || index < FurthestFloorReached;
        SpawnMarker(isPassed ? _floorPassedMarker : _floorFailedMarker, index).SetVisible(true);
        _tally.AddRoom(index, ShownRun.StatsPerRoom[index].NumberOfRoomsPassed);
    }

    private IEnumerator SpawnCashEarnedUI(int amount, int index)
    {
        var label = SpawnMarker(_floorCashLabel, index);
        label.SetupAndReveal(amount);
        _cashLabels.Add(label);
        yield return Wait.Seconds(c_DelayAfterCashSpawned);
        PlayCashFX(amount, label);
        yield return Wait.Seconds(c_DelayBetweenSpawnedUI);
        StartRoutine(HandleSpawnedUI(label.springReveal));
    }

    private IEnumerator SpawnWorldSpaceStatUI(WorldSpaceSpringReveal template, int count, int index)
    {
        for (var i = 0; i < count; i++)
        {
            var marker = SpawnMarker(template, index);
            marker.SetVisible(true);
            StartRoutine(HandleSpawnedUI(marker));
            yield return Wait.Seconds(c_DelayBetweenSpawnedUI);
        }
    }

    /// <summary>Adds a marker to a floor. The markers stand in a row that grows to the left.</summary>
    private T SpawnMarker<T>(T template, int index) where T : Component
    {
        var x = _spawnLocationPerRoom.GetValueOrDefault(index, c_InitialUISpawnLocationX);
        _spawnLocationPerRoom[index] = x - c_GapBetweenSpawnedUI;
        return Instantiate(template, new Vector3(x, FindHeight(index) + c_InitialUISpawnLocationY, 0), Quaternion.Identity);
    }

    /// <summary>Returns the height of a floor's middle. The index after the last floor reached stands for the place above it.</summary>
    private static float FindHeight(int index)
    {
        if (index <= FurthestFloorReached) return Floors[index].MidPoint;
        var last = Floors[FurthestFloorReached];
        return last.MidPoint + last.floorHeight;
    }

    private static IEnumerator HandleSpawnedUI(WorldSpaceSpringReveal marker)
    {
        yield return Wait.Seconds(MarkerSeconds);
        marker.SetVisible(false);
        Destroy(marker.GameObject, MarkerSeconds);
    }

    /// <summary>Shows the careers that the review has skipped, and those of earlier runs that had no complete review.</summary>
    private IEnumerator ShowRemainingArchetypes() => ShowArchetypesUnlocked(UnlockScreen.FindUnpresented(LevelInfo.NormalTower));

    private IEnumerator ShowArchetypesUnlocked(List<OfficeArchitype> archetypes)
    {
        if (archetypes.Count == 0) yield break;
        yield return Wait.Seconds(1);
        var couldSkip = _canSkip;
        SetCanSkip(false);
        archetypeUnlockScreen.Setup(archetypes);
        unlockSound.Play();
        while (archetypeUnlockScreen.IsActive) yield return null;
        SetCanSkip(couldSkip);
    }
}
