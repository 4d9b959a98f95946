namespace CornerOffice.Character;

/// <summary>Goes where a body goes, and may leave some time after it has gone.</summary>
public sealed class FollowRigidbody : Behaviour
{
    [Authored] private Rigidbody? _followBody;
    [Authored] private bool _destroyIfFollowerDestroyed;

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
