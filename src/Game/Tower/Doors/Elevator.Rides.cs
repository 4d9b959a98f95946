namespace CornerOffice.Tower;

/// <content>Rides to the next floor, and ways to bring lost or dead heroes back to the others.</content>
public sealed partial class Elevator
{
    /// <summary>The distance from the lane back to the riders in the cabin, in units.</summary>
    public const float CabinDepth = 3;

    private const float StaffDepth = 2.75f;
    private const float RespawnDepth = 3.25f;
    private const float StepOutDelaySeconds = 0.5f;
    private const float SlowRideSeconds = 1.5f;

    /// <summary>The distance from the elevator's origin down to the torso of a character that stands in the cabin.</summary>
    private const float StandingDrop = 0.66f;

    /// <summary>
    /// The greatest distance from the first rider to the last. More than three riders stand closer together, so that all are visible
    /// through the doorway.
    /// </summary>
    private const float WidestLineUp = 2;

    private const float DoorwayDepth = 1.9f;

    /// <summary>The greatest distance from the middle of the cabin to the middle of the line of riders.</summary>
    private const float WidestShift = 0.4f;

    private const float LastStep = 0.2f;

    private static readonly Quaternion _facingTheViewer = Quaternion.Euler(0, 180, 0);

    [Authored] private bool _isSlowElevatorForIntro;

    // Both lists are used once the riders have stepped out at the other elevator.
    [Authored] private GameObject[] _activateAfterUse = [];
    [Authored] private GameObject[] _setTagToIgnoreAfterUse = [];

    private Routine? _currentRoutine;

    public bool IsCarryingRiders => _currentRoutine is { HasEnded: false };

    /// <summary>Brings a lost character back to the others. <see cref="HighestElevator"/> must exist.</summary>
    public static void TeleportToHighestElevator(CharacterMovement character)
    {
        var elevator = HighestElevator!;
        var falls = character.FallingDamageCalculator;
        falls.RemoveDamageTriggers();
        falls.DisableFor(1);
        falls.Enabled = false;
        StandStill(character);
        elevator.PlaceInCabin(character, new(0, -StandingDrop, 0));
        elevator.OpenDoorsForDuration(2.5f, glow: false);
        CoroutineUtils.StartCoroutine(StepOutAfterRescue(character));
    }

    /// <summary>
    /// Moves characters out of the lane and into the open cabin, where they stand side by side. Some of them may have waited beside the
    /// doorway.
    /// </summary>
    public void StepIn(List<CharacterMovement> characters)
    {
        characters.Sort(static (one, other) => one.Position.X.CompareTo(other.Position.X));
        for (var i = 0; i < characters.Count; i++) StepIn(characters[i], Transform.Position.X + FindOffsetInLine(i, characters.Count));
    }

    /// <summary>Brings other characters into the cabin from wherever they are, and makes the riders move closer together.</summary>
    /// <returns>All riders, including the new ones.</returns>
    public List<CharacterMovement> Fetch(List<CharacterMovement> others, List<CharacterMovement> riders)
    {
        if (others.Count == 0) return riders;
        foreach (var other in others)
        {
            StandStill(other);
            PlaceInCabin(other, new(0, -StandingDrop, 0));
            other.CalculateFloorUsingCenterOfMass();
        }
        List<CharacterMovement> all = [.. riders, .. others];
        StepIn(all);
        return all;
    }

    /// <summary>Starts the ride of characters that have stepped in. During a ride, a second call is ignored.</summary>
    public void TriggerElevatorTranstion(List<CharacterMovement> characters, float delay)
    {
        if (IsCarryingRiders) Log.Error("Why has this been called twice?");
        else _currentRoutine = StartRoutine(Ride([.. characters], delay));
    }

    /// <summary>
    /// With <paramref name="moveBack"/>, brings characters into the cabin of a shop's elevator, where they wait. Without it, lets them
    /// out again.
    /// </summary>
    public IEnumerator BackRoom(List<CharacterMovement> characters, bool moveBack)
    {
        List<CharacterMovement> guests = [.. characters];
        var shop = GetComponentInParent<ShopManager>();
        OpenDoorsForDuration(1, glow: false);
        if (moveBack && shop != null) shop.SwitchTrigger(turnOn: false);
        foreach (var guest in guests)
        {
            guest.PlayIdleState(forced: false);
            guest.Enabled = !moveBack;
        }
        yield return Wait.Seconds(StepOutDelaySeconds);
        if (moveBack)
        {
            LineUp(guests);
            yield break;
        }
        foreach (var guest in guests)
        {
            Log.Info("Move Forward");
            StepOut(guest);
        }
        if (shop != null) shop.SwitchTrigger(turnOn: true);
    }

    public void RespawnPlayerUnitAtElevator(Elevator elevator, Player playerToSpawnFor)
    {
        // A hero is created at the position of its feet. At the height of the elevator's origin, it would hit its head on the ceiling.
        playerToSpawnFor.BringBack(elevator.FloorPosition.WithZ(RespawnDepth));
    }

    private IEnumerator Ride(List<CharacterMovement> riders, float delay)
    {
        yield return Wait.Seconds(delay / 2);
        if (SunLightOnTopOfBuilding.HasInstance) SunLightOnTopOfBuilding.Instance.UpdateHeight();
        yield return Wait.Seconds(delay / 2);
        if (_nextScene is not null)
        {
            SceneController.LoadScene(_nextScene);
            yield break;
        }
        while (_closingDoors) yield return null;

        // Without another elevator, the riders get out where they got in.
        var arrival = _otherElevator == null ? this : _otherElevator;
        arrival.Receive(riders);
        _onElevatorTransitionBegun?.Invoke();
        if (CustomGameManager.HasInstance && arrival != this) CustomGameManager.Instance.OnNextFloorEntered();
        if (_isSlowElevatorForIntro)
        {
            foreach (var rider in riders) rider.CalculateFloorUsingTransform();
            HighestElevator = arrival;
            yield return Wait.Seconds(SlowRideSeconds);
            _openDoorSound.Play(arrival.Transform.Position);
        }
        RespawnTheFallen(arrival, riders);
        arrival.OpenDoorsForDuration(1.5f, glow: false);
        yield return Wait.Seconds(StepOutDelaySeconds);

        riders.ForEach(StepOut);
        FinishRide(arrival);
    }

    private void Receive(List<CharacterMovement> riders)
    {
        LineUp(riders);
        if (riders.Exists(static rider => rider.IsHero)) BecomeHighestIfHigher();
        if (LevelGenerator.HasInstance) LevelGenerator.Instance.ConsiderAlteringLevel();
    }

    /// <summary>Removes the dead from the list, and places the other riders side by side in this cabin.</summary>
    private void LineUp(List<CharacterMovement> riders)
    {
        riders.RemoveAll(static rider => rider == null || !rider.Health.IsAlive);
        // Two riders keep their order from left to right.
        if (riders is [var first, var second, ..] && first.Position.X > second.Position.X) riders.Move(0, riders.Count);
        for (var i = 0; i < riders.Count; i++)
        {
            PlaceInCabin(riders[i], new(FindOffsetInLine(i, riders.Count), 0, 0));
            riders[i].CalculateFloorUsingCenterOfMass();
        }
    }

    private void BecomeHighestIfHigher()
    {
        if (HighestElevator is { } highest && Transform.Position.Y <= highest.Transform.Position.Y) return;
        HighestElevator = this;
        Log.Info($"This is the new highest eleavtor{Name}");
    }

    /// <summary>Brings dead heroes back to the riders. If nobody has survived the ride, the run is lost and nobody comes back.</summary>
    private void RespawnTheFallen(Elevator arrival, List<CharacterMovement> riders)
    {
        var fallen = PlayerManager.AllPlayers.FindAll(static player => !player.HasLivingHero);
        if (fallen.Count == PlayerManager.PlayerCount) return;
        foreach (var player in fallen)
        {
            RespawnPlayerUnitAtElevator(arrival, player);
            TakeAboard(player.VontelHero!.Movement);
            riders.Add(player.VontelHero.Movement);
        }
        Comeback.Settle(fallen);
    }

    private void FinishRide(Elevator arrival)
    {
        var room = arrival.FloorHolder?.FloorInfo?.roomType;
        if (room == RoomInfo.RoomType.GroundEntrance) StoryMomentController.Report(StoryMomentConditionType.GroundEntrance);
        if (room == RoomInfo.RoomType.Rooftop) StoryMomentController.Report(StoryMomentConditionType.Rooftop);
        var isTop = LevelGenerator.HasInstance && LevelGenerator.Instance.TowerHeight < arrival.Transform.Position.Y + 2;
        if (isTop && SunLightOnTopOfBuilding.HasInstance) SunLightOnTopOfBuilding.Instance.ReachedTopOfBuilding();
        foreach (var thing in _activateAfterUse) thing.SetActive(true);
        foreach (var thing in _setTagToIgnoreAfterUse) thing.Tag = Tags.Ignore;
    }

    /// <summary>
    /// Makes a character stand still, and takes a hero off a chair or a ledge. <c>PlayIdleState</c> alone would not do so for a hero who
    /// is stunned, ducks or has no footing.
    /// </summary>
    public static void StandStill(CharacterMovement character)
    {
        character.PlayMovementState(character.idleState, forceInterrupt: true);
        character.PlayIdleState(forced: true);
    }

    /// <summary>Moves a character to the cabin, close to its place in the line. It walks the last step, which the players see.</summary>
    private static void StepIn(CharacterMovement character, float x)
    {
        StandStill(character);
        TakeAboard(character);
        var start = Mathf.Clamp(character.Torso.Position.X, x - LastStep, x + LastStep);
        var way = new Vector3(start, 0, CabinDepth) - character.Torso.Position.WithY(0);
        character.CharacterPhysics.TeleportPosition(way, stopMotion: true);
        character.CharacterPhysics.SetLegCorrection(true, x);
    }

    /// <summary>Returns the distance from the middle of the cabin to a rider's place in the line.</summary>
    private float FindOffsetInLine(int place, int count)
    {
        var spacing = count > 1 ? MathF.Min(1, WidestLineUp / (count - 1)) : 0;
        return FindMiddleInSight() + (place - (count - 1) / 2f) * spacing;
    }

    /// <summary>
    /// Returns the distance from the middle of the cabin to the place that is visible through the middle of the doorway. The camera looks
    /// into the cabin from one side or the other.
    /// </summary>
    private float FindMiddleInSight()
    {
        if (!CameraManager.HasInstance) return 0;
        var inSight = CameraManager.Instance.FindXInLine(Transform.Position.WithZ(DoorwayDepth), CabinDepth);
        return Mathf.Clamp(inSight - Transform.Position.X, -WidestShift, WidestShift);
    }

    /// <summary>
    /// Makes a character a rider, who stays at the depth of the cabin. One who got up from a chair a moment ago may still be on the way
    /// back to the lane.
    /// </summary>
    private static void TakeAboard(CharacterMovement character)
    {
        character.Enabled = false;
        character.IsInAnElevator = true;
        LerpToZPosition.Cancel(character.Torso);
        character.Torso.SetConstraint(RigidbodyConstraints.FreezePositionZ, true);
        character.Health.RemoveEmbeddedObjects();
    }

    private static void MoveToDepth(CharacterMovement character, float z) =>
        character.CharacterPhysics.TeleportPosition(Vector3.Forward * (z - character.Torso.Position.Z), stopMotion: true);

    private void PlaceInCabin(CharacterMovement character, Vector3 offset)
    {
        TakeAboard(character);
        character.CharacterPhysics.TeleportToPosition(_facingTheViewer, Transform.Position.WithZ(CabinDepth) + offset, stopMotion: true);
    }

    /// <summary>
    /// Moves a character straight into the lane, from anywhere in the cabin, and turns it toward the middle of the floor (x 0). A dead
    /// character stays in the cabin, but is enabled again so that it falls and fades.
    /// </summary>
    private static void StepOut(CharacterMovement character)
    {
        if (character == null) return;
        character.Enabled = true;
        character.IsInAnElevator = false;
        if (!character.Health.IsAlive) return;
        character.Health.RemoveEmbeddedObjects();
        MoveToDepth(character, 0);
        character.ForceFacingDirection(-Mathf.SideOf(character.Position.X));
        character.PlayIdleState(forced: true);
        character.CalculateFloorUsingCenterOfMass();
        character.CalculateHighestReachedFloor();
    }

    private static IEnumerator StepOutAfterRescue(CharacterMovement character)
    {
        yield return Wait.Seconds(StepOutDelaySeconds);
        if (character == null) yield break;
        character.FallingDamageCalculator.Enabled = true;
        StepOut(character);
    }
}
