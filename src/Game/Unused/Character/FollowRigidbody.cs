namespace CornerOffice.Character;

/// <summary>Moves its object with a body. If wanted, the object is destroyed some time after the body is.</summary>
public sealed class FollowRigidbody : Behaviour
{
    [Authored] private Rigidbody? _followBody;
    [Authored] private bool _destroyIfFollowerDestroyed;

    /// <summary>Seconds between the destruction of the body and the destruction of this object.</summary>
    public float delay = 2;

    protected override void OnLateFrame()
    {
        if (_followBody != null)
        {
            Transform.SetPositionAndRotation(_followBody.Transform.Position, _followBody.Transform.Rotation);
            return;
        }
        if (!_destroyIfFollowerDestroyed) return;
        delay -= Time.Delta;
        if (delay <= 0) Destroy(GameObject);
    }

    public void SetFollowBody(Rigidbody body) => _followBody = body;
}
