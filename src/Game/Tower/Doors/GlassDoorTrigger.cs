namespace CornerOffice.Tower;

/// <summary>A door that slides open while a hero is near, and never closes again.</summary>
public sealed class GlassDoorTrigger : WalkInCollectible
{
    private const float SlideSpeed = 3;

    /// <summary>From where it starts to where it is open.</summary>
    [Authored] private Vector3 _targetPosition;

    private Vector3 _originalPosition;

    protected override void OnBegin() => _originalPosition = Transform.Position;

    public override float CollectRange() => 2;

    public override void Collect(CharacterMovement character)
    {
        Log.Info("Collect");
        Transform.Position = Vector3.MoveTowards(Transform.Position, _originalPosition + _targetPosition, SlideSpeed * Time.Delta);
    }
}
