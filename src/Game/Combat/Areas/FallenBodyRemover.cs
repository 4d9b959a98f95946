namespace CornerOffice.Combat;

/// <summary>
/// Takes away what has fallen below its object, and would fall for ever: the loose things and the staff of a floor whose
/// ground has been switched off, or what went over the roof's edge. Heroes and living bosses have ends of their own; a dead
/// hero, whose player still asks for it, only stops.
/// </summary>
public sealed class FallenBodyRemover : Behaviour
{
    private const float IntervalSeconds = 1;

    /// <summary>Light things fly far before they are down.</summary>
    private const float Reach = 5000;

    protected override void OnBegin() => this.InvokeRepeating(RemoveFallen, IntervalSeconds);

    private void RemoveFallen()
    {
        foreach (var collider in Surroundings.InBox(Transform.Position + Vector3.Down * Reach, Vector3.One * Reach, Quaternion.Identity))
        {
            if (collider.AttachedBody is not { IsKinematic: false } body) continue;
            if (body.GetComponentInParent<Unit>() is not { } unit) Destroy(body.GameObject);
            else if (unit.Hero != null) body.IsKinematic = !unit.Health.IsAlive;
            else if (!unit.IsBoss || !unit.Health.IsAlive) Destroy(unit.GameObject);
        }
    }
}
