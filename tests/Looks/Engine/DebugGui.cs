// Without this symbol, the compiler leaves out all drawing with DebugUtils, as it does in the builds for players.
#define DEBUG
namespace CornerOffice.Looks;

/// <summary>Shows the texts, shapes and objects that developers can draw over the game for one frame, each with its name.</summary>
internal sealed class DebugGui : Look
{
    /// <summary>
    /// Receives the first picture, which Write then shows within the second one.
    /// </summary>
    private readonly Texture _before = new();

    protected override void Play()
    {
        SetUpStudio();
        Runtime.Initialize();
        Runtime.OnGUICallback += Write;
        new GameObject("Placer").AddComponent<Placer>();
        Run(0.1f);
        // While the texture is the active target, the picture is rendered into it, which gives it
        // the size that Write checks.
        using (new TemporaryActiveRenderTexture(_before)) Picture("Text styles, lines, labels in the scene, and copies of an object");

        // Of the six boxes, only the first spans x = 120, from 10 to 158, so the tooltip is that
        // of style 0.
        Hands.PointAt(new(120, 500));
        Picture("A tooltip beside the pointer, and the previous picture as a texture");
    }

    /// <summary>
    /// Draws the texts and lines on the screen. Nothing drawn here is kept, so it runs again at
    /// each GUI callback.
    /// </summary>
    private void Write()
    {
        GuiStyle[] styles =
        [
            FontStyles.Bold, FontStyles.Centered, FontStyles.MiddleLeftAligned, FontStyles.MiddleRightAligned, FontStyles.TopLeftAligned,
            FontStyles.TopRightAligned.WithFontSize(24),
        ];
        for (var i = 0; i < styles.Length; i++)
        {
            // A step of 158 leaves gaps of 10 between boxes 148 wide, and the sixth ends at x =
            // 948.
            var place = new Rect(10 + i * 158, 10, 148, 70);
            Gui.DrawText(place, new GuiContent($"Style {i}\n<b>plain").WithTooltip($"Tooltip {i}"), styles[i]);
            Frame(place);
        }
        for (var i = 0; i < 5; i++)
        {
            // Both groups use the same five widths, smoothed on the left from x = 20 and not
            // smoothed on the right from x = 240, for comparison.
            var width = new[] { 1, 2, 3, 6, 12 }[i];
            DrawingUtils.DrawLine(new(20 + i * 40, 100), new(50 + i * 40, 180), Color.Yellow, width, antiAlias: true);
            DrawingUtils.DrawLine(new(240 + i * 40, 100), new(270 + i * 40, 180), Color.Yellow, width, antiAlias: false);
        }
        DrawingUtils.DrawLine(new(20, 190), new(470, 200));
        // The texture is still empty until the first picture has been taken.
        if (_before.Width > 0) Gui.DrawTexture(new(640, 90, 320, 180), _before, Color.White);
    }

    private static void Frame(Rect place)
    {
        // The corners go round the rectangle, so that two neighbours always share a side. In
        // another order, diagonals would appear.
        Vector2[] corners = [place.Min, new(place.XMin, place.YMax), place.Max, new(place.XMax, place.YMin)];
        // For i = 3, the index wraps to corner 0 and closes the frame.
        for (var i = 0; i < 4; i++) DrawingUtils.DrawLine(corners[i], corners.GetWrapped(i + 1), Color.Grey, false);
    }

    /// <summary>Owns a flat triangle with a ball and an inactive stick, and draws copies of them in other positions.</summary>
    private sealed class Placer : Behaviour
    {
        private readonly Material _red = new() { color = new(1, 0.2f, 0.2f) };
        private MeshRenderer _triangle = null!;
        private Model _ball = null!;

        /// <summary>
        /// Builds the original. The ball and the stick become children of the triangle, so that a
        /// copy of the whole object can include them.
        /// </summary>
        protected override void OnCreate()
        {
            _triangle = new GameObject("Triangle").AddComponent<MeshRenderer>();
            _triangle.Transform.Position = new(-4, 0, 0);
            _triangle.Mesh = new()
            {
                Vertices = [new(-0.5f, 0, -0.5f), new(0, 1, 0), new(0.5f, 0, -0.5f)],
                Normals = [Vector3.Back, Vector3.Back, Vector3.Back],
                Triangles = [0, 1, 2],
            };
            _ball = new GameObject("Ball").AddComponent<Model>();
            _ball.Parts = [new() { sphere = 0.3f, at = new(0, 1.2f, 0) }];
            // With false, the ball keeps its local position and moves along to the triangle at x =
            // -4.
            _ball.Transform.SetParent(_triangle.Transform, false);
            var stick = new GameObject("Stick").AddComponent<Model>();
            stick.Parts = [new() { box = new(0.1f, 1, 0.1f), at = new(0, 2, 0) }];
            stick.Transform.SetParent(_triangle.Transform, false);
            // The original is seen without its stick, which makes it a test of how the copies
            // treat inactive children.
            stick.GameObject.SetActive(false);
        }

        /// <summary>
        /// Copies and labels last for one frame only, so all are requested again in each. Every
        /// call uses another drawing method at its own place, to the right of the original.
        /// </summary>
        protected override void OnLateFrame()
        {
            var rotation = Quaternion.Identity;
            var scale = Vector3.One;
            DebugUtils.DrawText(new(-4, -0.3f, 0), "itself");
            DrawingUtils.DrawMesh(_triangle, At(0, "DrawMesh"), rotation, scale, null, null, 0);
            // This method takes an offset from the triangle's own position, not a place: for index
            // 1, -1.4 - (-4) = 2.6.
            DrawingUtils.DrawMeshTransformed(
                _triangle, At(1, "Transformed") - _triangle.Transform.Position, rotation, scale, null, _red, 0);
            DrawingUtils.DrawMeshFilter(_triangle, Matrix4x4.Translate(At(2, "MeshFilter")), null, null, 0);
            DrawingUtils.DrawSkinnedMesh(_ball, Matrix4x4.Translate(At(3, "SkinnedMesh")), _red, null, 0);
            DrawingUtils.DrawGameObject(_triangle.GameObject, At(4, "GameObject"), rotation, scale, null, 0);
            DrawingUtils.DrawGameObjectBuffer(_triangle.GameObject, At(5, "Buffer"), rotation, scale, Camera.Main!, _red, 0);
        }

        /// <summary>
        /// Returns the place of a copy and, on the way, writes the method's name 0.3 below it. The
        /// places go from x = -2.7 to 3.8 in steps of 1.3, the distance of the first from the
        /// original at -4.
        /// </summary>
        private static Vector3 At(int index, string name)
        {
            var place = new Vector3(-2.7f + index * 1.3f, 0, 0);
            DebugUtils.DrawText(place + Vector3.Down * 0.3f, name, Color.Yellow);
            return place;
        }
    }
}
