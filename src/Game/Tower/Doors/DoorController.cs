namespace CornerOffice.Tower;

/// <summary>A hinged door that either swings freely, or is held closed across the lane.</summary>
public sealed class DoorController : Behaviour
{
    private const float CloseSeconds = 0.25f;

    [Authored] private bool _doorOpen = true;

    /// <summary>Whether the door is closed at a rotation of 90 degrees instead of -90.</summary>
    [Authored] private bool _isRight;
    [Authored] private EffectSoundBank? _doorCloseSound;

    private Rigidbody _body = null!;
    private Tween? _closing;

    public bool IsShut => _body.IsKinematic;

    protected override void OnCreate()
    {
        _body = RequireComponent<Rigidbody>();
        _body.IsKinematic = !_doorOpen;
    }

    public void OpenDoor()
    {
        _closing?.Stop();
        _body.IsKinematic = false;
    }

    public void CloseDoor()
    {
        _body.IsKinematic = true;
        _closing?.Stop();
        _closing = Tween.Rotate(Transform, Transform.LocalEulerAngles.WithY(_isRight ? 90 : -90), CloseSeconds);
        _doorCloseSound.Play(Transform.Position);
    }
}
