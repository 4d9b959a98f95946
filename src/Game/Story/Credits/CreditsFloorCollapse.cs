namespace CornerOffice.Story;

/// <summary>Breaks the floor once a room of the credits is cleared, first under the heroes and then around them.</summary>
public sealed class CreditsFloorCollapse : Behaviour
{
    private const float SlowTimeScale = 0.5f;

    /// <summary>The scale of a loose piece. It is below 1, because the pieces would jam otherwise.</summary>
    private const float LooseScale = 0.97f;

    [Authored] private CreditsEnemySpawner _spawner = null!;
    [Authored] private GameObject _solidFloorObject = null!;

    /// <summary>An object whose children are the pieces. They are kinematic, and on the ground's layer.</summary>
    [Authored] private GameObject _brokenFloorObject = null!;

    [Authored] private GameObject _nextRoom = null!;
    [Authored] private float _delay = 0.5f;

    private readonly List<Rigidbody> _alreadyCollapsedBodies = [];
    private readonly List<Collider> _found = [];
    private bool _hasCollapsed;
    private Vector3 _collapsePos;

    private bool AreHeroesAbove => UnitManager.Instance.GetHeroCenter().Y > Transform.Position.Y;

    protected override void OnFrame()
    {
        if (_hasCollapsed || !_spawner.IsFinished || UnitManager.Instance.NoOfEnemies > 0) return;
        _delay -= Time.Delta;
        if (_delay <= 0) Collapse();
    }

    public void BreakFloor(Vector3 collapsePos, float breakRange, float force)
    {
        Physics.OverlapSphere(collapsePos, breakRange, _found, LayerMasks.Ground);
        foreach (var collider in _found)
        {
            if (collider.AttachedBody is not { } piece || _alreadyCollapsedBodies.Contains(piece)) continue;
            _alreadyCollapsedBodies.Add(piece);
            piece.IsKinematic = false;
            piece.AddExplosionForce(force, collapsePos.PlusY(-3), radius: 7, upwards: 0.2f, ForceMode.VelocityChange);
            piece.Transform.LocalScale *= LooseScale;
        }
    }

    /// <summary>
    /// Returns time to its normal speed, shows the next room, and breaks more of the floor. Heroes who still stand on pieces fall when
    /// the floor disappears at the end.
    /// </summary>
    public IEnumerator ResumeTime()
    {
        yield return Wait.Seconds(0.1f);
        TimeManager.Instance.LerpTimeScaleTo(1, this);
        yield return Wait.Seconds(0.3f);
        _nextRoom.SetActive(true);
        yield return Wait.Seconds(0.4f);
        BreakFloor(_collapsePos, breakRange: 5, force: 4);
        yield return Wait.Seconds(0.7f);
        if (AreHeroesAbove) BreakFloor(_collapsePos, breakRange: 8, force: 2);
        yield return Wait.Seconds(0.7f);
        if (AreHeroesAbove)
            foreach (var piece in _brokenFloorObject.GetComponentsInChildren<Rigidbody>()) piece.IsKinematic = true;
        yield return Wait.Seconds(3);
        _brokenFloorObject.SetActive(false);
    }

    private void Collapse()
    {
        _hasCollapsed = true;
        _solidFloorObject.SetActive(false);
        _brokenFloorObject.SetActive(true);
        _collapsePos = new(UnitManager.Instance.GetHeroCenter().X, Transform.Position.Y, 0);
        BreakFloor(_collapsePos, breakRange: 2.6f, force: 10);
        foreach (var hero in UnitManager.Instance.LivingHeroes) hero.Movement.AddVelocityToAllBodies(Vector3.Up * 2);
        TimeManager.Instance.SnapTimeScaleTo(SlowTimeScale, this);
        StartRoutine(ResumeTime());
    }
}
