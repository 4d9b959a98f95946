namespace CornerOffice.Character;

/// <summary>Freezes the torso on some axes for a while.</summary>
public sealed class LockTorsoHeight : Behaviour
{
    [Authored] private bool _alwaysLockZ = true;

    private Rigidbody _rigidbody = null!;
    private float _lockedTime;
    private bool _isLocked;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnFrame()
    {
        if (_lockedTime <= 0) return;
        _lockedTime -= Time.Delta;
        if (_lockedTime <= 0) Release();
    }

    public void LockForTime(float time) => Lock(time, RigidbodyConstraints.FreezePositionY);

    /// <summary>Freezes the torso on the axes that the message names.</summary>
    public void LockForTime(AnimationMessageData messageData)
    {
        var frozen = RigidbodyConstraints.None;
        if (messageData.snapAxises.Contains(Axis.X)) frozen |= RigidbodyConstraints.FreezePositionX;
        if (messageData.snapAxises.Contains(Axis.Y)) frozen |= RigidbodyConstraints.FreezePositionY;
        if (messageData.snapAxises.Contains(Axis.Z)) frozen |= RigidbodyConstraints.FreezePositionZ;
        Lock(messageData.time, frozen);
    }

    /// <summary>Frees the torso. In levels that are seen from the side, only its z position stays frozen.</summary>
    public void Release()
    {
        if (!_isLocked) return;
        (_isLocked, _lockedTime) = (false, 0);
        _rigidbody.Constraints = _alwaysLockZ ? RigidbodyConstraints.FreezePositionZ : RigidbodyConstraints.None;
    }

    /// <summary>Frees all axes, and keeps <see cref="Release"/> from freezing z again. For levels that are seen from above.</summary>
    public void ReleaseZLock()
    {
        _alwaysLockZ = false;
        _rigidbody.Constraints = RigidbodyConstraints.None;
    }

    private void Lock(float time, RigidbodyConstraints axes)
    {
        (_isLocked, _lockedTime) = (true, time);
        _rigidbody.Constraints |= axes;
    }
}
