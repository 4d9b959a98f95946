namespace CornerOffice.Abilities;

/// <summary>An ability that gives each of the hero's eyes a <see cref="LaserLine"/>, which aims and ends by itself.</summary>
public sealed class ActivePassiveSpawnLaserNew : ActivePassiveLaser
{
    private const float PerfectVisionRange = 40;

    /// <summary>If <see cref="squintAmount"/> is below this, all beams follow the first.</summary>
    private const float MinFreeSquint = 1;

    /// <summary>If <see cref="squintAmount"/> is above this, the beams end at different times.</summary>
    private const float MaxSteadySquint = 2;

    [Template] public LaserLine laserLinePrefab = null!;

    /// <summary>
    /// How many degrees the beam of each eye is turned outward, away from the other eye's beam. The actual angle varies at random by up to
    /// a fifth.
    /// </summary>
    public float squintAmount;

    /// <summary>The greatest angle between a beam's aim and an enemy that the beam finds, in degrees.</summary>
    public float coneSize = 25;

    /// <summary>
    /// The length of the beams, in units. With <see cref="PassiveData.twentyTwentyVision"/>, it is 40 instead. In both cases, the hero's
    /// <see cref="CharacterMovement.ExtraCollectRange"/> is added.
    /// </summary>
    public float minRange;

    /// <summary>The height of the eyes above the neck, in units.</summary>
    public float eyeHeight = 0.45f;

    private readonly List<LaserLine> _currentLaserLines = [];
    private bool _hasSlowedRotation;

    public override bool PerformPassiveAction(Unit unit)
    {
        unit.Movement.MultiplyXZRotationSpeed(0.5f);
        _hasSlowedRotation = true;
        DestroyBeams();
        ShowSpawnEffect(unit);
        AddBeam(unit, new(0.1f, eyeHeight, 0.19f), squintAmount * Random.Range(0.8f, 1.2f), minTimeShare: 0.8f);
        AddBeam(unit, new(-0.1f, eyeHeight, 0.19f), -squintAmount * Random.Range(0.8f, 1.2f), minTimeShare: 0.8f);
        if (PassiveManager.Current.ThirdEye) AddBeam(unit, new(0, eyeHeight + 0.11f, 0.17f), squint: 0, minTimeShare: 0.9f);
        return true;
    }

    public override void RunUpdate(Unit unit, float t)
    {
        base.RunUpdate(unit, t);
        if (!_hasSlowedRotation || !_currentLaserLines.Exists(static line => line == null)) return;
        _hasSlowedRotation = false;
        unit.Movement.ResetXZRotationSpeed();
    }

    /// <summary>
    /// Lets the hero turn at the usual speed again. Usually <see cref="RunUpdate"/> does this as soon as a beam has ended, but it isn't
    /// called while abilities are silenced.
    /// </summary>
    public override void ClearCurrentEffect() => Owner?.Movement.ResetXZRotationSpeed();

    protected override void DestroyBeams()
    {
        foreach (var line in _currentLaserLines)
            if (line != null) Destroy(line.GameObject);
        _currentLaserLines.Clear();
    }

    private void AddBeam(Unit hero, Vector3 eye, float squint, float minTimeShare)
    {
        var duration = laserDuration * (squintAmount > MaxSteadySquint ? Random.Range(minTimeShare, 1.2f) : 1);
        var range = PassiveManager.Current.TwentyTwentyVision ? PerfectVisionRange : minRange;
        var line = Instantiate(laserLinePrefab, hero.HeadPosition, Quaternion.Identity);
        line.Setup(hero, hero.Movement.Head.Transform, eye, coneSize, squint, duration, range);
        if (squintAmount < MinFreeSquint && _currentLaserLines is [var first, ..]) line.SetMasterLine(first);
        _currentLaserLines.Add(line);
    }
}
