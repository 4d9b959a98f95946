namespace CornerOffice.Engine.Tests;

/// <summary>Creates simple objects that can fall, collide and be joined.</summary>
internal static class Things
{
    public static BoxCollider Box(Vector3 position, Vector3 size)
    {
        var box = new GameObject("Box").AddComponent<BoxCollider>();
        (box.Transform.Position, box.Size) = (position, size);
        return box;
    }

    public static Rigidbody Ball(Vector3 position)
    {
        var ball = new GameObject("Ball");
        ball.Transform.Position = position;
        ball.AddComponent<SphereCollider>();
        return ball.AddComponent<Rigidbody>();
    }

    /// <summary>Returns a ball without gravity and drag.</summary>
    public static Rigidbody Floating(Vector3 position)
    {
        var ball = Ball(position);
        (ball.UseGravity, ball.AngularDrag) = (false, 0);
        return ball;
    }
}
