// Looks are built for release. Without this symbol, the compiler would leave out all calls that draw debug shapes.
#define DEBUG
namespace CornerOffice.Looks;

/// <summary>
/// Shows what developers can draw in a scene for one frame: shapes, solid or as lines, and a copy of an object in another position.
/// </summary>
internal sealed class DebugShapes : Look
{
    protected override void Play()
    {
        SetUpStudio();

        new GameObject("Drawer").AddComponent<Drawer>();
        Run(0.1f);
        Picture("Shapes, and an object with a red copy next to it");
    }

    private sealed class Drawer : Behaviour
    {
        private readonly Material _red = new() { color = new(1, 0.2f, 0.2f) };
        private GameObject _thing = null!;

        protected override void OnCreate()
        {
            _thing = new("Thing");
            _thing.Transform.Position = new(0, 0, 2);
            _thing.AddComponent<Model>().Parts =
                [new() { box = Vector3.One, at = new(0, 0.5f, 0) }, new() { sphere = 0.4f, at = new(0, 1.4f, 0) }];
        }

        protected override void OnLateFrame()
        {
            DrawingUtils.DrawGameObject(_thing, new(2, 0, 2), Quaternion.Euler(0, 30, 0), Vector3.One, null, _red, 0);
            DebugUtils.DrawSolidBox(new(-4, 3, 0), Vector3.One * 0.6f, Quaternion.Euler(0, 30, 0), Color.Yellow);
            DebugUtils.DrawSolidSphere(new(-2.3f, 3, 0), 0.4f, Color.Green);
            DebugUtils.DrawSolidSquare(new(-0.8f, 3, 0), 0.6f, colour: Color.Blue);
            DebugUtils.DrawSolidCircularArc(new(3, 2.6f, 0), Vector3.Up, 0.8f, 120, Vector3.Back, Color.Red);
            DebugUtils.DrawBox(new(-4, 1, 0), Vector3.One, Quaternion.Euler(0, 30, 0), Color.Yellow);
            DebugUtils.DrawSphere(new(-2.3f, 1, 0), 0.7f, Color.Green);
            DebugUtils.DrawCapsule(new(-0.8f, 0.5f, 0), new(-0.8f, 1.8f, 0), 0.4f, Color.Blue);
            DebugUtils.DrawArrow(new(0.3f, 0, 0), new(0.3f, 2, 0), colour: Color.Red);
            DebugUtils.DrawAnnulusSector(new(1.5f, 1, 0), Vector3.Up, 0.4f, 0.8f, 120, Vector3.Back);
            DebugUtils.DrawDottedLine(new(2.8f, 0, 0), new(2.8f, 2, 0));
            DebugUtils.DrawBezierCurve(new(3.2f, 0.5f, 0), new(4.5f, 1.5f, 0), new(3.2f, 2, 0), new(4.5f, 0, 0), Color.White, Color.Grey);
            using (new TemporaryGizmoMatrix(Matrix4x4.Translate(new(0, -1, 0))))
                DebugUtils.DrawFrustum(new(Vector3.Zero, Quaternion.Euler(0, 90, 0), 1, 4, 30, 2), Color.Green);
        }
    }
}
