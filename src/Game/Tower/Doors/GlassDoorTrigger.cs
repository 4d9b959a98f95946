namespace CornerOffice.Tower;

/// <summary>A door that slides open while a hero is near, and never closes again.</summary>
public sealed class GlassDoorTrigger : WalkInCollectible
{
    private const float SlideSpeed = 3;

    /// <summary>The distance from the closed position to the open one.</summary>
    [Authored] private Vector3 _targetPosition;

    private Vector3 _openPosition;

    protected override void OnBegin() => _openPosition = Transform.Position + _targetPosition;

    /// <summary>
    /// Returns the distance within which a hero opens the door. Once the door is open, the distance is negative, so that no hero is in
    /// reach. A hero can use only one thing per frame, so an open door in reach would block everything beside it.
    /// </summary>
    public override float CollectRange() => Transform.Position == _openPosition ? float.NegativeInfinity : 2;

    public override void Collect(CharacterMovement character)
    {
        Log.Info("Collect");
        Transform.Position = Vector3.MoveTowards(Transform.Position, _openPosition, SlideSpeed * Time.Delta);
    }
}
