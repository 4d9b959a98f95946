namespace CornerOffice.LevelBuilder;

/// <summary>
/// A door in the far wall of a room. It opens for characters who come near, such as enemies on their way in. Once all waves are beaten,
/// it stays open and leads to the next room, if there is one. In any other wall, the door does nothing.
/// </summary>
public sealed class ExitDoorTrigger : Behaviour
{
    private const float DoorwayRadius = 1.7f;
    private const float HoldOpenSeconds = 1;
    private const float SecondsBetweenExits = 2.1f;
    private static readonly Quaternion _openPose = new Quaternion(-1.6f, 0, 0, 1).Normalized;

    [PerRun] private static float _lastExitTime;

    /// <summary>The distance from the trigger transform at which a living hero leaves the room.</summary>
    [Authored] private float _range = 1.5f;
    [Authored] private Transform _triggerTransform = null!;
    [Authored] private WaveSpawnPoint _spawnPoint = null!;
    [Authored] private ConfigurableJoint _doorJoint = null!;
    [Authored] private EffectSoundBank? _finishLevelSound;

    // The glow and the welcome light show that the door is now the exit. Until then, the warning light is on.
    [Authored] private GameObject? _entranceGlowHolder;
    [Authored] private Renderer[] _entranceRenderers = [];
    [Authored] private Material _glowingYellowMaterial = null!;
    [Authored] private Light _welcomeLight = null!;
    [Authored] private Light _warningLight = null!;
    [Authored] private Renderer _warningRenderer = null!;
    [Authored] private Material _warningLightOffMaterial = null!;

    /// <summary>
    /// The box that makes characters walk into the room. It is removed once the door is the exit, so that heroes can leave.
    /// </summary>
    private ForceInputTrigger? _forceInput;
    private RoroduzadRoomInfo? _exitToRoomInfo;
    private float _holdOpenTime;
    private bool _canActivate;

    public bool IsOpenAsExit => _exitToRoomInfo is not null;

    private static bool MayOpen => Time.Now - _lastExitTime > SecondsBetweenExits
        && LevelGeneratorXZ.HasInstance && !LevelGeneratorXZ.Instance.isOnFinalRoom && EnemyWaveSpawner.Instance.DefeatedAllWaves;

    protected override void OnCreate()
    {
        if (Transform.Parent is { } parent) _forceInput = parent.GetComponentInChildren<ForceInputTrigger>();
        else Log.Error("weird setup!", this);
    }

    protected override void OnBegin()
    {
        if (_entranceGlowHolder != null) _entranceGlowHolder.SetActive(false);

        // For a door in a side wall, rounding leaves a tiny value instead of 0, which can be negative.
        _canActivate = _spawnPoint.Transform.Forward.Z < -0.001f;
    }

    protected override void OnFrame()
    {
        if (!_canActivate) return;
        if (_exitToRoomInfo is { } nextRoom)
        {
            if (IsHeroLeaving()) Leave(nextRoom);
            return;
        }
        SwingForPassers();
        if (MayOpen) OpenAsExit();
    }

    public void OpenDoor()
    {
        _doorJoint.TargetRotation = _openPose;
        _doorJoint.AngularXDrive = new(spring: 60, damper: 1, _doorJoint.AngularXDrive.maxForce);
    }

    public void CloseDoor() => _doorJoint.TargetRotation = Quaternion.Identity;

    private void SwingForPassers()
    {
        if (Surroundings.HasAny(_spawnPoint.Transform.Position, DoorwayRadius, LayerMasks.Characters))
        {
            _doorJoint.TargetRotation = _openPose;
            _holdOpenTime = HoldOpenSeconds;
        }
        else if (_holdOpenTime > 0) _holdOpenTime -= Time.Delta;
        else CloseDoor();
    }

    private void OpenAsExit()
    {
        _exitToRoomInfo = LevelGeneratorXZ.Instance.GetNextRoom(this);
        _finishLevelSound.Play(Transform.Position);
        OpenDoor();
        if (_entranceGlowHolder != null) _entranceGlowHolder.SetActive(true);
        foreach (var renderer in _entranceRenderers)
        {
            renderer.SharedMaterial = _glowingYellowMaterial;
            renderer.Enabled = true;
        }
        _welcomeLight.Enabled = true;
        _warningLight.Enabled = false;
        _warningRenderer.SharedMaterial = _warningLightOffMaterial;
        if (_forceInput != null) Destroy(_forceInput.GameObject);
    }

    private bool IsHeroLeaving()
    {
        // The screen would turn black in front of the cards.
        if (UpgradeMenuContoller.IsOpen) return false;
        // Several heroes could leave through different doors at the same time, but only one room can follow.
        if (Time.Now - _lastExitTime <= SecondsBetweenExits) return false;
        foreach (var collider in Surroundings.InSphere(_triggerTransform.Position, _range, LayerMasks.Player))
            if (collider.GetComponentInParent<Hero>() is { Unit.Health.IsAlive: true }) return true;
        return false;
    }

    private void Leave(RoroduzadRoomInfo nextRoom)
    {
        CloseDoor();
        _lastExitTime = Time.Now;
        LevelGeneratorXZ.Instance.SpawnNewRoom(
            nextRoom, Transform.Forward, enterFromDoor: true, clearOutPreviousJunk: true, cameraWipeEffect: true);
        Enabled = false;
    }
}
