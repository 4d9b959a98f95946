namespace CornerOffice.Enemies;

/// <summary>Enables the AI of a character as soon as an enemy is in range. By default, the character must also see the enemy.</summary>
public sealed class EnableAIWhenHeroInSight : Behaviour
{
    private const float CheckSeconds = 0.2f;
    private const float KeepTargetSeconds = 3;

    /// <summary>The greatest angle between the direction that the character faces and a target that it sees, in degrees.</summary>
    [Authored] private float _angle = 60;
    [Authored] private float _range = 20;
    [Authored] private bool _includeNeutrals;

    /// <summary>Whether the character must see the enemy. If not, it is enough that the enemy is in range.</summary>
    [Authored] private bool _useSight = true;

    private Unit _unit = null!;
    private float _checkCounter;

    protected override void OnBegin()
    {
        _unit = RequireComponent<Unit>();
        _checkCounter = Random.Range(0, CheckSeconds);
    }

    protected override void OnFrame()
    {
        _checkCounter += Time.Delta;
        if (_checkCounter <= CheckSeconds + 0.1f) return;
        _checkCounter -= CheckSeconds;
        if (FindTargets() is not [var target, ..] || _unit.AI is not { } ai) return;
        ai.Enabled = true;
        ai.AssignNewEnemyTarget(target, KeepTargetSeconds);
        Enabled = false;
    }

    private List<Unit> FindTargets() => _useSight
        ? UnitManager.Instance.FindEnemiesInSight(_unit, _angle, _range, includeDead: false, _includeNeutrals)
        : UnitManager.Instance.FindEnemiesInRange(_unit, _range, includeDead: false, _includeNeutrals);
}
