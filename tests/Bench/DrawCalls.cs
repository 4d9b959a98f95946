namespace CornerOffice.Bench;

/// <summary>The number of draw calls for many meshes. It stays low only if meshes of the same shape share a call.</summary>
internal sealed class DrawCalls : Benchmark
{
    private const int Models = 360;

    public override string Name => $"Draw calls for {Models * 5} meshes";
    public override double Limit => 100;

    public override double Measure()
    {
        using var stage = new Stage(width: 320, height: 180);
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(0, 0, -60);
        for (var i = 0; i < Models; i++)
        {
            var model = new GameObject().AddComponent<Model>();
            model.Transform.Position = new(i % 24 - 12, i / 24 - 8, 0);
            model.Parts =
            [
                new() { box = Vector3.One }, new() { capsule = new(0.1f, 1) }, new() { cylinder = new(0.1f, 1) },
                new() { sphere = 0.3f, color = Color.Red }, new() { box = Vector3.One, color = new(1, 1, 1, 0.5f) },
            ];
        }
        stage.DrawFrame();
        return Graphics.DrawCalls;
    }
}
