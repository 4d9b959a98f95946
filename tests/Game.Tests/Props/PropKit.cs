namespace CornerOffice.Tests.Props;

/// <summary>Sets up props for tests.</summary>
internal static class PropKit
{
    public static GameObject Place(string template, Vector3 place) =>
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!, place, Quaternion.Identity);

    /// <summary>Creates a ball that flies along the x axis, without gravity.</summary>
    public static Rigidbody Throw(Vector3 from, float speed, float mass = 1, int layer = LayerNumbers.Enemy)
    {
        var ball = new GameObject("Ball") { Layer = layer };
        ball.Transform.Position = from;
        ball.AddComponent<SphereCollider>().Radius = 0.15f;
        var body = ball.AddComponent<Rigidbody>();
        (body.Mass, body.UseGravity, body.Velocity) = (mass, false, Vector3.Right * speed);
        return body;
    }

    /// <summary>Sets a private field by its name without the underscore, as a template does, and returns the component.</summary>
    public static T With<T>(this T component, string field, object value) where T : Component
    {
        component.Author("_" + field, value);
        return component;
    }
}
