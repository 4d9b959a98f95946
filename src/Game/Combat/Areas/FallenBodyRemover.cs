namespace CornerOffice.Combat;

/// <summary>
/// Removes things that have fallen below this component's object and would fall for ever, such as things that went over the edge of the
/// roof. A thing that a character has dropped is removed without the character. Heroes and living bosses are not removed here. A dead
/// hero only stops falling, because the player still needs the object.
/// </summary>
public sealed class FallenBodyRemover : Behaviour
{
    private const float IntervalSeconds = 1;

    private readonly List<Rigidbody> _fallen = [];

    protected override void OnBegin() => this.InvokeRepeating(RemoveFallen, IntervalSeconds);

    private void RemoveFallen()
    {
        // The search does not use colliders, because those of a thing that falls through everything are disabled.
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

    /// <summary>
    /// Returns whether a body is separate from its unit. Dropped weapons and pieces of broken ones still belong to the character's
    /// object.
    /// </summary>
    private static bool HasComeOff(Rigidbody body, Unit unit) => unit.HasBody && !unit.Movement.Carries(body);
}
