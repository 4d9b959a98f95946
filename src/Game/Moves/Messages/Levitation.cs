namespace CornerOffice.Moves;

/// <summary>
/// The units and loose things of a floor that a move keeps in the air. With <c>specialEffect</c>, friends of the caster and units that
/// come later are lifted, too, and nobody is pushed far outward.
/// </summary>
internal sealed class Levitation(Unit caster, AnimationMessageData data)
{
    private const float HeroStunSeconds = 0.5f;
    private const float PickUpSeconds = 0.3f;
    private const float Drag = 3;

    /// <summary>
    /// The greatest distance from the lane at which units that come later are lifted. Units in an elevator are further away, and stay
    /// there.
    /// </summary>
    private const float PickUpDepth = 0.2f;

    private readonly List<Unit> _units = [];
    private List<Rigidbody> _bodies = [];
    private float _timeLeft = data.time;
    private float _pickUpCounter;

    private List<Unit> Others => UnitManager.Instance.GetAllOtherUnitsOnFloor(caster.Floor, caster, includeDead: true);

    public void Begin()
    {
        foreach (var unit in data.specialEffect ? Others : UnitManager.Instance.GetAllEnemiesOnFloor(caster, includeDead: true)) Lift(unit);

        var middle = new Vector3(0, caster.Floor * FloorHolder.StoreyHeight + 1.5f);
        // Things that hang without gravity, such as panes of glass, are left out. They would break when End switches gravity on.
        _bodies = Surroundings.FindBodies(middle, new Vector3(10, 2, 6), LayerMasks.Solid).FindAll(static body => body.UseGravity);
        foreach (var body in _bodies) Lift(body);
    }

    /// <summary>Holds everything for a frame. Returns false when the time is over.</summary>
    public bool Hold()
    {
        if (_timeLeft <= 0) return false;
        _timeLeft -= Time.Delta;
        if (data.specialEffect) PickUpNewcomers();

        // The lift becomes weaker in the last third of the time.
        var lift = data.force.Y * Mathf.Clamp01(3 * _timeLeft / data.time) * Time.Delta;
        foreach (var body in _bodies)
            if (body != null) Float(body, lift * Lightness(body));
        foreach (var unit in _units)
        {
            if (unit == null) continue;
            Float(unit.Movement.Torso, 1.5f * lift);
            Float(unit.Movement.Spine1, 1.5f * lift);
            Float(unit.Movement.Spine2, 2 * lift);
        }
        return true;
    }

    public void End()
    {
        foreach (var body in _bodies)
            if (body != null) body.UseGravity = true;
        foreach (var unit in _units)
        {
            if (unit == null) continue;
            unit.Movement.ApplyGravityToAllBodies(gravityOn: true);
            if (!unit.Movement.IsHero) unit.Movement.HeadBecomeFragile(isFragile: true);
        }
    }

    private void PickUpNewcomers()
    {
        _pickUpCounter += Time.Delta;
        if (_pickUpCounter <= PickUpSeconds) return;
        _pickUpCounter -= PickUpSeconds;
        foreach (var unit in Others)
            if (!_units.Contains(unit) && MathF.Abs(unit.Position.Z) < PickUpDepth) Lift(unit);
    }

    private void Lift(Unit unit)
    {
        _units.Add(unit);
        var outward = (unit.Position.X - caster.Position.X) * (data.specialEffect ? 0.1f : 0.4f);
        var below = caster.Position.WithX(unit.Position.X).PlusY(-0.6f);
        unit.Health.TakeDamage(Damage.Shove(caster, below, new(outward, data.instantForce.Y), explosionForce: 1));
        unit.Movement.SetStunTime(unit.Movement.IsHero ? HeroStunSeconds : data.time);
        if (unit.AI != null) unit.AI.Panic();
        unit.Movement.ApplyGravityToAllBodies(gravityOn: false);
    }

    private void Lift(Rigidbody body)
    {
        var offCenter = body.WorldCenterOfMass + 0.2f * Random.OnUnitSphere;
        body.AddForceAtPosition(Vector3.Up * (data.instantForce.Y * Lightness(body)), offCenter, ForceMode.VelocityChange);
        body.UseGravity = false;
    }

    private static void Float(Rigidbody body, float lift)
    {
        body.Brake(Drag);
        body.AddForce(Vector3.Up * lift, ForceMode.VelocityChange);
    }

    private static float Lightness(Rigidbody body) => 0.3f / body.Mass + 0.5f;
}
