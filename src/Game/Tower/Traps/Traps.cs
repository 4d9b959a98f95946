namespace CornerOffice.Tower;

/// <summary>
/// A trap in levels that are seen from the side. It is a baler or blades, which can be turned on, or a camera, which is always on.
/// </summary>
public sealed class Traps : Behaviour
{
    private const float BladesStopSeconds = 3;
    private const float AimRate = 2;
    private const float MinYaw = 80, MaxYaw = 90;
    private const float SightRange = 9, LaserRange = 50;

    [Authored] private TrapType _trapType;
    [Authored] private SecurityCamSettings? _securityCameraSettings;

    private bool _isTurnedOn;

    public bool IsTurnedOn => _isTurnedOn;
    public TrapType trapType => _trapType;
    public SecurityCamSettings? SecurityCameraSettings => _securityCameraSettings;

    /// <summary>True while the blades stand still after a hit.</summary>
    public bool HasHit { get; private set; }

    protected override void OnBegin()
    {
        if (_securityCameraSettings is { } camera) camera.currentFireCount = camera.fireCount;
        ToggleTrapElements(turnOn: false);
    }

    protected override void OnFrame()
    {
        if (_trapType != TrapType.SecurityCamera || _securityCameraSettings is not { } camera) return;
        var eye = camera.firePoint.Parent!.Position;
        if (camera.canFireGun) Watch(camera, eye);
        if (!Physics.Raycast(eye, camera.cameraJoint.Forward, out var hit, LaserRange, camera.layerMask)) return;
        camera.laserLineRenderer.SetPositions([camera.laserLineRenderer.Transform.Position, hit.Point]);
    }

    public void ToggleTrapOnOff()
    {
        _isTurnedOn = !_isTurnedOn;
        Log.Info($"Is trap turned on {_isTurnedOn}");

        // After a hit, blades hurt nobody until StopBlades starts them again, so they must not spin before that.
        ToggleTrapElements(_isTurnedOn && !HasHit);
    }

    public void ToggleTrapElements(bool turnOn)
    {
        if (GetComponentInChildren<Animator>() is { } animator) animator.SetFloat("speed", turnOn ? 1 : 0);
        if (_trapType != TrapType.Blades) return;
        foreach (var trigger in GetComponentsInChildren<ObstacleCollisionTrigger>()) trigger.Enabled = turnOn;
        foreach (var collider in GetComponentsInChildren<SphereCollider>()) collider.Enabled = turnOn;
        foreach (var spinner in GetComponentsInChildren<AutoRotate>()) spinner.Enabled = turnOn;
    }

    /// <summary>Stops the blades for some seconds. They start again only if the switch is still on.</summary>
    public IEnumerator StopBlades()
    {
        HasHit = true;
        ToggleTrapElements(turnOn: false);
        yield return Wait.Seconds(BladesStopSeconds);
        ToggleTrapElements(_isTurnedOn);
        HasHit = false;
    }

    /// <summary>
    /// Fires one burst. Before it, the laser warns the heroes for a while, and after it there is a pause of the same length.
    /// </summary>
    public IEnumerator FireGun(float waitTime)
    {
        if (_securityCameraSettings is not { } camera) yield break;
        camera.canFireGun = false;
        camera.laserLineRenderer.Enabled = true;
        yield return Wait.Seconds(waitTime);
        camera.laserLineRenderer.Enabled = false;
        for (; camera.currentFireCount > 0; camera.currentFireCount--)
        {
            Instantiate(camera.projectile, camera.firePoint.Position, camera.firePoint.Rotation).SetEnemyFaction();
            camera.fireSound.Play(Transform.Position);
            CameraShake.TryRumble(duration: 0.18f, strengthM: 0.05f);
            yield return Wait.Seconds(camera.fireRate);
        }
        yield return Wait.Seconds(waitTime);
        camera.canFireGun = true;
        camera.currentFireCount = camera.fireCount;
    }

    private static void Aim(Transform head, float facing)
    {
        var toHeroes = Quaternion.LookRotation(UnitManager.Instance.GetHeroCenter() - head.Position);
        var angles = Quaternion.Slerp(head.Rotation, toHeroes, AimRate * Time.Delta).EulerAngles;
        var yaw = facing * Mathf.Clamp(facing * Mathf.DeltaAngle(0, angles.Y), MinYaw, MaxYaw);
        head.Rotation = Quaternion.Euler(angles.WithY(yaw));
    }

    private void Watch(SecurityCamSettings camera, Vector3 eye)
    {
        camera.laserLineRenderer.Enabled = false;
        Aim(camera.cameraJoint, camera.xFacingDirection);
        var securityLevel = HorizontalLevelGenerator.HasInstance ? HorizontalLevelGenerator.Instance.securityLevel : camera.securityLevel;
        if (securityLevel <= 1 || !Physics.Raycast(eye, camera.cameraJoint.Forward, out var hit, SightRange)) return;
        if (hit.Collider.GetComponentInParent<Unit>() is { Faction: FactionType.Hero }) StartRoutine(FireGun(waitTime: 1));
    }
}
