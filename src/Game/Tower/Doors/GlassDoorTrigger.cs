namespace CornerOffice.Tower;

/// <summary>A door that slides open while a hero is near, and never closes again.</summary>
public sealed class GlassDoorTrigger : WalkInCollectible
{
    private const float SlideSpeed = 3;

    /// <summary>From where it starts to where it is open.</summary>
    [Authored] private Vector3 _targetPosition;

    private Vector3 _openPosition;

    protected override void OnBegin() => _openPosition = Transform.Position + _targetPosition;

    /// <summary>A hero takes one thing in a frame, and an open door would keep it from all that stands beside it.</summary>
    public override float CollectRange() => Transform.Position == _openPosition ? float.NegativeInfinity : 2;

    public override void Collect(CharacterMovement character)
    {
        Log.Info("Collect");
        Transform.Position = Vector3.MoveTowards(Transform.Position, _openPosition, SlideSpeed * Time.Delta);
    }
}
