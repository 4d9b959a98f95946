namespace CornerOffice.Combat;

/// <summary>Makes a character burn for a while. The flames take no health, but some fires leave a trail that does.</summary>
public sealed class CharacterOnFire : Behaviour
{
    /// <summary>A body that rises or falls more steeply than this leaves no trail. 0 is level, and 1 is straight up or down.</summary>
    private const float SteepestTrail = 0.4f;

    [Template] public EnemyMovementTrigger? fireTrailPrefab;
    public float fireTrailSpacing = 0.3f;

    /// <summary>The position of the trail relative to the torso.</summary>
    public Vector3 fireTrailSpawnOffset;

    [Authored] private EffectSoundBank? _catchFire;

    private BurningObject[] _burningObjects = [];
    private float _burnTime;
    private bool _shouldSpreadFire;

    /// <summary>The unit whose passive makes the fire leave a trail. It also gets the credit for the trail's victims.</summary>
    private Unit? _spreader;

    private Unit _burningUnit = null!;
    private Vector3 _lastPosition;

    public bool IsBurning => _burnTime > 0;

    protected override void OnCreate()
    {
        _burningObjects = GetComponentsInChildren<BurningObject>(true);
        StopBurning();
    }

    protected override void OnFrame()
    {
        if (!IsBurning) return;
        _burnTime -= Time.Delta;
        if (!IsBurning) StopBurning();
        else if (_shouldSpreadFire && fireTrailPrefab != null) LeaveTrail(_burningUnit.Movement, fireTrailPrefab);
    }

    /// <summary>
    /// Sets the character on fire for a number of seconds from now. A fire that already leaves a trail continues to do so, even if the
    /// new <paramref name="fireOwner"/> lacks the passive for that.
    /// </summary>
    public void StartBurning(float time, Unit? fireOwner, Unit burningUnit)
    {
        _catchFire.Play();
        (_burnTime, _burningUnit) = (time, burningUnit);
        foreach (var flame in _burningObjects)
        {
            flame.GameObject.SetActive(true);
            flame.Setup();
        }
        if (fireOwner == null || !PassiveManager.Current.HasFireSpreading(fireOwner.Hero)) return;
        (_shouldSpreadFire, _spreader) = (true, fireOwner);
    }

    public void StopBurning()
    {
        (_burnTime, _shouldSpreadFire) = (0, false);
        foreach (var flame in _burningObjects) flame.GameObject.SetActive(false);
    }

    private void LeaveTrail(CharacterMovement body, EnemyMovementTrigger fire)
    {
        if (!body.IsNearGround() || MathF.Abs(body.Torso.Velocity.WithZ(0).Normalized.Y) >= SteepestTrail) return;
        body.CalculateFloorUsingTransform();
        var onFloor = _burningUnit.Position.WithY(body.Floor * FloorHolder.StoreyHeight);
        if (Vector3.Distance(_lastPosition, onFloor) <= fireTrailSpacing) return;
        _lastPosition = onFloor;

        var place = body.Torso.Transform.TransformPoint(fireTrailSpawnOffset).WithY(LevelManager.MovingOnXZ ? 0 : onFloor.Y);
        var rotation = LevelManager.MovingOnXZ ? RandomUtils.GetRandomYRotation() : Quaternion.LookRotation(-body.Forward);
        Instantiate(fire, place, rotation).Setup(_burningUnit, _spreader);
    }
}
