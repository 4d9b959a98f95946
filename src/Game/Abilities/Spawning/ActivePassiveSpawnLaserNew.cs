namespace CornerOffice.Abilities;

/// <summary>Gives each of the hero's eyes a <see cref="LaserLine"/>, which aims and ends by itself.</summary>
public sealed class ActivePassiveSpawnLaserNew : ActivePassiveLaser
{
    private const float PerfectVisionRange = 40;

    /// <summary>With less squint all beams follow the first.</summary>
    private const float LeastFreeSquint = 1;

    /// <summary>With more squint they do not end together.</summary>
    private const float MostSteadySquint = 2;

    [Template] public LaserLine laserLinePrefab = null!;

    /// <summary>Degrees by which the two eyes aim apart.</summary>
    public float squintAmount;

    public float coneSize = 25;
    public float minRange;

    /// <summary>Above the neck.</summary>
    public float eyeHeight = 0.45f;

    private readonly List<LaserLine> _currentLaserLines = [];
    private bool _hasSlowedRotation;

    public override bool PerformPassiveAction(Unit unit)
    {
        unit.Movement.MultiplyXZRotationSpeed(0.5f);
        _hasSlowedRotation = true;
        DestroyBeams();
        ShowSpawnEffect(unit);
        AddBeam(unit, new(0.1f, eyeHeight, 0.19f), squintAmount * Random.Range(0.8f, 1.2f), leastTimeShare: 0.8f);
        AddBeam(unit, new(-0.1f, eyeHeight, 0.19f), -squintAmount * Random.Range(0.8f, 1.2f), leastTimeShare: 0.8f);
        if (PassiveManager.Current.ThirdEye) AddBeam(unit, new(0, eyeHeight + 0.11f, 0.17f), squint: 0, leastTimeShare: 0.9f);
        return true;
    }

    public override void RunUpdate(Unit unit, float t)
    {
        base.RunUpdate(unit, t);
        if (!_hasSlowedRotation || !_currentLaserLines.Exists(static line => line == null)) return;
        _hasSlowedRotation = false;
        unit.Movement.ResetXZRotationSpeed();
    }

    /// <summary>The beams burn out by themselves, but during a silence nobody would notice it and let the hero turn again.</summary>
    public override void ClearCurrentEffect() => Owner?.Movement.ResetXZRotationSpeed();

    protected override void DestroyBeams()
    {
        foreach (var line in _currentLaserLines)
            if (line != null) Destroy(line.GameObject);
        _currentLaserLines.Clear();
    }

    private void AddBeam(Unit hero, Vector3 eye, float squint, float leastTimeShare)
    {
        var duration = laserDuration * (squintAmount > MostSteadySquint ? Random.Range(leastTimeShare, 1.2f) : 1);
        var range = PassiveManager.Current.TwentyTwentyVision ? PerfectVisionRange : minRange;
        var line = Instantiate(laserLinePrefab, hero.HeadPosition, Quaternion.Identity);
        line.Setup(hero, hero.Movement.Head.Transform, eye, coneSize, squint, duration, range);
        if (squintAmount < LeastFreeSquint && _currentLaserLines is [var first, ..]) line.SetMasterLine(first);
        _currentLaserLines.Add(line);
    }
}
