namespace CornerOffice.Presentation;

/// <summary>
/// The camera of a menu through which a character walks. It moves on to the next page with the character, and fades out when the
/// character leaves.
/// </summary>
public sealed class CameraShiftMenu : Behaviour
{
    private const float Speed = 8;
    private const float FadeOutSpeed = 0.3f;

    [Authored] private Transform _trackingTransform = null!;

    /// <summary>The character's x position at which the camera moves on. It then moves <see cref="_shiftX"/> units to the right.</summary>
    [Authored] private float _triggerX = 6;
    [Authored] private float _shiftX = 12;

    /// <summary>The character's x position at which the screen turns black.</summary>
    [Authored] private float _fadeOutX = 16;

    [Authored] private AudioSource? _audio;

    private Vector3 _targetPosition;
    private bool _hasTriggered;
    private bool _hasFaded;

    protected override void OnFrame()
    {
        if (!_hasTriggered)
        {
            _hasTriggered = _trackingTransform.Position.X > _triggerX;
            _targetPosition = Transform.Position + Vector3.Right * _shiftX;
            return;
        }
        Transform.Position = Vector3.MoveTowards(Transform.Position, _targetPosition, Speed * Time.Delta);
        if (!_hasFaded && _trackingTransform.Position.X > _fadeOutX) FadeOut();
        else if (_hasFaded && _audio != null) _audio.Volume = Mathf.MoveTowards(_audio.Volume, 0, FadeOutSpeed * Time.Delta);
    }

    private void FadeOut()
    {
        _hasFaded = true;
        ScreenTransitionOverlay.Instance.Transition(true, ETransitionType.Hole, true, _trackingTransform);
    }
}
