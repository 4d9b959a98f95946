namespace CornerOffice.Character;

/// <summary>Freezes the z position of a body in levels that are seen from the side.</summary>
public sealed class SetZConstraintBasedOnLevel : Behaviour
{
    protected override void OnBegin() => StartRoutine(WaitForLevel());

    private IEnumerator WaitForLevel()
    {
        while (!LevelManager.HasInstance) yield return null;
        if (TryGetComponent<Rigidbody>(out var body)) body.SetConstraint(RigidbodyConstraints.FreezePositionZ, !LevelManager.MovingOnXZ);
    }
}
