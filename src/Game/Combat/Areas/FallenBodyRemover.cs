namespace CornerOffice.Combat;

/// <summary>
/// Takes away what has fallen below its object, and would fall for ever: the loose things and the staff of a floor whose
/// ground has been switched off, or what went over the roof's edge. What a character dropped goes alone. Heroes and living
/// bosses have ends of their own; a dead hero, whose player still asks for it, only stops.
/// </summary>
public sealed class FallenBodyRemover : Behaviour
{
    private const float IntervalSeconds = 1;

    private readonly List<Rigidbody> _fallen = [];

    protected override void OnBegin() => this.InvokeRepeating(RemoveFallen, IntervalSeconds);

    private void RemoveFallen()
    {
        // Not by their colliders: those of a thing that falls through everything are switched off.
        Physics.FindBodiesBelow(Transform.Position.Y, _fallen);
        foreach (var body in _fallen)
            if (!body.IsKinematic) Remove(body);
        _fallen.Clear();
    }

    private static void Remove(Rigidbody body)
    {
        if (body.GetComponentInParent<Unit>() is not { } unit || HasComeOff(body, unit)) Destroy(body.GameObject);
        else if (unit.Hero != null) body.IsKinematic = !unit.Health.IsAlive;
        else if (!unit.IsBoss || !unit.Health.IsAlive) Destroy(unit.GameObject);
    }

    /// <summary>A dropped weapon and the pieces of a broken one still belong to the character's object.</summary>
    private static bool HasComeOff(Rigidbody body, Unit unit) => unit.HasBody && !unit.Movement.Carries(body);
}
