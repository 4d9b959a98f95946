namespace CornerOffice.Presentation;

/// <summary>Goes along a floor beside somebody, who is the first player's hero where nobody else is named.</summary>
public sealed class FollowAlong : Behaviour
{
    public Transform? target;

    /// <summary>How quickly it catches up, in shares of the way a second.</summary>
    public float ease = 5;

    /// <summary>The ends of its way.</summary>
    public Vector2 range = new(-8.6f, 8.6f);

    protected override void OnLateFrame()
    {
        if (Followed is not { } followed) return;
        var position = Transform.Position;
        position.X = Mathf.Lerp(position.X, Mathf.Clamp(followed.Position.X, range.X, range.Y), ease * Time.Delta);
        Transform.Position = position;
    }

    private Transform? Followed
    {
        get
        {
            if (target != null) return target;
            var player = PlayerManager.Main;
            return player == null || player.VontelHero == null ? null : player.VontelHero.Movement.Torso.Transform;
        }
    }
}
